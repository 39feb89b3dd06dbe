#pragma once
#include "scene/auto_path/AutoPathTargets.h"
#include "scene/auto_path/ScenePosition.h"

class GameObj;
struct TableSceneArea;

// Finds what targets of one type stand for. An object that is in the scene wins over what the tables say of it.
class AutoPathTargetResolver {
 public:
  static const AutoPathTargetResolver* For(AutoPathTargetType type);

  virtual std::optional<int64_t> TryResolveGuid(AutoPathTarget& target) const = 0;
  virtual std::optional<ScenePosition> TryResolveDestination(AutoPathTarget& target) const = 0;
  virtual std::optional<int> TryResolveNearestSceneAreaId(AutoPathTarget& target) const = 0;  // where its route ends

 protected:
  ~AutoPathTargetResolver() = default;

  struct Overrides {
    std::optional<Vec3> direction{};  // in place of the area's
    std::optional<float> seekRadius{};
    Vec3 offset{};
  };
  // Where to stand before the object, or without one before the centre of the area.
  static std::optional<ScenePosition> TryResolveDestinationAutoFallback(const GameObj* object,
                                                                        const TableSceneArea* area,
                                                                        const Overrides& overrides);
};

inline Vec3 CenterOfArea(const auto& area) {
  return {static_cast<float>(area.centerX), 0, static_cast<float>(area.centerZ)};
}
