#pragma once
#include "features/town/widgets/ViewTheRewardParams.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

class ViewTheReward : public QXPage {
 public:
  using Parameter = ViewTheRewardParams;
  static Parameter Sample();
  void DoOpen() override;
  void DoReopen() override { DoOpen(); }
  void OnFrame() override;

 private:
  Ui<Text> textTitle{this, "textTitle"}, getRewardsCD{this, "getRewardsCD"};
  Ui<Node> timeObj{this, "timeObj"};
  Ui<CommonIconCreateTools> content{this, "content"};
  Ui<Button> confirmBtn{this, "confirmBtn", &ViewTheReward::Close};
  bool countsDown = false;
};
