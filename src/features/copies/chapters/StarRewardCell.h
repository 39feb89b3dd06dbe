#pragma once
#include "engine/widgets/Button.h"
#include "protocol/Ref.h"
#include "ui/icons/CommonIcon.h"
#include "ui/progress/ProgressBar.h"

namespace msg {
struct SailLogStarRewardItem;
}

// A reward of the biographies, with how far the player is on the way to it.
class StarRewardCell : public Component {
 public:
  Callback<void(int rewardId)> m_callback;  // the player wants it
  void SetData(const msg::Ref<msg::SailLogStarRewardItem>& reward);

 private:
  void GetRewardDesc(int type, int value);
  void OnGetReward() { m_callback(rewardId); }

  Ui<CommonIcon> heroIcon{this, "heroIcon"};
  Ui<Text> heroName{this, "heroName"}, progress{this, "progress"}, isDone{this, "isDone"};
  Ui<ProgressBar> mySlider{this, "mySlider"};
  Ui<Button> getBtn{this, "getBtn", &StarRewardCell::OnGetReward};
  int rewardId = 0;
};
extern template ClassInfo& ClassInfo::Of<StarRewardCell>();
