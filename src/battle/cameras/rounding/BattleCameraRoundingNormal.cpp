/*
 * Computes focus and distance anew each frame from the targets that remain, then eases the arm
 * towards them through the owner.
 */
#include "battle/cameras/rounding/BattleCameraRoundingNormal.h"

#include "battle/cameras/rounding/BattleCameraRunning.h"

float BattleCameraRoundingNormal::realDistance() const {
  // With no targets the default distance is widened by 1.8, so 10 becomes 18.
  return distance * (involveTargets.empty() ? 1.8f : owner.DistanceFactor(distance));
}

void BattleCameraRoundingNormal::Tick() {
  std::erase_if(involveTargets, std::mem_fn(&CamTarget::IsGone));
  const Node* centre = owner.fightCenterTransform();
  owner.FocusOn(CamTarget::GetFocusPos(involveTargets, centre));
  distance = involveTargets.empty() ? *owner.defaultDistance
                                    : CamTarget::GetDistance(involveTargets, owner.mainCamera(), centre);

  // The focus height is dropped, so the arm keeps the height of initOffset.
  const Vec3 goal = *owner.initOffset + Vec3{owner.focus.x, 0, owner.focus.z};
  owner.FollowPosition(goal);
  owner.FollowRotation(owner.initEuler);
  owner.FollowDistance(owner.ViewingDistance(goal, realDistance()));
}
