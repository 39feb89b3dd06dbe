#pragma once
#include "base/Date.h"
#include "data/LoginDataOf.h"

namespace msg {
struct SCGetOnlineTimeReward;
struct SCOnlineTimeInfo;
}

struct OnlineReward {
  int rewardId = 0;        // 0: none
  int onnlineActInfo = 0;  // 0: it can be taken; -1: no more will come; else it counts down until `endTime`
  Date endTime;            // UTC
};

// The chain of rewards for staying in the game.
class OnlineRewardData : public LoginDataOf<OnlineReward> {
 public:
  void Listen() override;

  void SetOnlineTimeInfo(const msg::SCOnlineTimeInfo& info);
  void SetOnlineTimeReward(const msg::SCGetOnlineTimeReward& info);  // shows what was taken, and begins the next one
};
