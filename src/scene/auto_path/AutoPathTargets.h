#pragma once
#include <memory>

#include "base/maths/Vectors.h"

enum class AutoPathTargetType {
  Point,
  SceneArea,
  TransferPoint,
  Npc,
  Monster,
  Resource,
  InteractiveObj,
  GenericGameObj
};

// Where the player wants to go, in the terms of the feature that asks.
struct AutoPathTarget {
  explicit AutoPathTarget(AutoPathTargetType type) : type(type) {}
  virtual ~AutoPathTarget() = default;

  AutoPathTargetType type;
  int fallbackSceneAreaId = -1;  // where the target itself can't be found
  int lineId = -1;               // below 1: any
};

template <AutoPathTargetType Type>
struct AutoPathTargetOf : AutoPathTarget {
  AutoPathTargetOf() : AutoPathTarget(Type) {}
};
struct AutoPathTarget_Point : AutoPathTargetOf<AutoPathTargetType::Point> {
  int sceneId = 0;
  Vec3 position;
};
struct AutoPathTarget_SceneArea : AutoPathTargetOf<AutoPathTargetType::SceneArea> {
  int sceneAreaId = 0;
};
struct AutoPathTarget_Npc : AutoPathTargetOf<AutoPathTargetType::Npc> {
  int npcId = 0;
};
struct AutoPathTarget_GenericGameObj : AutoPathTargetOf<AutoPathTargetType::GenericGameObj> {
  int64_t objGuid = 0;
};

namespace AutoPathTargets {
std::shared_ptr<AutoPathTarget> FromPoint(int sceneId, int lineId, Vec3 position);
std::shared_ptr<AutoPathTarget> FromSceneArea(int sceneAreaId);
std::shared_ptr<AutoPathTarget> FromNpc(int npcId);
std::shared_ptr<AutoPathTarget> FromGenericGameObj(int64_t objGuid, int fallbackSceneAreaId = -1, int lineId = -1);
}
