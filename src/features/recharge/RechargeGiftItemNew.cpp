/*
 * Fills a gift cell with its offer, the time left, the remaining purchases and the discount mark,
 * and hands a click on buy to GiftPurchase.
 */
#include "features/recharge/RechargeGiftItemNew.h"

#include "features/recharge/gifts/GiftPurchase.h"
#include "tables/TableTextBlo.h"

static Class<RechargeGiftItemNew> rechargeGiftItemNewEntry{"RechargeGiftItemNew"};

// Whole days that are left, else the hours or minutes that have begun.
static std::string DaysOrLess(TimeSpan left) {
  // Rounds up to whole units: 90 minutes left has Hours() at 1 and shows 2 hours, while exactly 60
  // minutes shows 1.
  const auto begun = [&](int64_t unit) { return (left.Ticks() + unit - 1) / unit; };
  if (left.Days() > 0) return T("Month_Day", left.Days());
  if (left.Hours() > 0) return T("Hour", begun(TimeSpan::PerHour));
  return T("Minute", begun(TimeSpan::PerMinute));
}

void RechargeGiftItemNew::SetItem(const Gift& offer) {
  // An empty offer leaves the cell showing what it had.
  if (!offer) return;
  ShowOffer(offer, &DaysOrLess);
  ShowLimit(Limit());
  discountTicketTips.SetActive(gift->discount < 100);
}

std::string RechargeGiftItemNew::Limit() const {
  using enum msg::GiftBuyNumLimitTypeEnum;
  if (gift->buyNumLimitType == PERSONAL) {
    // Shows what is left, not what was bought: a limit of 5 with 2 bought gives 3.
    return fmt::format("{} {}", T(GiftPurchase::LimitText(*gift)), gift->limitNum - gift->personalBuyNum);
  }
  if (gift->buyNumLimitType != SERVER) return "";
  return fmt::format("{} <color=#ba3901>{}</color>/{}", T("shop_limit_all_server"),
                     gift->serverLimitNum - gift->serverBuyNum, gift->serverLimitNum);
}

void RechargeGiftItemNew::OnBuy() {
  if (gift) GiftPurchase::Buy(*gift);
}
