#pragma once
#include "battle/results/settlement/StarConditonItem.h"
#include "data/progress/RaidStarContion.h"

// The stars that a victory has earned, their conditions, and the prize for passing the first time.
class StarCdtPanel : public Component {
 public:
  void SetData(const RaidStarContion& starContion);

 private:
  Routine LightStars(int count);
  Routine ShowRows(RaidStarContion starContion);

  UiList<Node> startImage{this, "startImage"};  // each holds its lit star
  UiList<StarConditonItem> starConditionItem{this, "starConditionItem"};
  Ui<Node> passRewardItem{this, "passRewardItem"};
  UiList<CommonIcon> passReward{this, "passReward", 4};
};
