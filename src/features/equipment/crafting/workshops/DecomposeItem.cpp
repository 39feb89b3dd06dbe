/*
 * Fills one entry of a workshop's list of things to take apart and opens the detail page for it.
 * SetData collects the costs and decides which of two buttons shows; both lead to the same page
 * with the same items.
 */
#include "features/equipment/crafting/workshops/DecomposeItem.h"

#include "data/items/ItemAmounts.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "features/equipment/crafting/workshops/DecmItemParams.h"
#include "features/equipment/crafting/workshops/UIMakeMedicine.h"
#include "queries/TableItemBlo.h"
#include "queries/TableLifeSystemMakerBlo.h"
#include "tables/TableLifeSkillDecompose.h"
#include "ui/pages/PageManager.h"

static Class<DecomposeItem> decomposeItemEntry{"DecomposeItem"};

// The scarcest need decides: 9 held at 2 each last 4 times, 12 held at 5 each last twice, so the
// result is 2. An empty list gives 0, and starting from the int maximum keeps the final cast in
// range.
int DecomposeItem::CountOf(const ItemList& needs) {
  int64_t most = needs.empty() ? 0 : std::numeric_limits<int>::max();
  for (const auto& need : needs) {
    if (need->num > 0) most = std::min(most, CommonMethod::GetItemNumByItemBase(*need) / need->num);
  }
  return static_cast<int>(most);
}

void DecomposeItem::SetData(const TableLifeSkillDecompose& item) {
  constexpr int medicine = 6;
  dict = &item;
  items = CommonMethod::ParseItemBase(item.costItems);
  // The entrusted items join the list before it is counted, so they affect both the button shown
  // and what OpenClick passes on.
  if (item.skillType == medicine && UIMakeMedicine::EntrustState) {
    std::ranges::copy(TableLifeSystemMakerBlo::GetDecomposeEntrustItems(), std::back_inserter(items));
  }

  const auto skill = Me().GetLifeSkillByType(item.skillType);
  // It takes the energy, the materials for at least one round, and the skill at the required
  // level; a skill the player lacks counts as not possible.
  const bool isPossible = Root().GetItemCountById(0, msg::ItemBaseType::ENERGY) >= item.costEnergy &&
                          CountOf(items) >= 1 && skill && skill->level >= item.skillLevel;
  btnDec.SetActive(isPossible);
  btnDetail.SetActive(!isPossible);
  if (items.empty()) return;
  // The first cost item stands for the whole entry and gives it its icon and name.
  const auto& face = *items.front();
  icon->InitItem(face.id, face.type, CommonIcon::NoCount, true);
  iconName = CommonMethod::GetCommonName(face.id, face.type);
  num = std::string(FieldOr(TableItemBlo::GetTableItem(face.id), &TableItem::itemPropType, {}));
}

void DecomposeItem::OpenClick() { OpenPage("MakeDecomposeltemPage", DecmItemParams{.needItems = items, .data = dict}); }

template ClassInfo& ClassInfo::Of<DecomposeItem>();
