#pragma once
#include "engine/lists/InfiniteList.h"
#include "protocol/task.h"
#include "tables/ItemStrings.h"
#include "ui/pages/QXPage.h"

struct DailyTaskRewardPageParam {
  ItemList loopRewardList{};  // for the whole round
  std::vector<msg::Ref<msg::SingleReward>> singleRewardList{};
};

// What each step of a daily task has brought, and the whole round in the end.
class DailyTaskRewardPage : public QXPage {
 public:
  using Parameter = DailyTaskRewardPageParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  Ui<InfiniteList> rewardScrollView{this, "rewardScrollView"};
  Ui<Button> closeButton{this, "closeButton", &DailyTaskRewardPage::Close};
};
