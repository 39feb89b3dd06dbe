/*
 * Fills the card for one way of helping with the repairs. SetItem takes the count of hand-ins so
 * far, looks up the price of the next one and compares it with what the player owns. The page
 * calls it again with a new count after a hand-in, and a click gives the stored typeId back to the
 * page.
 */
#include "features/union/repairs/UnionActivityDonateItem.h"

#include "data/items/ItemLooks.h"
#include "data/player/StaticData.h"
#include "engine/templates/Class.h"
#include "tables/ItemStrings.h"
#include "tables/TableUnionRepairTimes.h"
#include "tables/TableUnionRepairType.h"

static Class<UnionActivityDonateItem> unionActivityDonateItemEntry{"UnionActivityDonateItem"};

// One table row is one step, so the number of rows for a type is also its limit.
int UnionActivityDonateItem::GetTypeCount(int typeId) {
  return std::ssize(All(tableUnionRepairTimesDao, &TableUnionRepairTimes::typeId, typeId));
}

void UnionActivityDonateItem::SetItem(const TableUnionRepairType& row, Callback<void(int)> submitted, int submitTimes) {
  typeId = row.typeId;
  const int most = GetTypeCount(typeId);
  // After the last step the price stays at that step: with 3 steps, 1 done looks up step 2, and 3
  // done looks up step 3 again while isCanSubmit turns false.
  const int next = submitTimes < most ? submitTimes + 1 : submitTimes;
  const auto* price = First(tableUnionRepairTimesDao.GetByTwoIndex(typeId, next));
  const auto costs = CommonMethod::StringToItemBase(FieldOr(price, &TableUnionRepairTimes::buyCost, {}));
  if (costs.empty()) return;
  callback = std::move(submitted);
  contribution = fmt::format("+{}", row.unionContribution);
  battleProgress = fmt::format("+{}", row.repairNum);
  leftTimes = fmt::format("(<color=#FF845DFF>{}</color>/{})", submitTimes, most);

  const msg::ItemBase& cost = *costs[0];
  const bool isEnough = Root().GetItemCountById(cost.id, cost.type) >= cost.num;
  const std::string name = CommonMethod::GetCommonName(cost.id, cost.type);
  const std::string needed = fmt::format("{} x{}", name, cost.num);
  icon->Refresh(cost, CommonIcon::NoCount, true);
  itemName = isEnough ? needed : fmt::format("<color=#ba3901>{}</color>", needed);
  itemNameTop = name;
  isCanSubmit = isEnough && submitTimes < most;
}
