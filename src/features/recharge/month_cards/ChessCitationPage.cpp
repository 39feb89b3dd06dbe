/*
 * Sells the auto-chess month card in a pop-up. Opening it, a refresh of the recharge page, or a
 * payment made while that page is closed leads to a new request, and the reply sets the button and
 * the benefits. The payment id for buying comes from the last card kept in curData.
 */
#include "features/recharge/month_cards/ChessCitationPage.h"

#include "features/recharge/Events.h"
#include "features/recharge/RechargeData.h"
#include "features/rewards/ShowReceived.h"
#include "protocol/common.h"

static PageClass<ChessCitationPage> chessCitationPageEntry{"ChessCitationPage", PopUp};

void ChessCitationPage::DoOpen() {
  QXPage::DoOpen();
  On(&ChessCitationPage::OnSCGetSpecialMonthCardActivity);
  On(&ChessCitationPage::SCPayRechargeSuccess);
  On(CommonEvent::On_RefreshRechargePage, &ChessCitationPage::RequestMonthCard);
  // Hidden until a reply says that the card still needs paying.
  buyBtn.SetActive(false);
  RequestMonthCard();
}

void ChessCitationPage::OnSCGetSpecialMonthCardActivity(const msg::SCGetSpecialMonthCardActivity& reply) {
  if (reply.activitys.empty()) return;
  curData = reply.activitys.front();
  buyBtn.SetActive(curData->status == msg::MonthCardStatus::NEED_PAY);
  profitComponent->SetProfitInfo(*curData);
}

// The recharge page tells of it itself.
void ChessCitationPage::SCPayRechargeSuccess(const msg::SCPayRechargeSuccess& paid) {
  if (PageManager::Instance().IsOpen("RechargePage")) return;
  RequestMonthCard();
  if (paid.diamond > 0) ShowReceived({msg::ItemBase{.type = msg::ItemBaseType::DIAMOND, .num = paid.diamond}});
}

void ChessCitationPage::OnSubscribeButtonClick() {
  if (curData) RechargeData::Instance().SendChargeMsg(curData->paymentId);
}
