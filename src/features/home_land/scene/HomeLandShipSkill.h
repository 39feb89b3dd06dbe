#pragma once
#include "engine/templates/Ui.h"
#include "ui/pictures/TextureKit.h"

// What the war house gives to the ships that defend the home.
class HomeLandShipSkill : public Component {
 public:
  void SetShipSkillData(int buffId, bool isActive, int openLevel);

 private:
  Ui<TextureKit> skillIcon{this, "skillIcon"};
  Ui<Text> skillName{this, "skillName"}, skillDes{this, "skillDes"};
  Ui<Text> openConditionDes{this, "openConditionDes"};  // until it is active
};
