/*
 * Defines the tab numbers and the parameters for opening the page of paid goods, with a shortcut
 * that fills them in.
 */
#pragma once
#include "protocol/Enumerations.h"
#include "ui/pages/PageManager.h"

enum class RechargeEnum { Recharge = 1, Gift = 2, MonthCard = 5, GiftGroup = 9, InApp = 11 };

// What the page of paid goods opens at.
struct RechargePageParam {
  RechargeEnum tab = RechargeEnum::Recharge;
  int monthCardType = msg::MonthCardType::TRADE;
  int giftGroup = 0;
};

namespace CommonMethod {
inline void OpenRechargePageNew(RechargeEnum tab, int monthCardType = msg::MonthCardType::TRADE) {
  // giftGroup keeps its default of 0, so this shortcut opens no particular gift group.
  OpenPage("RechargePage", RechargePageParam{tab, monthCardType});
}
}
