#pragma once
#include "protocol/task.h"
#include "tables/ItemStrings.h"

// Daily tasks that the crew did on its own: "DisPatchStartPage" sees it off, "DisPatchSuccessPage" welcomes it back.
struct DisPatchStartPageParam {
  msg::TaskType taskType = msg::TaskType::LOOPONE;  // or TEAMONE
};
struct DisPatchSuccessPageParam {
  int64_t playerAddExp = 0, heroAddExp = 0;  // each hero gains that
  ItemList rewardList{};
  msg::TaskType taskType = msg::TaskType::LOOPONE;
  int taskCount = 0;
};

// What "DailyTaskRewardPageV2" shows after the tasks of a day.
struct DailyTaskRewardPageV2Param {
  ItemList taskRewardList{}, loopRewardList{};
  std::vector<msg::Ref<msg::SingleReward>> steps{};
};
