#pragma once
#include "engine/widgets/Button.h"
#include "features/home_land/production/StartWorkHeroIcon.h"
#include "protocol/home_land.h"

// One of the formations that defend the home, or what opens it.
class HomeLandWarRoomCell : public Component {
 public:
  // Without `info` it is locked, and `level` is that of the war house which opens it.
  void SetFormationData(const msg::Ref<msg::HomeLandFormationInfo>& info, int heroNum, int index, int level);

 private:
  void OnClickSetFormation();

  Ui<Text> formaitonName{this, "formaitonName"}, fightPower{this, "fightPower"}, lockText{this, "lockText"};
  Cell<StartWorkHeroIcon> heroIcon{this, "heroIcon"};
  Ui<Node> lockMask{this, "lockMask"}, openContent{this, "openContent"}, fightNum{this, "fightNum"};
  Ui<Button> editBtn{this, "editBtn", &HomeLandWarRoomCell::OnClickSetFormation};
  int curIndex = -1;
};
