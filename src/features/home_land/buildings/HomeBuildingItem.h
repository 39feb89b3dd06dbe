#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Plate.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pictures/TextureKit.h"

struct TableHomeBuildingType;

// A type of building that may be built: what it takes, and how many there may be.
class HomeBuildingItem : public Component {
 public:
  void Init(const TableHomeBuildingType& type);
  Routine PlayAni();  // it makes way for the next one

 private:
  void SetCost();
  void SetCount();
  void SetTime();
  void SetLoackState(bool isLock);

  Ui<Plate> titleBk{this, "titleBk"};
  Ui<Text> buildingName{this, "buildingName"}, buildingCount{this, "buildingCount"};
  Ui<Text> buildingCondition{this, "buildingCondition"}, buildTime{this, "buildTime"},
      buildingDesc{this, "buildingDesc"};
  Ui<TextureKit> buildingPic{this, "buildingPic"};
  Ui<Node> lockState{this, "lockState"}, recommend{this, "recommend"}, unLockState{this, "unLockState"};
  Ui<CommonIconCreateTools> iconRoot{this, "iconRoot"};
  int buildType = 0;
};
