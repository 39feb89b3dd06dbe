/*
 * Lends a camera to a shot and restores it later. Mount records its parent and field of view, and
 * the other two methods put back both or just the parent.
 */
#include "battle/cameras/BorrowedCamera.h"

#include "battle/units/Battlefield.h"

void BorrowedCamera::Mount(Camera& taken, const Node& rig, Node& mounter) {
  constexpr float shotFov = 30;
  // A camera already below the rig was borrowed before; recording it again would overwrite its
  // original parent and field of view.
  if (!taken.node.IsBelow(rig)) {
    camera = taken;
    parent = taken.node.Parent();
    fov = taken.Fov();
  }
  taken.SetFov(shotFov);
  Battlefield::Put(taken.node, mounter);
}

void BorrowedCamera::GiveBack() const {
  if (!camera) return;
  HangBack();
  if (parent) Battlefield::Put(camera->node, *parent);
  camera->SetFov(fov);
}

void BorrowedCamera::HangBack() const {
  if (camera) camera->node.SetParent(parent);
}
