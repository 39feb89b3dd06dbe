#pragma once
#include "engine/space/Collider.h"
#include "scene/level/BaseObj.h"

// What designers put on nodes to mark the places of a level.

class AreaObj : public BaseObj {
 public:
  Setting<float> radius{this, "radius"};
  Setting<bool> isCircle{this, "isCircle", true};  // else the rectangle of its collider
  Setting<bool> objectVisible{this, "objectVisible"};

  void Init(const Vec3& size, float circleRadius, bool visible, bool circle);
  std::shared_ptr<ObjectData> GetObjectData() const override;
};

class PathNodeObj : public BaseObj {
 public:
  std::shared_ptr<ObjectData> GetObjectData() const override;
};

// The level as a whole, and where its player begins.
class LevelMapRangeObj : public BaseObj {
 public:
  static const LevelMapRangeData& DefaultObjectData();

  Maybe<Node> localPlayerProxy{this, "localPlayerProxy"};
  Setting<int> PlayerModelId{this, "PlayerModelId"};
  Setting<bool> cullOnStates{this, "cullOnStates", true};

  std::shared_ptr<ObjectData> GetObjectData() const override;
};

class CameraObj : public BaseObj {
 public:
  std::shared_ptr<ObjectData> GetObjectData() const override;
};

// The box in which the camera follows a track.
class SimpleCameraTraceObj : public BaseObj {
 public:
  static const SimpleCameraTrackData& DefaultObjectData();

  void Init(const Vec3& size) { node.GetOrAdd<BoxCollider>().SetSize(size); }
  std::shared_ptr<ObjectData> GetObjectData() const override;
};
