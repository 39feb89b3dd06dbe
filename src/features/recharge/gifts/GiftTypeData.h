#pragma once
#include <string_view>
#include <vector>

#include "protocol/gift.h"

// Gifts that are shown together, behind one button of the gift shop.
struct GiftTypeData {
  explicit GiftTypeData(int tabID);
  int tabID, weight = 0;  // smaller ones come first
  std::string_view textStr;
  std::vector<msg::Ref<msg::ActivityGiftInfo>> giftInfos;

  void SortGiftList();
  bool CheckHaveFreeGift() const;  // one that can still be taken
  static std::vector<GiftTypeData> Group(const std::vector<msg::Ref<msg::ActivityGiftInfo>>& gifts);
};
