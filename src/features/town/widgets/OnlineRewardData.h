#pragma once
#include "base/Date.h"
#include "data/LoginDataOf.h"

namespace msg {
struct SCGetOnlineTimeReward;
struct SCOnlineTimeInfo;
}

struct NextOnlineReward {
  int rewardId = 0;        // 0: none
  int onnlineActInfo = 0;  // 0: it can be taken; -1: no more will come; else it counts down until `endTime`
  Date endTime;            // UTC
};

// The chain of rewards for staying in the game.
class OnlineRewardData : public LoginDataOf<NextOnlineReward> {
 public:
  void Listen() override;
  std::string TimeLeft() const;  // "09:59", in minutes and seconds

  void SetOnlineTimeInfo(const msg::SCOnlineTimeInfo& info);
  void SetOnlineTimeReward(const msg::SCGetOnlineTimeReward& info);  // shows what was taken, and begins the next one
};
