/*
 * The page keeps the latest card from the server, as the buy button takes from it what to pay for.
 */
#pragma once
#include "features/recharge/month_cards/ChessMonthlyCardProfit.h"
#include "protocol/recharge.h"
#include "ui/pages/QXPage.h"

// Describes the month card of auto-chess, and sells it.
class ChessCitationPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void RequestMonthCard() { Ask(msg::CSGetSpecialMonthCardActivity{.monthCardType = msg::MonthCardType::AUTOCHESS}); }
  void OnSCGetSpecialMonthCardActivity(const msg::SCGetSpecialMonthCardActivity& reply);
  void SCPayRechargeSuccess(const msg::SCPayRechargeSuccess& paid);
  void OnSubscribeButtonClick();

  Ui<Button> buyBtn{this, "buyBtn", &ChessCitationPage::OnSubscribeButtonClick};
  Ui<ChessMonthlyCardProfit> profitComponent{this, "profitComponent"};
  // Null until the first reply with a card; a later reply without one leaves it as it was.
  msg::Ref<msg::SpecialMonthCardActivity> curData;
};
