/*
 * Shows the bag list of the equipment tab, with its filters and orders. Opening a kind, choosing
 * an order and changing a filter all end in CreateEquipItems, which rebuilds the list from
 * curType, orderProp and the three filter vectors. Those fields are therefore set before it is
 * called. The filter menu and the order menu exclude each other, and each filter click takes
 * effect at once, without waiting for the OK button.
 */
#include "base/Cells.h"
#include "data/common/Properties.h"
#include "data/player/PlayerRoleData.h"
#include "features/equipment/EquiptTab.h"
#include "features/equipment/Events.h"
#include "features/equipment/list/EquipBagItem.h"
#include "tables/TableConfig.h"
#include "tables/TableEquipment.h"

void EquiptTab::OpenEquipBag(int kind) {
  if (isOtherInfo || !curHero) return;
  curType = kind;
  // A kind may come from a slot as well as from a toggle, so the toggles have to be brought into
  // line.
  if (kind < toggles.Count()) toggles[kind].SetQuiet(true);
  equipBag->SetActive(true);
  bottomBtns->SetActive(false);  // the red dot of one of them is larger than the list that covers it
  // Kind 0 matches no slot, so the whole bag is shown with none selected.
  for (int i = 0; i < equippedItems.Count(); ++i) equippedItems[i].SetSelect(i + 1 == kind);
  // Keeps the present order, and builds the list as its last step.
  OrderBy(orderProp);
}

void EquiptTab::CloseEquipBag() {
  for (const auto& slot : equippedItems) slot->SetSelect(false);
  for (Node* part : {equipBag.Get(), orderContent.Get(), categoryContent.Get()}) part->SetActive(false);
  bottomBtns->SetActive(!isOtherInfo);
}

void EquiptTab::CreateEquipItems() {
  categoryMark->SetActive(!propCategory.empty() || !holeCategory.empty() || !suitList.empty());
  // Only what this hero wears is left out by this test; a piece that another hero wears passes it.
  const auto isOwn = [this](const EquipData& piece) { return piece.owner.Get() == curHero.get(); };
  auto pieces = All(curType == 0 ? Role().GetAllEquips(false) : Role().GetAllEquipsByType(curType, false),
                    [&](const EquipData& piece) { return piece.dictData && !isOwn(piece) && Passes(piece); });
  SortBy(pieces, [this](const auto& piece) {
    const auto& row = *piece->dictData;
    const int64_t wanted = orderProp > 0 ? piece->GetTransPropNum(orderProp) : 0;
    // Tuples sort upwards, so numbers are negated to put the largest first and flags are inverted
    // to put true first. Ordered by speed, pieces with 30 and 12 become -30 and -12, and 30 leads.
    // With orderProp 0 the first place is 0 for all, and the score decides only after every other
    // field ties.
    return std::tuple(-wanted, !piece->IsIdentify, row.equipPosition, -row.useLevel, -row.equipQuality, !piece->IsBind,
                      -piece->equipScore);
  });
  // The exchange reads and clears the flag in one step, so just one list gets the tutorial's
  // order: identified pieces first, then the lowest level.
  if (std::exchange(isGuideFlag, false))
    SortBy(pieces, [](const auto& piece) { return std::pair(!piece->IsIdentify, piece->useLevel); });
  scrollView.Show(pieces, [this](EquipBagItem& row, const auto& piece) { row.SetItem(piece, curHero, orderProp); });
}

// Of each kind of filter, any one that is chosen will do.
bool EquiptTab::Passes(const EquipData& piece) const {
  // An empty filter lets everything through. With properties {4, 7} and holes {2}, a piece needs
  // property 4 or 7 and exactly two holes.
  const auto isAmong = [](const Ids& chosen, auto test) { return chosen.empty() || std::ranges::any_of(chosen, test); };
  return isAmong(propCategory, [&](int prop) { return piece.IsHaveProp(prop); }) &&
         isAmong(holeCategory, [&](int count) { return std::ssize(piece.holes) == count; }) &&
         isAmong(suitList, [&](int suit) { return piece.GetEquipSuitId() == suit; });
}

void EquiptTab::Choose(Ids& filter, int id) {
  // Works as a switch: erase returns how many it removed, and 0 means that the id was not chosen
  // yet, so it is added.
  if (std::erase(filter, id) == 0) filter.push_back(id);
  CreateEquipItems();
}

void EquiptTab::OnClickCategoryReset() {
  // Cleared before the event and the rebuild, so both meet empty filters.
  propCategory = holeCategory = suitList = {};
  EventManager::TriggerEvent(CommonEvent::On_Equip_Category_Reset);
  CreateEquipItems();
}

void EquiptTab::OnClickCategoryTitle() {
  const bool opens = !categoryContent->Active();
  // Built anew at each opening, so the groups match the bag and the filters of that moment.
  // categoryOK calls this method too and thereby closes the menu.
  if (opens) ShowCategories();
  orderContent->SetActive(false);
  categoryContent->SetActive(opens);
}

void EquiptTab::ShowCategories() {
  const auto suits = SuitsByLevel();
  // The values -2 and -1 are no levels but mark the property and hole groups, which come first.
  // The suits follow by rising level, the order of the map.
  std::vector<int> groups{-2, -1};
  for (const auto& [level, ids] : suits) groups.push_back(level);
  categoryPref.Show(groups, [&](EquipCategoryItem& group, int level) {
    if (level == -2) return group.InitProps(propCategory, {this, &EquiptTab::OnClickProp});
    if (level == -1) return group.InitHoles(holeCategory, {this, &EquiptTab::OnClickHole});
    group.InitSuit(level, suits.at(level), suitList, {this, &EquiptTab::OnClickSuitName});
  });
}

// The suits of heroes' quality that the player has something of.
std::map<int, std::vector<int>> EquiptTab::SuitsByLevel() const {
  std::map<int, Ids> suits;
  for (const auto& piece : Role().GetAllEquips(false)) {
    const int suit = piece->GetEquipSuitId();
    if (suit == 0 || piece->quality != EquipQuality::Hero) continue;
    Ids& ids = suits[piece->useLevel];
    // Several pieces of one suit at the same level list it once; the same suit at another level
    // appears there too.
    if (std::ranges::count(ids, suit) == 0) ids.push_back(suit);
  }
  return suits;
}

void EquiptTab::OnClickPropTitle() {
  categoryContent->SetActive(false);
  orderContent->SetActive(!orderContent->Active());
  orderPref.Show(Cells<int, std::string_view>(TableConfig::orderProps),
                 [this](CategoryProp& choice, const auto& entry) {
                   const auto& [prop, name] = entry;
                   choice.SetOrderItem(prop, std::string(name), {this, &EquiptTab::OrderBy});
                   // Marks the order in force, as the menu is filled again at each click.
                   if (prop == orderProp) choice.SetActiveState();
                 });
}

void EquiptTab::OrderBy(int prop) {
  orderProp = prop;
  orderContent->SetActive(false);
  // Score (0) and speed have title buttons of their own, so any other property is shown on the
  // third, under its name. Exactly one of the three marks is lit.
  const bool isChosen = prop != 0 && prop != speedProp;  // from the menu
  scoreMark->SetActive(prop == 0);
  speedMark->SetActive(prop == speedProp);
  propMark->SetActive(isChosen);
  propText = isChosen ? CommonMethod::GetPropertyName(prop) : T("prop");
  valueTitle = prop == 0 ? T("scoreEquip") : CommonMethod::GetPropertyName(prop);
  CreateEquipItems();
}
