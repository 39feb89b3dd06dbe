#pragma once
#include "base/Find.h"
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"
#include "protocol/activity.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/rewards/RewardMarks.h"

constexpr RewardState ActivityAwards(int state) {
  using enum msg::ActivityAwardGetState;
  return state == CAN_GET                    ? RewardState::Ready
         : state == GOT || state == COMPLETE ? RewardState::Taken
         : state == NOT_OPEN                 ? RewardState::Locked
                                             : RewardState::Missed;
}

inline bool IsAnyReady(const std::vector<msg::Ref<msg::ActivityAward>>& steps) {
  return bool(Find(steps, &msg::ActivityAward::state, msg::ActivityAwardGetState::CAN_GET));
}

// One step of an activity: what to reach, what it gives, and the button that takes it. Rows that show more derive from
// it; whatever an outline leaves out is passed over. How an activity's steps are taken is a row in its source file.
class ActivityAwardCell : public Component {
 public:
  virtual void InitData(const msg::ActivityAward& stage, int activityType);
  void OnClickReceiveBtn();

 protected:
  int64_t awardId = 0;
  int actType = msg::ActivityType::Default;
  Ui<RewardMarks> marks{this, "marks", &ActivityAwardCell::OnClickReceiveBtn};

 private:
  Maybe<Text> description{this, "description"}, target{this, "target"}, progress{this, "progress"};
  Maybe<Slider> bar{this, "bar"};
  Maybe<CommonIconCreateTools> awards{this, "awards"};
};
