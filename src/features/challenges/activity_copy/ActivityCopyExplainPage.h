#pragma once
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"
#include "ui/shared_pages/ExplainPage.h"

// What can be won on one day of the week.
class ActivityCopyRewardsCell : public Component {
 public:
  void Show(int weekday, int itemId, int itemType);

 private:
  Ui<Text> timeText{this, "timeText"};
  Ui<CommonIcon> rewardRoot{this, "rewardRoot"};
};
extern template ClassInfo& ClassInfo::Of<ActivityCopyRewardsCell>();

// The rules of one kind of activity copy.
class ActivityCopyExplainPage : public QXPage {
 public:
  static int Sample() { return 1; }
  void DoOpen() override;

 private:
  Ui<Node> lines{this, "lines"}, rewardPanel{this, "rewardPanel"};
  Cell<ExplainPageLine> explainText{this, "explainText"};
  Cell<ActivityCopyRewardsCell> rewardsItem{this, "rewardsItem"};
};
