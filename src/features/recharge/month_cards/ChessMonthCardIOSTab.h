/*
 * The tab asks for the card on opening and again on ReShowTab, and draws itself from the reply.
 */
#pragma once
#include "features/recharge/month_cards/ChessMonthlyCardProfit.h"
#include "features/recharge/RechargeTab.h"
#include "protocol/recharge.h"

// The same card where it is a subscription.
class ChessMonthCardIOSTab : public RechargeTab {
 public:
  void Open() override;
  // Asking is enough here: the handler is set up in Open, and the reply redraws the button and the
  // days.
  void ReShowTab() override { RequestMonthCard(); }

 private:
  void RequestMonthCard() { Ask(msg::CSGetSpecialMonthCardActivity{.monthCardType = msg::MonthCardType::AUTOCHESS}); }
  void OnSCGetSpecialMonthCardActivity(const msg::SCGetSpecialMonthCardActivity& reply);
  void OnSubscribeButtonClick();

  Ui<Button> buyBtn{this, "buyBtn", &ChessMonthCardIOSTab::OnSubscribeButtonClick};
  Ui<Text> subscribeDescText{this, "subscribeDescText"}, profitDesc{this, "profitDesc"};
  Ui<ChessMonthlyCardProfit> profitComponent{this, "profitComponent"};
  // The card last told of, null before that; the buy button does nothing without it.
  msg::Ref<msg::SpecialMonthCardActivity> curData;
};
