#pragma once
#include "engine/widgets/Slider.h"
#include "features/daily_voyage/ActiveRewardMark.h"

namespace msg {
struct SCGetDailyActiveReward;
}

// The points that the day has earned, and the chests that they open.
class VoyageProjectProgress : public Component {
 public:
  void ShowContent(int activeValue, const std::vector<int>& hasGetRewardIds);
  void OnReceiveActiveRewardMsg(const msg::SCGetDailyActiveReward& reply);
  void OnFrame() override;

 private:
  Ui<Text> activeText{this, "activeText"};
  Ui<Slider> progressSlider{this, "progressSlider"};
  Cell<ActiveRewardMark> mark{this, "mark"};
  float curActiveVal = 0;  // where the bar goes, 0 to 1
};
