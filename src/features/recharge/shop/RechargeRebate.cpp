/*
 * Starts listening for the rebate message on opening and writes its two amounts, passed through
 * ToInt, into the texts.
 */
#include "features/recharge/shop/RechargeRebate.h"

#include "base/Numbers.h"
#include "network/Talk.h"
#include "protocol/recharge.h"

static Class<RechargeRebate> rechargeRebateEntry{"RechargeRebate"};

void RechargeRebate::Open() { On(&RechargeRebate::SetData); }

void RechargeRebate::SetData(const msg::SCTopUpRebate& rebate) {
  m_CurChargeCount = ToInt(rebate.chargeMoney);
  m_RebateCount = ToInt(rebate.topUpRebate);
}
