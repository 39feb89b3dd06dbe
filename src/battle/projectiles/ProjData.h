#pragma once
#include <optional>
#include <string_view>

#include "base/maths/Vectors.h"

class BattleHeroSkillRelease;

enum class ProjectileType {
  SOURCE_TO_TARGET,
  SOURCE_TO_TARGET_CAMP,
  SOURCE_TO_TARGET_STORAGE,
  SOURCE_TO_TARGET_TWICE_STORAGE,
  SOURCE_TO_TARGET_COLLIDER
};
enum class ProjectileFlyTrailType { Normal, Cyclotron, Laser };

// What a release shoots, and how that flies.
struct ProjData {
  explicit ProjData(const BattleHeroSkillRelease& release);  // whose row is set

  std::optional<std::string_view> TargetField(size_t index) const;
  float TargetNumber(size_t index, float otherwise) const;

  ProjectileType projType;
  ProjectileFlyTrailType flyType;
  std::string_view trailCurveInfo;
  int projParticleId;
  bool isProjDependentSpeed;
  float speed, duration;  // only one of them is given
  float lastTime;         // of a beam, once it has arrived
  float radius;
  Vec3 initOffset;                // for the left camp
  std::string_view targetPosnfo;  // "bone#offset#times...", by its type
};
