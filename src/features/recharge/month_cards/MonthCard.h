/*
 * The tab holds two pieces of state: curPageType, the card being looked at, and CurMonthData, what
 * is known of it. Choosing a card sets the first and empties the second, and the reply for a paid
 * card then fills it. The forever pass stores nothing here; its state goes straight to the
 * buttons.
 */
#pragma once
#include "features/recharge/month_cards/MonthCardTab.h"
#include "features/recharge/month_cards/MonthCardTitleTab.h"
#include "features/recharge/RechargeTab.h"
#include "protocol/recharge.h"
#include "ui/icons/CommonIconCreateTools.h"

// One card's state, as the page shows it.
struct MonthCardTabData {
  // Empty until the server has told of the card; without it nothing can be bought.
  std::string paymentID{};
  bool needPay = false;
  double needMoney = 0;
  int leftDay = 0;
  bool firstReward = false;  // the hero that comes with the first one is still to come
  std::string label{};
  std::vector<msg::Ref<msg::ItemBase>> extraItem{};
};

// The cards that bring something every day for a month or longer, one at a time.
class MonthCard : public RechargeTab {
 public:
  void Open() override;
  // Builds the column anew, as the cards on offer may have become known since, and asks for the
  // current card again.
  void ReShowTab() override { ShowCards(); }
  void OnClickBuyBtn();

 private:
  void ShowCards();
  void ChooseCard(int type);
  void RequestMonthCard(int type);
  void OnTradeCard(const msg::SCGetMonthCardActivity& reply);
  void OnOtherCard(const msg::SCGetSpecialMonthCardActivity& reply);
  void ShowMonthCard(MonthCardTabData data);
  void ShowDays(int days);
  void ShowHero();

  void OnSCForeverPassEnter(const msg::SCForeverPassEnter& reply) { ChangeForeverPassUIState(reply.isGet); }
  void OnSCForeverPassUnlock(const msg::SCForeverPassUnlock& reply);
  void OnSCForeverPassGetReward(const msg::SCForeverPassGetReward& reply);
  void ChangeForeverPassUIState(int state);
  // Whether it may be unlocked is left to the server, whose reply says so.
  void OnClickUnLockForeverPass() { Ask(msg::CSForeverPassUnlock{}); }
  void OnClickGetReward() { Ask(msg::CSForeverPassGetReward{}); }

  Cell<MonthCardTitleTab> cardTitleTab{this, "cardTitleTab"};
  Ui<MonthCardTab> cardTab{this, "cardTab"};
  // May be missing, so ChooseCard tests it before use.
  Maybe<UGUITweenAlpha> tweenAlpha{this, "tweenAlpha"};
  Ui<TextureKit> icon{this, "icon"}, heroIcon{this, "heroIcon"};
  Ui<Text> titleText{this, "titleText"}, buyText{this, "buyText"}, dayText{this, "dayText"},
      extraLabel{this, "extraLabel"};
  Ui<Button> btnObject{this, "btnObject", &MonthCard::OnClickBuyBtn};
  Ui<Node> isActiveObject{this, "isActiveObject"}, heroBlock{this, "heroBlock"},
      extraRewardObjs{this, "extraRewardObjs"};
  Ui<Node> PCTips{this, "PCTips"};
  Ui<CommonIconCreateTools> extraReward{this, "extraReward"};
  Ui<Button> ForeverPassUnLockBtn{this, "ForeverPassUnLockBtn", &MonthCard::OnClickUnLockForeverPass};
  Ui<Button> ForeverPassGetRewardBtn{this, "ForeverPassGetRewardBtn", &MonthCard::OnClickGetReward};
  Ui<Node> ForeverPassGetRewardText{this, "ForeverPassGetRewardText"};

  // Trade unless the host page names another. Replies are checked against it, so it has to change
  // before a request is sent.
  int curPageType = msg::MonthCardType::TRADE;
  MonthCardTabData CurMonthData;
};
