#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"
#include "protocol/activity.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/rewards/RewardMarks.h"

inline constexpr RewardCodes ActivityAwards{.ready = msg::ActivityAwardGetState::CAN_GET,
                                            .taken = msg::ActivityAwardGetState::GOT,
                                            .over = msg::ActivityAwardGetState::COMPLETE};

// One step of an activity: what to reach, what it gives, and the button that takes it. Rows that show more derive from
// it; whatever an outline leaves out is passed over.
class ActivityAwardCell : public Component {
 public:
  virtual void InitData(const msg::ActivityAward& stage, int activityType);
  void OnClickReceiveBtn();

 protected:
  int64_t awardId = 0;
  int actType = msg::ActivityType::Default;

 private:
  Maybe<Text> description{this, "description"}, target{this, "target"}, progress{this, "progress"};
  Maybe<Slider> bar{this, "bar"};
  Maybe<CommonIconCreateTools> awards{this, "awards"};
  Ui<RewardMarks> marks{this, "marks", &ActivityAwardCell::OnClickReceiveBtn};
};
