#pragma once
#include "protocol/Enumerations.h"

enum class RechargeEnum {
  None,
  Recharge,
  Gift,
  BI,
  Welfare,
  MonthCard,
  VipShop,
  ChoosenGift,
  RechargeRebate,
  GiftGroup,
  MaxCount,
  InApp,
};

// What the page of paid goods opens at.
struct RechargePageParam {
  RechargeEnum tab = RechargeEnum::Recharge;
  int monthCardType = msg::MonthCardType::TRADE;
  int giftGroup = 0;
};
