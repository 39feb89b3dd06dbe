#include "local_servers/SampleActivities.h"

using enum msg::ActivityAwardGetState;

msg::ActivityAward sample::Step(int64_t id, int target, int done, std::string description, int which) {
  return {.id = id,
          .target = target,
          .awards = Rewards(which, 2),
          .state = done < target ? NOT_OPEN : CAN_GET,
          .description = std::move(description),
          .doneValue = done,
          .remainReceiveCounts = 1};
}

void sample::Activities::Open(int type, std::vector<msg::Ref<msg::ActivityAward>> steps, int family) {
  families[family].push_back(msg::ActivityConfigInfo{.activityId = 900'000 + type,
                                                     .activityType = type,
                                                     .startTime = InHours(-20),
                                                     .endTime = end,
                                                     .rewardEndTime = end + 24 * 3'600'000});
  details.try_emplace(type, msg::ActivityDetail{.activityType = type, .awards = std::move(steps)});
}
