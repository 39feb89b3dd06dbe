#pragma once
#include "scene/level/ObjectData.h"

// How one monster of a level behaves, and where it belongs.
struct MonsterAIData0 : MonsterAISettings {
  MonsterAIData0() = default;
  MonsterAIData0(const MonsterAIInfo& info, std::string objectId, Vec3 bornPosition, Vec3 bornForward, Vec3 scale);

  std::string objectId;
  Vec3 bornPosition, defultRote, scale = Vec3::one;
  std::vector<Vec3> pathNode;  // of those that the level has
  bool defultOffset = false;
};
