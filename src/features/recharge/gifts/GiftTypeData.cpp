/*
 * Sorts the server's gifts into the shop's tabs. Group gives each gift to the tab it names or to
 * the usual one, then orders the gifts inside each tab and at last the tabs themselves. A tab's
 * name and weight come from its table row, and stay empty and 0 without one.
 */
#include "features/recharge/gifts/GiftTypeData.h"

#include "base/Find.h"
#include "base/Log.h"
#include "features/recharge/gifts/GiftPurchase.h"
#include "tables/TableGiftPermanentConfig.h"
#include "tables/TableGiftTabConfig.h"

GiftTypeData::GiftTypeData(int tabID) : tabID(tabID) {
  const auto* row = tableGiftTabConfigDao.GetById(tabID);
  if (!row) return;
  weight = row->weight;
  textStr = row->tabName;
}

// Larger weights come first. Where the table lacks a gift, all stay as the server has them.
void GiftTypeData::SortGiftList() {
  std::vector<std::tuple<int, int, msg::Ref<msg::ActivityGiftInfo>>> sorted;
  for (const auto& gift : giftInfos) {
    const auto* row = tableGiftPermanentConfigDao.GetById(static_cast<int>(gift->giftId));
    if (row) {
      // The weight is negated so that ascending order puts large ones first, and the id settles
      // ties: weights 5, 5, 9 with ids 12, 10, 30 give 30, 10, 12.
      sorted.emplace_back(-row->sort, row->giftId, gift);
    } else {
      Log::Error("GiftPermanentConfuig找不到Id为{}", gift->giftId);
    }
  }
  if (sorted.size() != giftInfos.size()) return;
  std::ranges::stable_sort(sorted, {},
                           [](const auto& each) { return std::pair(std::get<0>(each), std::get<1>(each)); });
  std::ranges::transform(sorted, giftInfos.begin(), [](const auto& each) { return std::get<2>(each); });
}

bool GiftTypeData::CheckHaveFreeGift() const {
  return std::ranges::any_of(giftInfos,
                             [](const auto& gift) { return gift->realPrice == 0 && !GiftPurchase::IsSoldOut(*gift); });
}

std::vector<GiftTypeData> GiftTypeData::Group(const std::vector<msg::Ref<msg::ActivityGiftInfo>>& gifts) {
  constexpr int usualTab = 1;
  std::vector<GiftTypeData> groups;
  for (const auto& gift : gifts) {
    const bool hasOwn = gift->menuLabel != 0 && gift->giftPageType != msg::GiftPageType::TIME_LIMIT;
    const int tab = hasOwn ? gift->menuLabel : usualTab;
    // Looked up anew for each gift, since emplace_back may move the groups and leave older
    // pointers dangling.
    auto* group = Find(groups, &GiftTypeData::tabID, tab);
    if (!group) group = &groups.emplace_back(tab);
    group->giftInfos.push_back(gift);
  }
  for (GiftTypeData& group : groups) group.SortGiftList();
  std::ranges::stable_sort(groups, {}, &GiftTypeData::weight);
  return groups;
}
