/*
 * Declares the page that shows a month card and charges for it; cardType decides which request
 * goes out, and paymentId links the reply to the button.
 */
#pragma once
#include "protocol/recharge.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/PageHelpers.h"
#include "ui/pages/QXPage.h"

// Sells one month card: that of traders, or that of the home land.
class TradePermitPage : public QXPage {
 public:
  void DoOpen() override;
  static int Sample() { return msg::MonthCardType::TRADE; }

 private:
  void RequestMonthCard();
  void SetPageInfo();
  void SCGetMonthCardActivity(const msg::SCGetMonthCardActivity& reply);
  void SCGetSpecialMonthCardActivity(const msg::SCGetSpecialMonthCardActivity& reply);
  // Defined in the .cpp, so it can be used only there.
  template <class Card>
  void ShowCard(const Card& card, std::string_view leftDaysKey);
  void Describe(const std::vector<std::string>& lines);
  void OnCharge();

  Ui<PageTween> pageTween{this, "pageTween"};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> cardName{this, "cardName"}, leftDays{this, "leftDays"}, price{this, "price"};
  UiList<Text> descriptions{this, "descriptions", 5};
  Ui<CommonIconCreateTools> rewardRoot{this, "rewardRoot"};
  Ui<Button> chargeBtn{this, "chargeBtn", &TradePermitPage::OnCharge};

  // Set by DoOpen before the first request; with None the page asks for nothing.
  int cardType = msg::MonthCardType::None;
  // Comes with the card's reply and is empty until then.
  std::string paymentId;
};
