/*
 * Declares the result page of a sweep, the parameters it is opened with and the row that stands
 * for one result. The page copies the row for each result and fills it through Show, then hands
 * the settlement to the heroes' part.
 */
#pragma once
#include "battle/results/settlement/BattleResultHeroItem0.h"
#include "engine/lists/ScrollView.h"
#include "protocol/raid.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

struct ActivityCopySweepPageParams {
  int raidType = 3;  // an ActivityRaidType
  // Required: the page closes at once when this is empty.
  msg::Ref<msg::RaidSettleInfo> info{};
  // Shown in this order, one row each.
  std::vector<msg::Ref<msg::ActivityRaidQuickInfo>> results{};
};

// What one chapter has brought.
class ActivityCopySweepItem : public Component {
 public:
  void Show(const std::string& name, const ItemList& rewards);

 private:
  Ui<Text> chapterNameText{this, "chapterNameText"};
  Ui<CommonIconCreateTools> rewardRoot{this, "rewardRoot"};
  Ui<ScrollView> scrollView{this, "scrollView"};
};
// The one instantiation is in the .cpp file; this keeps other units from making their own.
extern template ClassInfo& ClassInfo::Of<ActivityCopySweepItem>();

// A sweep of activity copies: chapter by chapter, then what the heroes have learnt.
class ActivityCopySweepPage : public QXPage {
 public:
  using Parameter = ActivityCopySweepPageParams;
  static Parameter Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  Routine ShowResults(Parameter swept);
  // Bound to closeBtn, but does nothing while clickTips is hidden.
  void ClickMask();

  Ui<Text> titleText{this, "titleText"};
  Ui<ScrollView> scrollRect{this, "scrollRect"};
  Cell<ActivityCopySweepItem> resultItem{this, "resultItem"};
  Ui<Node> heroTips{this, "heroTips"}, infoRoot{this, "infoRoot"}, clickTips{this, "clickTips"};
  Cell<BattleResultHeroItem0> heroInfo{this, "heroInfo"};
  Ui<Button> closeBtn{this, "closeBtn", &ActivityCopySweepPage::ClickMask};
};
