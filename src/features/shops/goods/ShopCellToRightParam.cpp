/*
 * Builds the player's view of a good from the server's data and keeps its counts after a purchase.
 * Of checks price, contents and limits once, which is why Price and Thing can read the first entry
 * without a test; a param made in another way has no such guarantee.
 */
#include "features/shops/goods/ShopCellToRightParam.h"

#include "base/Cells.h"
#include "base/Find.h"
#include "protocol/common.h"
#include "protocol/shop.h"

std::optional<ShopCellToRightParam> ShopCellToRightParam::Of(const msg::Ref<msg::ShopGood>& good,
                                                             const Limits& bought) {
  const auto isThere = [](const auto& list) { return !list.empty() && list[0]; };
  const auto limits = good ? Cells<int, int, int, int>(good->limitType) : std::vector<std::tuple<int, int, int, int>>();
  // A null good has no limits, so the first test stops before the good is read; a good needs
  // exactly one row of limits.
  if (limits.size() != 1 || !isThere(good->currency) || !isThere(good->shopItem)) {
    Log::Error("a shop offers something that cannot be shown: {}", good ? int{good->goodIndex} : 0);
    return std::nullopt;
  }
  ShopCellToRightParam param{.shopGood = good};
  // The order is that of the text: "2,100,1,5" gives 100 to allLimitCount and 5 to
  // persionLimitCount.
  std::tie(param.m_shopLimit, param.allLimitCount, param.m_shopTimeLimit, param.persionLimitCount) = limits[0];
  if (const auto own = Find(bought, &msg::ShopLimitData::goodIndex, int{good->goodIndex}); own && param.IsLimited()) {
    param.amount = own->amount;
    param.globalAmount = own->globalAmount;
  }
  return param;
}

int ShopCellToRightParam::GoodIndex() const { return shopGood->goodIndex; }
const msg::ItemBase& ShopCellToRightParam::Price() const { return *shopGood->currency[0]; }
const msg::ItemBase& ShopCellToRightParam::Thing() const { return *shopGood->shopItem[0]; }
int64_t ShopCellToRightParam::SalePrice() const {
  return shopGood->discountPrice.empty() ? Price().num : shopGood->discountPrice[0];
}
bool ShopCellToRightParam::IsOnSale() const { return SalePrice() != Price().num; }
bool ShopCellToRightParam::CostsSouls() const {
  return Price().type == msg::ItemBaseType::HERO_SOUL || Price().type == msg::ItemBaseType::UR_SOUL;
}

void ShopCellToRightParam::Buy(int count) {
  const int before = shopGood->curBuyTimes;
  if (before >= 0) shopGood->curBuyTimes = before + count;  // the next one may cost more
  if (!IsLimited()) return;
  // Counts stop at their limits: with 5 allowed and 3 bought, buying 4 adds 2.
  amount += std::clamp(count, 0, PersonalLeft());
  globalAmount += std::clamp(count, 0, GlobalLeft());
}
