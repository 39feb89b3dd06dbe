/*
 * Declares the page of the prize wheel, which joins the wheel widget, the bar of luck and the
 * purchase of coupons. Replies from the server set the state fields, and the refresh methods bring
 * the widgets in line with them. Both turn buttons lead to one Turn method, so the free turn and
 * missing coupons are dealt with in a single place.
 */
#pragma once
#include "engine/widgets/Slider.h"
#include "features/mini_games/turntable/TurnTableWheel.h"
#include "protocol/shop.h"
#include "render/page_models/UIModelKit.h"
#include "tables/ItemStrings.h"
#include "ui/pages/QXPage.h"
#include "ui/selectors/UGUIToggle.h"
#include "ui/texts/TimeLeftLabel.h"

// A prize wheel. One turn a day is free, others take coupons; each fills the bar of luck, which gives a prize too.
class ActivityTurnPage : public QXPage {
 public:
  void DoOpen() override;
  // Asks for the whole state again, so that the page catches up with what changed while another
  // one was open.
  void DoReturn() override { Ask(msg::CSGetTurnTableInfo{}); }
  void NotifyCoverPageRemove() override;

 private:
  // Sent to the server as the type of turn. Fivefold is 2 there, although Turn counts it as five
  // turns' worth of coupons.
  enum SpinType { Single = 1, Fivefold = 2 };

  void OnSCGetTurnTableInfo(const msg::SCGetTurnTableInfo& info);
  void OnSCPlayerTurnTable(const msg::SCPlayerTurnTable& result);
  void OnSCExchangeScore(const msg::SCExchangeScore& reply);
  void ReadConfig();
  void SetModel();
  void RefreshTurnData();
  void RefreshLuckRewardState(int curScore, int allScore);
  void RefreshTurnCount(int state);
  void RefreshCoupons();
  void ShowTimeLeft(int64_t endTime);
  void SetBtnEnable(bool isOpen);
  void ShowPrizes(ItemList prizes);

  void TurnOne() { Turn(Single); }
  void TurnFive() { Turn(Fivefold); }
  void Turn(SpinType type);
  void GetLuckReward();
  void OpenShop();
  void OpenDescPanel();
  void OnSkipTweenToggle(UGUIToggle&, bool skips);
  int64_t Coupons() const;

  Ui<TurnTableWheel> wheel{this, "wheel"};
  Ui<Text> chouJiangJuan{this, "chouJiangJuan"}, luckText{this, "luckText"};
  Ui<TimeLeftLabel> limitTime{this, "limitTime"};
  Ui<Slider> luckSlider{this, "luckSlider"};
  Ui<CommonIcon> luckReward{this, "luckReward"};
  Ui<Node> rewardAnchor{this, "rewardAnchor"};  // tells that the reward can be taken
  Ui<Node> freeRoot{this, "freeRoot"}, notFreeRoot{this, "notFreeRoot"}, mask{this, "mask"};
  Ui<Node> getCountAnchor{this, "getCountAnchor"};
  Ui<UIModelKit> uiModelKit{this, "uiModelKit"};
  Ui<UGUIToggle> skipToggle{this, "skipToggle", &ActivityTurnPage::OnSkipTweenToggle};
  Ui<Button> btn1{this, "btn1", &ActivityTurnPage::TurnOne}, btn5{this, "btn5", &ActivityTurnPage::TurnFive};
  Ui<Button> getRewardBtn{this, "getRewardBtn", &ActivityTurnPage::GetLuckReward};
  Ui<Button> shopBtn{this, "shopBtn", &ActivityTurnPage::OpenShop};
  Ui<Button> descBtn{this, "descBtn", &ActivityTurnPage::OpenDescPanel};

  msg::Ref<msg::SCGetTurnTableInfo> turnPageData;  // none until the server has told
  msg::Ref<msg::SCPlayerTurnTable> turnCacheInfo;  // what is being played
  msg::ItemBase turnItem;                          // what a turn takes
  // These defaults hold until ReadConfig replaces them on the first reply.
  int shopId = 23, shopGoodIndex = 30;
  // haveFree lets a single turn pass without coupons; getReward decides whether the luck button
  // claims the prize or previews it.
  bool skipTurnEffect = false, haveFree = false, getReward = false;
};
