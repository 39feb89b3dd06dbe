#include "scene/auto_path/AutoPathTargetResolver.h"

#include "scene/auto_path/AutoPathHelper.h"
#include "scene/objects/GameObj.h"
#include "tables/TableSceneArea.h"

// Somewhere in front of it; where that is no ground, straight in front; else on the very spot.
static AutoPathHelper::Stand ReachableStand(const Vec3& from, const Vec3& point, const Vec3& facing, float radius) {
  for (const bool random : {true, false}) {
    const auto stand = AutoPathHelper::AdjustPositionForPlayer(point, facing, radius, random);
    if (AutoPathManager::IsAutoPathablePoint(from, stand.position)) return stand;
  }
  return {point, -facing};
}

std::optional<ScenePosition> AutoPathTargetResolver::TryResolveDestinationAutoFallback(const GameObj* object,
                                                                                       const TableSceneArea* area,
                                                                                       const Overrides& overrides) {
  const float radius = overrides.seekRadius.value_or(area ? area->seek_radius : 0);
  if (object) {
    const ScenePosition player = AutoPathHelper::GetPlayerCurrentScenePosition();
    const auto [position, direction] =
        ReachableStand(player.position, object->RealPosition() + overrides.offset, object->Direction(), radius);
    return ScenePosition{player.sceneId, 0, position, direction, radius};
  }
  if (!area) return {};
  const Vec3 ofArea{static_cast<float>(area->directionX), 0, static_cast<float>(area->directionZ)};
  const auto [position, direction] = AutoPathHelper::AdjustPositionForPlayer(
      CenterOfArea(*area) + overrides.offset, overrides.direction.value_or(ofArea), radius, true);
  return ScenePosition{area->sceneId, 0, position, direction, radius};
}
