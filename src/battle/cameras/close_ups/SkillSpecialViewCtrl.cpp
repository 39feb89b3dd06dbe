/*
 * Is a unit's entry point for close-ups: it forwards a skill's shot to closeUpCamera and its
 * targets to closeUpHit. The clips and controllers of a model are found only after Merge has added
 * them to these two. Init sets battleCamera, through which SkillCloseUpCamera reaches the rig as
 * well.
 */
#include "battle/cameras/close_ups/SkillSpecialViewCtrl.h"

#include "battle/cameras/BattleCameraBase.h"
#include "battle/units/BattleHeroFollower.h"
#include "engine/templates/Class.h"

static Class<SkillSpecialViewCtrl> specialViewEntry{"SkillSpecialViewCtrl"};

void SkillSpecialViewCtrl::Init(BattleCameraBase* bc) { battleCamera = bc; }

void SkillSpecialViewCtrl::Merge(const SkillSpecialViewCtrl& ofModel) {
  const SkillCloseUpCamera& shots = *ofModel.closeUpCamera;
  auto& controllers = closeUpCamera->allSkillCloseupCameras.Change();
  std::ranges::copy(*shots.allSkillCloseUpClips, std::back_inserter(closeUpCamera->allSkillCloseUpClips.Change()));
  if (shots.animator->Controller()) controllers.push_back(shots.animator->Controller());
  if (*ofModel.closeUpHit->animatorCtrl) closeUpHit->animatorCtrls.push_back(ofModel.closeUpHit->animatorCtrl);
}

bool SkillSpecialViewCtrl::PlaySkill(std::string_view aniName, bool isSpecialCam, std::string_view specialCamUrl,
                                     bool isRevertProcess, bool isDead, Callback<void()> onSpecialViewEnd,
                                     bool isModifyRotationY) {
  // Set for each skill, because the mount keeps the angle of the one before.
  closeUpCamera->cameraMounter->SetLocalEuler({0, isModifyRotationY ? 0.f : -90.f, 0});
  const bool plays =
      closeUpCamera->PlaySkillCloseUp(aniName, isSpecialCam, isRevertProcess, isDead, std::move(onSpecialViewEnd));
  if (isSpecialCam && battleCamera) {
    // Goes out before the show event, which comes from OnFrame at the earliest, so the special
    // camera can be there when the rig wants it.
    battleCamera->PushEvent(BattleCameraEvent::CreateSpecialCamera{std::string(specialCamUrl)});
  }
  return plays;
}

bool SkillSpecialViewCtrl::PlaySkillHit(std::string_view aniName, std::span<const ModelItem> targets, bool isDead) {
  std::vector<Node*> units;
  for (const ModelItem& target : targets) {
    // Slots are filled in list order, so a BattleHeroFollower is left out here and does not use
    // one up.
    if (target.sourceObj && !target.sourceObj->Get<BattleHeroFollower>()) units.push_back(target.sourceObj);
  }
  return closeUpHit->Hit(aniName, units, isDead, GetDeadTime(aniName));
}

float SkillSpecialViewCtrl::GetDeadTime(std::string_view aniName) const {
  const std::string shot = std::string(aniName) + "_c";
  for (const auto& clip : *closeUpCamera->allSkillCloseUpClips) {
    if (clip.aniName == shot && !clip.nextClipAniName.empty()) return clip.nextClipTime;
  }
  // With no clip for the dying the time is 0, and slots with a death switch on their next frame.
  return 0;
}
