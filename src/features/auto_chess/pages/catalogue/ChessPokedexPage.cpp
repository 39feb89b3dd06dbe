/*
 * Builds the filters and the grid of heroes once, then switches between that grid and the detail
 * view of one hero. A change of a filter stores its value and runs over the cards again, hiding
 * those that don't pass. Stepping from the detail view walks the same cards, so it follows their
 * order and skips hidden ones.
 */
#include "features/auto_chess/pages/catalogue/ChessPokedexPage.h"

#include "queries/AutoChessBlo.h"

static PageClass<ChessPokedexPage> chessPokedexPageEntry{"ChessPokedexPage"};

void ChessPokedexPage::DoOpen() {
  QXPage::DoOpen();
  // The exchange sets the flag and gives back its old value, so Init runs at the first opening
  // only.
  if (!std::exchange(inited, true)) Init();
  OpenWithHero();
}

void ChessPokedexPage::Init() {
  std::vector<Dropdown::Option> rares{{T("AllRare"), {}}}, groups{{T("AllGroup"), {}}}, types{{T("AllType"), {}}};
  // A rarity without a row still gets an option, with empty text, so that option 3 stays rarity 3
  // and can be used as the filter value directly.
  for (int rare = 1; rare <= 5; ++rare) {
    rares.push_back(
        {std::string(FieldOr(AutoChessBlo::GetTableRareByRare(rare), &TableAutoChessHeroRare::rareDesc, "")), {}});
  }
  for (const auto* group : AutoChessBlo::GetAllGroups()) {
    const bool isType = group->groupType == 1;
    if (!isType && group->groupType != 0) continue;
    (isType ? types : groups).push_back({std::string(isType ? group->groupSkillName : group->groupDesc), {}});
    (isType ? allTypeList : allGroupList).push_back(group);
  }
  RareDropDown->SetOptions(std::move(rares));
  GroupDropdown->SetOptions(std::move(groups));
  TypeDropdown->SetOptions(std::move(types));

  const auto rows = AutoChessBlo::GetAllChessHeros();
  std::vector<const TableAutoChessHero*> heroes(rows.begin(), rows.end());
  std::ranges::stable_sort(heroes, {}, &TableAutoChessHero::rare);
  Prefab.Show(heroes, [](ChessPokedexItem& item, const TableAutoChessHero* hero) { item.SetData(*hero); });
  RefreshAllItems();
}

// The grid is put up first, so without an id, or with one that has no hero, the page stays on the
// list.
void ChessPokedexPage::OpenWithHero() {
  DetailPanel->HidePanel();
  PodexPanel.SetActive(true);
  const auto* hero = Params().Is<int>() ? AutoChessBlo::GetChessHero(Param<int>()) : nullptr;
  if (hero) OnSelectHero(*hero);
}

// A line stands above each row of five.
void ChessPokedexPage::RefreshAllItems() {
  for (int shown = 0; ChessPokedexItem * item : Prefab.Shown()) {
    const bool isShown = IsShown(*item);
    item->node.SetActive(isShown);
    // Only shown cards raise the count, so the line falls on the 1st, 6th and 11th of them,
    // wherever they are in the full list.
    item->SetLine((shown += isShown) % 5 == 1);
  }
}

void ChessPokedexPage::OnRareDropDownValueChanged(int option) {
  curRareValue = option;
  RefreshAllItems();
}
void ChessPokedexPage::OnGroupDropDownValueChanged(int option) {
  // Option 0 is "all", so option 1 reads entry 0 of the list that Init filled in step with the
  // options.
  curGroupValue = option == 0 ? -1 : allGroupList.at(option - 1)->acHeroGroup;
  RefreshAllItems();
}
void ChessPokedexPage::OnTypeDropDownValueChanged(int option) {
  curTypeValue = option == 0 ? -1 : allTypeList.at(option - 1)->acHeroGroup;
  RefreshAllItems();
}

void ChessPokedexPage::OnSelectHero(const TableAutoChessHero& row) {
  PodexPanel.SetActive(false);
  curSelectHeroId = row.heroId;
  DetailPanel->ShowPanel(row);
}

void ChessPokedexPage::SelectNext(bool next) {
  const auto all = Prefab.Shown();
  if (all.empty()) return;
  const auto here = std::ranges::find(all, curSelectHeroId, [](const auto& item) { return item->HeroId(); });
  const auto count = std::ssize(all), start = here == all.end() ? 0 : here - all.begin();
  // Going back is a step of count - 1 modulo count: with 5 cards and start 0 it visits 4, 3, 2, 1
  // and ends on reaching 0 again. If no other card is shown, the hero stays.
  for (auto step = next ? 1 : count - 1, at = start + step; at % count != start; at += step) {
    if (!IsShown(*all[at % count])) continue;
    if (const auto* hero = AutoChessBlo::GetChessHero(all[at % count]->HeroId())) OnSelectHero(*hero);
    return;
  }
}

// First back to the grid.
void ChessPokedexPage::ManualClose() {
  if (!DetailPanel->node.Active()) return Close();
  DetailPanel->HidePanel();
  PodexPanel.SetActive(true);
}
