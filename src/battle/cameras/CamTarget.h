#pragma once
#include <span>

#include "battle/cameras/CameraItems.h"
#include "render/models/ModelRenderKit.h"

class Camera;

// One thing in a camera's picture: a model, which moves, or a place.
class CamTarget {
 public:
  explicit CamTarget(const ModelItem& item, float weight = 1)
      : uid(item.uid), weight(weight), isModel(true), modelKit(item.kit) {}
  explicit CamTarget(const PositionItem& item, float weight = 1);
  CamTarget(const BlockItem& item, const Node* centre);

  bool IsGone() const { return isModel && !modelKit; }  // then it has no size, and no frame counts it
  float GetViewWidth() const;
  float GetViewHeight() const;
  Vec3 GetPosition() const;  // in the world

  // Weights below 1 push the focus away from the centre, where it lies without targets.
  static Vec3 GetFocusPos(std::span<const CamTarget> targets, const Node* centre);
  static float GetDistance(std::span<const CamTarget> targets, const Camera& camera, const Node* centre);
  static float GetDistance0(float halfWidth, float halfHeight, float cameraAspect, float cameraFov);
  static void RemoveFirst(std::vector<CamTarget>& targets, int64_t uid);

  int64_t uid = 0;
  float weight = 1;

 private:
  bool isModel = false;
  Handle<ModelRenderKit> modelKit;
  Vec3 position;
  float width = 0, height = 0;
};
