/*
 * Steers the arm while a skill has control. DoSkill picks the camera type and takes a first frame
 * of focus and distance, then Tick eases the arm towards it and, for moving units, takes a new
 * frame when CheckFrame allows. The focus is shared through the owner, while the distance is kept
 * here. Tick's result tells the owner whether to call it again or go back to the normal logic.
 */
#include "battle/cameras/rounding/BattleCameraRoundingSkill.h"

#include "battle/cameras/rounding/BattleCameraRunning.h"

void BattleCameraRoundingSkill::DoSkill(const DoSkillArgs& args) {
  IsInSkill = true;
  isSkillFix = args.isCameraFix;
  curSkillCameraType = args.cameraShowType;
  sourceCamTarget.emplace(args.source);
  lookAtTargets.clear();
  targets.clear();
  focusFix = {};
  distanceFix = 0;

  if (curSkillCameraType == SkillCameraEnum::Normal) {
    targets.push_back(*sourceCamTarget);
    for (const ModelItem& model : args.targets) targets.emplace_back(model);
    for (const BlockItem& block : args.blocks) targets.emplace_back(block, owner.fightCenterTransform());
    // The sideways shift is mirrored for the right camp: an aboutFixValue of 2 gives x = 2 for a
    // left caster and -2 for a right one.
    focusFix = {args.aboutFixValue * (args.source.camp == FightCampEnum::Right ? -1 : 1), args.updownFixValue, 0};
    distanceFix = args.heightFixValue;
  } else if (curSkillCameraType == SkillCameraEnum::Fix) {
    for (const PositionItem& point : args.posItems) targets.emplace_back(point);
    if (targets.empty()) distanceFix = owner.defaultDistance;  // no points: the whole field
  } else {
    if (curSkillCameraType == SkillCameraEnum::LongRange) PlaceLongRangeAxis(args.source);
    // LongRange and the remaining types do not use the frame, so focus and distance keep their
    // former values here.
    return;
  }
  const auto [focus, frameDistance] = Frame();
  owner.FocusOn(focus);
  distance = frameDistance;
}

void BattleCameraRoundingSkill::DoSkillDone() {
  IsInSkill = false;
  // With no targets left, FollowUnits skips CheckFrame, so the last Tick after the skill still
  // eases towards the old frame before it returns false.
  targets.clear();
}

std::pair<Vec3, float> BattleCameraRoundingSkill::Frame() const {
  const Node* centre = owner.fightCenterTransform();
  return {CamTarget::GetFocusPos(targets, centre) + focusFix,
          CamTarget::GetDistance(targets, owner.mainCamera(), centre) + distanceFix};
}

void BattleCameraRoundingSkill::PlaceLongRangeAxis(const ModelItem& source) {
  Vec3 offset = owner.longRangeCameraOffset, euler = owner.longRangeCameraEuler;
  // The offset is set up for the left camp. Mirroring it for the right one takes both x and yaw:
  // an x of 3 with a yaw of 20 becomes -3 and -20.
  if (source.camp == FightCampEnum::Right) offset.x = -offset.x, euler.y = -euler.y;
  const Node& field = *owner.cameraAxis().Parent();
  // The caster's place is the parent of its kit's node. Without a kit or a parent, the field
  // stands in and the offset counts from there.
  const Node& caster = source.kit && source.kit->node.Parent() ? *source.kit->node.Parent() : field;
  // The arm is moved in its parent's space, so the caster's offset goes through world space first.
  // The place is fixed at the skill's start and does not follow a caster who moves later.
  longRangePosition = field.ToLocal(caster.ToWorld(offset));
  longRangeEuler = (field.Rotation().Inverse() * caster.Rotation() * Quat::Euler(euler)).ToEuler();
}

bool BattleCameraRoundingSkill::Tick() {
  switch (curSkillCameraType) {
    case SkillCameraEnum::Normal: FollowUnits(); break;
    case SkillCameraEnum::Fix:
      owner.FollowRotation(owner.initEuler);
      FollowTo(*owner.initOffset + owner.focus);
      break;
    case SkillCameraEnum::LongRange:
      owner.FollowPosition(longRangePosition);
      owner.FollowRotation(longRangeEuler);
      owner.FollowDistance(0);
      break;
    default:
      owner.focus = {};
      // Pace 2 brings the arm home in steps twice as large as usual.
      owner.FollowPosition(owner.initOffset, 2);
      owner.FollowDistance(owner.defaultDistance);
  }
  return IsInSkill;
}

void BattleCameraRoundingSkill::FollowUnits() {
  if (!isSkillFix && !targets.empty()) CheckFrame();
  // Lowers the arm by half the caster's view height: a height of 2 takes 1 off y.
  Vec3 goal = *owner.initOffset + owner.focus - Vec3::up * (sourceCamTarget->GetViewHeight() / 2);
  std::erase_if(lookAtTargets, std::mem_fn(&CamTarget::IsGone));
  if (lookAtTargets.empty()) {
    owner.FollowRotation(owner.initEuler);
  } else {
    // Turned at once, without easing, so the arm stays on the dying while they move.
    owner.cameraAxis().LookAt(CamTarget::GetFocusPos(lookAtTargets, owner.fightCenterTransform()));
    goal.y += owner.deadYOffset;
  }
  FollowTo(goal);
}

void BattleCameraRoundingSkill::FollowTo(Vec3 goal) {
  owner.FollowPosition(goal);
  const float realDistance = distance * owner.DistanceFactor(distance);
  owner.FollowDistance(owner.ViewingDistance(goal, realDistance) + owner.skillDistanceFixValue);
}

// Small moves would make the picture restless, and a leap across the field is not followed.
void BattleCameraRoundingSkill::CheckFrame() {
  // Compares the frame wanted now with the one being followed, and replaces focus and distance
  // together so that they still belong to the same frame.
  const auto [focus, frameDistance] = Frame();
  const Vec3 moved = focus - owner.WorldFocus();
  // Height is left out, so a unit that only rises or falls does not count as having moved.
  const float across = std::hypot(moved.x, moved.z);
  const bool inBand = across >= owner.checkDeltaPosition && across <= owner.checkDeltaPositionLimit;
  // Despite the name, a shrinking frame counts too.
  const bool hasGrown = std::abs(frameDistance - distance) >= owner.checkDeltaDistance;
  // Suppose the position band is 1 to 5. A shift of 3 is taken, a shift of 0.5 only if the
  // distance has changed enough and checkDeltaDistanceLimit allows it. A NaN in x or z already
  // fails the comparisons, but y is not part of them and needs its own test.
  if (!(inBand || (hasGrown && across <= owner.checkDeltaDistanceLimit)) || std::isnan(focus.y)) return;
  owner.FocusOn(focus);
  distance = frameDistance;
}
