#pragma once
#include "engine/widgets/Button.h"
#include "features/expeditions/Expedition.h"
#include "ui/icons/CommonIconCreateTools.h"

class ExpeditionPage;

// What both lists tell of a mission.
class MissionCard : public Component {
 protected:
  void ShowMission(const Expedition::Mission& mission);
  ExpeditionPage& ShownOn() const;

  Expedition::Mission missionInfo;

 private:
  Ui<Node> about{this, "about"};  // holds what its table knows
  Ui<TextureKit> imageIcon{this, "imageIcon"};
  Ui<Text> grade{this, "grade"}, taskName{this, "taskName"}, timeText{this, "timeText"};
  Ui<CommonIconCreateTools> rewardsContent{this, "rewardsContent"};
};
