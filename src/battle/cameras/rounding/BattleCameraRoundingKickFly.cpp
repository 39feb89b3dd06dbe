/*
 * Runs a timed detour of the camera: KickFly hangs it on a new node under the unit, then Tick
 * leads it there, holds it, and brings it back to distanceAxis. Each step restarts
 * kickFlyPassTime.
 */
#include "battle/cameras/rounding/BattleCameraRoundingKickFly.h"

#include "base/Clock.h"
#include "battle/cameras/rounding/BattleCameraRunning.h"
#include "battle/units/Battlefield.h"

void BattleCameraRoundingKickFly::KickFly(Node& sourceUnit) {
  Node* before = kickFlyMounter;
  kickFlyMounter = MakeNode(sourceUnit.Name() + "kickfly_mounter", &sourceUnit);
  Battlefield::Put(*kickFlyMounter, sourceUnit, owner.kickFly->mounterOffset, owner.kickFly->mounterEuler);
  owner.mainCamera().node.SetParent(kickFlyMounter);
  // The camera may still hang on the former mount from an unfinished flight, so that node goes
  // only after the camera has moved to the new one.
  Destroy(before);
  Begin(KickFlyStep::Toward);
}

void BattleCameraRoundingKickFly::Tick() {
  if (!IsInKickFly()) return;
  const Flight& flight = owner.kickFly;
  kickFlyPassTime += TheClock().delta;
  if (curStep == KickFlyStep::Toward) {
    if (kickFlyPassTime > flight.process) return Begin(KickFlyStep::Show);
    Approach(kickFlyPassTime / flight.process, flight.fov);
  } else if (curStep == KickFlyStep::Show) {
    if (kickFlyPassTime <= flight.duration) return;
    owner.mainCamera().node.SetParent(&owner.distanceAxis());
    Begin(KickFlyStep::Backward);
  } else if (kickFlyPassTime <= flight.backTime) {
    Approach(kickFlyPassTime / flight.backTime, owner.defaultCameraFov);
  } else {
    Reset();
    Destroy(kickFlyMounter.Get());
    // Called on the base by name, because BattleCameraRunning::Play would also clear
    // isSkillInControl and take the camera from a running skill.
    owner.BattleCameraOnArm::Play();
  }
}

void BattleCameraRoundingKickFly::Approach(float part, float fov) const {
  Camera& camera = owner.mainCamera();
  camera.node.SetLocalPosition(Lerp(camera.node.LocalPosition(), Vec3::zero, part));
  camera.node.SetLocalRotation(Lerp(camera.node.LocalRotation(), Quat::identity, part));
  // During a skill close-up the field of view is left alone, so that the two do not both write it.
  if (!owner.closeUpAddition->IsInSkillCloseUp()) camera.SetFov(Lerp(camera.Fov(), fov, part));
}
