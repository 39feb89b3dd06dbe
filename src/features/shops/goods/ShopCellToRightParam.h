#pragma once
#include <optional>

#include "protocol/Enumerations.h"
#include "protocol/Ref.h"

namespace msg {
struct ItemBase;
struct ShopGood;
struct ShopLimitData;
}

// The members of a union share what these have, and pay with what they have earned for it.
constexpr bool IsShopOfUnion(int shopType) {
  return shopType >= msg::ShopType::UNION1 && shopType <= msg::ShopType::UNION4;
}

// A good as the player stands to it: how much of it may be bought, and how much has been.
struct ShopCellToRightParam {
  using Limits = std::vector<msg::Ref<msg::ShopLimitData>>;

  // None for a good without a price, without contents or with limits that nobody can read.
  static std::optional<ShopCellToRightParam> Of(const msg::Ref<msg::ShopGood>& good, const Limits& bought);

  msg::Ref<msg::ShopGood> shopGood = {};
  int m_shopLimit = msg::ShopLimitType::PLAYER;            // whose purchases `allLimitCount` counts
  int m_shopTimeLimit = msg::ShopTimeLimitType::NO_LIMIT;  // when `persionLimitCount` begins anew
  int allLimitCount = 0, persionLimitCount = 0;
  int amount = 0, globalAmount = 0;  // bought by the player, and by all who count

  int GoodIndex() const;
  const msg::ItemBase& Price() const;  // of one, at its usual price
  const msg::ItemBase& Thing() const;  // what one purchase brings
  int64_t SalePrice() const;           // of one, as it is charged
  bool IsOnSale() const;
  bool CostsSouls() const;  // which the bag makes of fragments

  bool IsLimited() const { return m_shopTimeLimit != msg::ShopTimeLimitType::NO_LIMIT; }
  int PersonalLeft() const { return std::max(persionLimitCount - amount, 0); }
  int GlobalLeft() const { return std::max(allLimitCount - globalAmount, 0); }
  bool IsSellOut() const { return IsLimited() && PersonalLeft() == 0; }
  void Buy(int count);  // so many more have been bought
};
