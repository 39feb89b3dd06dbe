#pragma once
#include "engine/lists/ScrollView.h"
#include "features/welfare/ActivitySubContent.h"

// What one day of an investment pays. A press tells what it is.
class InvestRewardItem : public Component {
 public:
  void InitData(const msg::ActivityAward& stage, int day);  // 0: one of a week, whose place tells it
  void ShowPicture(const std::string& name) { rewardItem->SetTexture(name); }
  void OnClickItem();

 private:
  Ui<Button> card{this, "card", &InvestRewardItem::OnClickItem};
  Ui<Text> dateText{this, "dateText"}, itemNum{this, "itemNum"};
  Ui<TextureKit> rewardItem{this, "rewardItem"};
  Ui<Node> gotSign{this, "gotSign"}, selectSign{this, "selectSign"};
  msg::Ref<msg::ItemBase> reward;  // the first, which stands for all
};

// Pay once, and take something every day: a week at one glance, longer plans as a list.
class InvestPage : public ActivitySubContent {
 public:
  void Register() override;
  void Refresh(const msg::ActivityDetail& detail) override;

 private:
  void ShowPlan(int state);
  void ShowStages();
  Routine ScrollToNext();
  void OnClickInvest();
  void OnClickGetReward();
  void ReceivedPayActivityInvest(const msg::SCPayActivityInvest& order);
  void ReceivedInvestResponse(const msg::SCGetActivityInvestReward& reply);

  Ui<Button> investBtn{this, "investBtn", &InvestPage::OnClickInvest};
  Ui<Button> getBtn{this, "getBtn", &InvestPage::OnClickGetReward};
  Ui<Node> gotSign{this, "gotSign"}, normalPanel{this, "normalPanel"}, sevenPanel{this, "sevenPanel"};
  Ui<Text> money{this, "money"};
  UiList<InvestRewardItem> sevenRewardItems{this, "sevenRewardItems", 7};
  Ui<ScrollView> rewardRoot{this, "rewardRoot"};
  Cell<InvestRewardItem> rewardItemIns{this, "rewardItemIns"};
  std::vector<msg::ActivityAward> stages;  // by day
};
