/*
 * Shows the shop's first and last day when the server's message arrives, and leads a click to the
 * recharge page.
 */
#include "features/shops/LimitedTimeShop.h"

#include "common/PageShortcuts.h"
#include "data/red_points/RedPointTips.h"
#include "protocol/carnival.h"

static Class<LimitedTimeShop> limitedTimeShopEntry{"LimitedTimeShop"};

// The days of the server, wherever the player is.
void LimitedTimeShop::RefreshData(const msg::SCGetOpenLimitTimeShopPeriod& period) {
  startDateTime->SetText(Date::FromUnix(period.startTime).Text("yyyy/MM/dd"));
  endDateTime->SetText(Date::FromUnix(period.endTime).Text("yyyy/MM/dd"));
  // The red point goes out once the period has arrived, without waiting for a click.
  ShowRedPoint(msg::RedPointType::QX_ACTIVITY_LIMITEDTIMESHOP, false);
}

void LimitedTimeShop::VipShopOneGiftClick() { CommonMethod::OpenRechargePageNew(RechargeEnum::VipShop); }
