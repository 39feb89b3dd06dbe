/*
 * Asks for the auto-chess card when opened, and from the reply sets the buy button, the benefits
 * and the days left.
 */
#include "features/recharge/month_cards/ChessMonthCardIOSTab.h"

#include "features/recharge/RechargeData.h"

static Class<ChessMonthCardIOSTab> chessMonthCardIOSTabEntry{"ChessMonthCardIOSTab"};

void ChessMonthCardIOSTab::Open() {
  On(&ChessMonthCardIOSTab::OnSCGetSpecialMonthCardActivity);
  subscribeDescText = T("ios_Chess_subscribe_desc");
  RequestMonthCard();
}

void ChessMonthCardIOSTab::OnSCGetSpecialMonthCardActivity(const msg::SCGetSpecialMonthCardActivity& reply) {
  if (reply.activitys.empty()) return;
  curData = reply.activitys.front();
  buyBtn.SetActive(curData->status == msg::MonthCardStatus::NEED_PAY);
  profitComponent->SetProfitInfo(*curData);
  // Must follow SetProfitInfo, which turns the day line on again while the status is GET_REWARDS;
  // the days are told by profitDesc instead.
  profitComponent->HideProfitDesc();
  profitDesc = T("ios_chess_subscribe_left_day", curData->leftDay);
}

void ChessMonthCardIOSTab::OnSubscribeButtonClick() {
  if (curData) RechargeData::Instance().SendChargeMsg(curData->paymentId);
}
