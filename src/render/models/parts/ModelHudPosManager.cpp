/*
 * Turns a point at the model's height above its root into UI coordinates, with x and z taken from
 * a bone. The result is kept, and repeated calls in one frame with the same camera return it.
 */
#include "render/models/parts/ModelHudPosManager.h"

#include "base/Clock.h"
#include "common/MiniMap.h"
#include "engine/cameras/Camera.h"
#include "render/models/ModelRenderKit.h"

void ModelHudPosManager::Initialize() {
  lastHudFrame = -1;
  hudPosition = {};
  cacheCamera = nullptr;
}

Vec3 ModelHudPosManager::GetHUDPosition() { return Above(modelRenderKit.node, *modelRenderKit.GetDefaultFoundBone()); }

Vec3 ModelReflectHudPosManager::GetHUDPosition() {
  if (!modelRenderKit.reflectModel) return ModelHudPosManager::GetHUDPosition();
  return Above(*modelRenderKit.reflectModel, *modelRenderKit.GetDefaultReflectFoundBone());
}

// It follows the bone sideways but not up and down, so that it does not bob with each step.
Vec3 ModelHudPosManager::Above(const Node& root, const Node& bone) {
  Camera* camera = MainCamera();
  if (!camera || (lastHudFrame == TheClock().frame && cacheCamera == camera)) return hudPosition;
  lastHudFrame = TheClock().frame;
  cacheCamera = camera;
  Vec3 top = bone.Position();
  // A root at height 2 with a model height of 1.8 and a scale of 1.5 gives 2 + 2.7 = 4.7.
  top.y = root.Position().y + modelRenderKit.ModelHeight() * root.LocalScale().y;
  const Vec3 seen = CommonMethod::WorldPosToUI(*camera, top);
  return hudPosition = {seen.x, seen.y, 0};
}
