/*
 * Chooses each late frame which logic moves the arm: the skill logic from a DoSkill event until
 * its Tick returns false, otherwise the normal one. Events fill the lists that these logics read,
 * and the additions then work on top of the moved arm. The logics share the focus, which is held
 * in the space of the fight's centre, or of the world when there is no centre.
 */
#include "battle/cameras/rounding/BattleCameraRunning.h"

#include "battle/cameras/BattleCameraBase.h"
#include "engine/templates/Class.h"

static Class<BattleCameraRunning> cameraRunningEntry{"BattleCameraRunning"};

void BattleCameraRunning::Play() {
  isSkillInControl = false;
  BattleCameraOnArm::Play();
}

void BattleCameraRunning::Reset() {
  // Done whether or not there is a camera, whereas the base returns early without one.
  kickFlyAddition.Reset();
  BattleCameraOnArm::Reset();
}

void BattleCameraRunning::PushEvent(const BattleCameraEventEnum& event) {
  using namespace BattleCameraEvent;
  // The base sees each event first, so shakes, close-ups and scene states work in both logics.
  BattleCameraOnArm::PushEvent(event);
  auto &focused = normalLogic.involveTargets, &dying = skillLogic.lookAtTargets;

  if (const auto* add = std::get_if<BattleCameraEvent::AddFocusObj>(&event)) AddFocusObj(add->item, add->weight);
  if (const auto* remove = std::get_if<RemoveFocusObj>(&event)) CamTarget::RemoveFirst(focused, remove->uid);
  if (std::holds_alternative<ClearFocusObj>(event)) focused.clear();

  if (const auto* add = std::get_if<AddUnitDead>(&event)) dying.emplace_back(add->item);
  if (const auto* remove = std::get_if<RemoveUnitDead>(&event)) CamTarget::RemoveFirst(dying, remove->uid);
  if (std::holds_alternative<ClearUnitDead>(event)) dying.clear();

  if (const auto* skill = std::get_if<DoSkill>(&event)) {
    isSkillInControl = true;
    skillLogic.DoSkill(skill->args);
  } else if (std::holds_alternative<DoSkillDone>(event)) {
    // Control is not taken away here: the next skillLogic.Tick returns false, and the normal logic
    // starts one frame later.
    skillLogic.DoSkillDone();
    shakeAddition->Reset();
  }
}

void BattleCameraRunning::AddFocusObj(const CameraItem& item, float weight) {
  auto& focused = normalLogic.involveTargets;
  if (const auto* model = std::get_if<ModelItem>(&item)) focused.emplace_back(*model, weight);
  if (const auto* block = std::get_if<BlockItem>(&item)) focused.emplace_back(*block, fightCenterTransform());
  if (const auto* point = std::get_if<PositionItem>(&item)) focused.emplace_back(*point, weight);
}

void BattleCameraRunning::OnLateFrame() {
  if (!GetBattleCameraCtrl().theCamera) return;
  if (isSkillInControl) {
    isSkillInControl = skillLogic.Tick();
  } else {
    normalLogic.Tick();
  }
  // These come after the logic because they adjust the camera on an arm that already has this
  // frame's place.
  kickFlyAddition.Tick();
  closeUpAddition->Tick();
  shakeAddition->Tick();
}

Node* BattleCameraRunning::fightCenterTransform() const { return GetBattleCameraCtrl().BattleCenterTransform(); }

void BattleCameraRunning::FocusOn(Vec3 worldPosition) {
  const Node* centre = fightCenterTransform();
  focus = centre ? centre->ToLocal(worldPosition) : worldPosition;
}

Vec3 BattleCameraRunning::WorldFocus() const {
  const Node* centre = fightCenterTransform();
  return centre ? centre->ToWorld(focus) : focus;
}

float BattleCameraRunning::DistanceFactor(float distance) const {
  // The curve is read from 0 to 30 inclusive. Beyond that, and for NaN, which fails both
  // comparisons, the factor is 1.2.
  return distance >= 0 && distance <= 30 ? distanceFactorCurve->At(distance) : 1.2f;
}

float BattleCameraRunning::ViewingDistance(Vec3 goal, float realDistance) const {
  // The cosine of the angle between the arm's view and the direction to the focus, 1 when it looks
  // straight at it.
  const float facing = Dot(cameraAxis().Forward(), Normalize(focus - cameraAxis().LocalPosition()));
  // With the goal 12 from the focus, a real distance of 10 and facing 1, z is 2, so the camera
  // moves 2 forward and ends 10 away.
  return Length(goal - focus) - facing * realDistance;
}
