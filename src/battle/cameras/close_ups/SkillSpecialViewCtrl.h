#pragma once
#include "battle/cameras/CameraItems.h"
#include "battle/cameras/close_ups/SkillCloseUpCamera.h"
#include "battle/cameras/close_ups/SkillCloseUpHit.h"

// On a unit: the shots of its great skills, and the places of their targets.
class SkillSpecialViewCtrl : public Component {
 public:
  Ui<SkillCloseUpCamera> closeUpCamera{this, "closeUpCamera"};
  Ui<SkillCloseUpHit> closeUpHit{this, "closeUpHit"};
  Handle<BattleCameraBase> battleCamera;

  void Init(BattleCameraBase* bc);
  void Merge(const SkillSpecialViewCtrl& ofModel);  // takes in what one of the unit's models brings

  // Each answers whether the skill has such a thing.
  bool PlaySkill(std::string_view aniName, bool isSpecialCam, std::string_view specialCamUrl, bool isRevertProcess,
                 bool isDead, Callback<void()> onSpecialViewEnd, bool isModifyRotationY);
  bool PlaySkillHit(std::string_view aniName, std::span<const ModelItem> targets, bool isDead);
  float GetDeadTime(std::string_view aniName) const;
};
