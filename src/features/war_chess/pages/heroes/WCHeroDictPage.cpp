/*
 * Fills the hero book of war chess and moves between its list and its close view. Opening gathers
 * and sorts the heroes and builds the tabs; a tab shows the heroes of its quality, and choosing
 * one opens the close view, from which the player can step to the neighbours.
 */
#include "features/war_chess/pages/heroes/WCHeroDictPage.h"

#include "data/common/Qualities.h"
#include "data/player/PlayerRoleData.h"
#include "features/pvp/ladder_war/CaptainModel.h"
#include "queries/TableWarChessBlo.h"

static PageClass<WCHeroDictPage> wcHeroDictPageEntry{"WarChessHeroDictPage"};

void WCHeroDictPage::DoOpen() {
  QXPage::DoOpen();
  heroes.clear();
  for (const auto* row : TableWarChessBlo::GetAllWarChessHeros()) {
    // Heroes who cannot join a team or have no data are left out; those with data whom the player
    // does not own stay in.
    const auto hero = row->canJoinTeam == 1 ? Role().GetHeroData(row->heroId) : nullptr;
    if (hero) heroes.push_back(hero);
  }
  // False sorts before true, so owned heroes come first, each group by rising id: owned 7 and 9
  // stand before 3, who is not owned.
  std::ranges::sort(heroes, {}, [](const auto& hero) { return std::pair{!hero->isHave, hero->heroId}; });
  DetailPanel.SetActive(false);
  DictPanel.SetActive(true);
  InitSelectors();
}

// A tab for each quality, the best first, with how many of its heroes the player has.
void WCHeroDictPage::InitSelectors() {
  std::set<int, std::greater<>> qualities;
  for (const auto& hero : heroes) qualities.insert(hero->heroQuality);
  std::vector<std::string> names;
  for (const int quality : qualities) {
    const auto all = All(heroes, &HeroData::heroQuality, quality);
    const std::string_view known = CommonMethod::HeroQualityToString(quality);
    names.push_back(fmt::format("{}  {}/{}", known.empty() ? T("WarChess_BestHeroes") : known,
                                All(all, &HeroData::isHave, true).size(), all.size()));
  }
  // Tabs count from 1, so tab 1 is the first entry, the best quality. The callback keeps its own
  // copy of the qualities because the set ends with this method.
  Selectors->InitTab(names, [this, shown = std::vector(qualities.begin(), qualities.end())](int tab) {
    OnRareValueChanged(shown.at(tab - 1));
  });
  Selectors->SwitchTab(1);
}

void WCHeroDictPage::OnRareValueChanged(int rare) {
  _curRareValue = rare;
  Prefab.Show(All(heroes, &HeroData::heroQuality, rare), [this](WCHeroDictPageItem& item, const auto& hero) {
    item.SetData(*hero, {this, &WCHeroDictPage::OnSelectHero});
  });
}

void WCHeroDictPage::OnSelectHero(int heroId) {
  _curSelectHeroId = heroId;
  DictPanel.SetActive(false);
  DetailPanel.SetActive(true);
  ShowCaptain(*ModelKit, heroId, 0, onHeroScreen);
  const auto hero = Role().GetHeroData(heroId);
  ChessInfoPanel->SetData({.heroId = heroId, .level = hero ? hero->warChessLevel : 0});
}

void WCHeroDictPage::SelectNext(int step) {
  const auto owned = All(heroes, &HeroData::heroQuality, _curRareValue, &HeroData::isHave, true);
  const auto here = std::ranges::find(owned, _curSelectHeroId, &HeroData::heroId);
  // Stepping goes through owned heroes of the current quality only; with fewer than two there is
  // nowhere to go.
  if (owned.size() < 2 || here == owned.end()) return;
  const auto count = std::ssize(owned);
  // Adding the count keeps the remainder from going below zero: with 4 heroes, a step of -1 from
  // index 0 gives (0 - 1 + 4) % 4 = 3, the last one.
  OnSelectHero(owned[(here - owned.begin() + step + count) % count]->heroId);
}

// First back to the list.
void WCHeroDictPage::ManualClose() {
  if (!DetailPanel->Active()) return Close();
  DetailPanel.SetActive(false);
  DictPanel.SetActive(true);
}
