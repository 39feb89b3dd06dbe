/*
 * Keeps activities in two tables, an entry by family and a detail with its steps by type. Open
 * fills both, and Reach then raises the progress of an opened type.
 */
#include "local_servers/SampleActivities.h"

#include "local_servers/SampleDeeds.h"
#include "local_servers/SamplePlayer.h"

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

sample::Activities::Activities(GameServer& server) : began(Deeds::Today() - Past(server, 2)) {}

// The day of beginning is day 1; if it was two days ago, this is day 3.
int sample::Activities::Today() const { return 1 + Deeds::Today() - began; }

void sample::Activities::Reach(int type, int done) {
  for (const auto& step : details[type]->awards) {
    step->doneValue = done;
    // Only a step that is not open yet changes its state, so lower progress later does not lock it
    // again.
    if (step->state == NOT_OPEN && done >= step->target) step->state = CAN_GET;
  }
}

void sample::Activities::Open(int type, std::vector<msg::Ref<msg::ActivityAward>> steps, int family) {
  families[family].push_back(msg::ActivityConfigInfo{.activityId = 900'000 + type,
                                                     .activityType = type,
                                                     .startTime = InHours(-20),
                                                     .endTime = end,
                                                     .rewardEndTime = end + 24 * 3'600'000});
  // A detail already there, such as one restored from the player file, keeps its progress over the
  // fresh steps.
  details.try_emplace(type, msg::ActivityDetail{.activityType = type, .awards = std::move(steps)});
}
