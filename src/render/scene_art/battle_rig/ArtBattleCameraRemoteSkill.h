/*
 * Declares a framing with one stored set of values for camp 0 and another for every other camp.
 * The getters read the settings anew on each call, and Reset clears just the offsets.
 */
#pragma once
#include "engine/cameras/Camera.h"
#include "engine/templates/Links.h"
#include "render/scene_art/battle_rig/ArtCameraArgs.h"

// The side view of a ranged skill, mirrored for the two camps.
class ArtBattleCameraRemoteSkill : public Component {
 public:
  void Reset() { leftRightOffset = ZOffset = 0; }
  // The sideways offset changes its sign with the camp: 2 adds 2 to x for camp 0 and -2 for camp
  // 1.
  Vec3 targetPos() const { return Args().pos + Vec3{camp == 0 ? leftRightOffset : -leftRightOffset, 0, ZOffset}; }
  Vec3 targetEuler() const { return Args().euler; }
  float targetDistance() const { return Args().distance; }

  Links<Handle<Node>> cameraAxis{this, "cameraAxis"}, distanceTrans{this, "distanceTrans"};
  Links<Handle<Camera>> theCamera{this, "theCamera"};
  Setting<ArtCameraArgs> leftArgs{this, "leftArgs"}, rightArgs{this, "rightArgs"};
  Setting<int> camp{this, "camp"};
  Setting<float> leftRightOffset{this, "leftRightOffset"}, ZOffset{this, "ZOffset"};

  void OnFrame() override;

 private:
  const ArtCameraArgs& Args() const { return camp == 0 ? *leftArgs : *rightArgs; }
};
