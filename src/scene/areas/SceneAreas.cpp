/*
 * Tells in which kind of area a position lies and keeps the players' area flags up to date. `Load`
 * replaces the areas of the last scene, and `OnMoved` then sets the flags and, for the host
 * player, tests the triggers.
 */
#include "scene/areas/SceneAreas.h"

#include "protocol/Enumerations.h"
#include "scene/objects/Player.h"
#include "scene/SceneManager.h"

bool SceneAreas::PointInArea(const Vec3& position, const TableSceneArea& area) {
  // Height plays no part; only the ground distance counts.
  const double x = std::abs(area.centerX - position.x), z = std::abs(area.centerZ - position.z);
  const auto sizes = area.paramss;
  switch (area.type) {
    case msg::SceneAreaType::POINT: return std::hypot(x, z) < area.seek_radius;
    // The edge of a circle is outside: with radius 5, offsets of 3 and 4 give 25 < 25. A rectangle
    // includes its edge.
    case msg::SceneAreaType::CIRCLE: return !sizes.empty() && x * x + z * z < sizes[0] * sizes[0];
    case msg::SceneAreaType::RECT: return sizes.size() >= 2 && x <= sizes[0] / 2 && z <= sizes[1] / 2;
    default: return false;
  }
}

void SceneAreas::Load(int sceneId) {
  Clear();
  usualState = TableSceneExtraBlo::GetSceneStateType(sceneId);
  stateAreas = TableSceneExtraBlo::GetSceneStateData(sceneId);
  for (const auto& area : TableSceneExtraBlo::GetSceneAreaData(sceneId)) triggers.push_back({area});
}

void SceneAreas::Clear() {
  usualState = SceneStateTyle::None;
  stateAreas.clear();
  triggers.clear();
}

SceneStateTyle SceneAreas::StateAt(const Vec3& position) const {
  // Where areas overlap, the first in the list wins.
  for (const auto& area : stateAreas) {
    if (PointInArea(position, *area.sceneArea)) return area.sceneStyle;
  }
  return usualState;
}

void SceneAreas::OnMoved(Player& player) {
  using enum SceneStateTyle;
  const Vec3 position = player.Position();
  const SceneStateTyle state = StateAt(position);
  // No state at all counts as safe. The old flag is kept to refresh the HUD only when it changes.
  const bool wasSafe = std::exchange(player.isInSafeArea, state == None || state == Safety);
  player.isInFreedomArea = state == Freedom;
  player.isInPvpArea = state == PK;
  player.isInPveArea = state == Pve;
  if (wasSafe != player.isInSafeArea) player.Hud().Refresh();
  if (player.IsHostPlayer()) TellTriggers(player);
}

void SceneAreas::TellTriggers(GameObj& host) {
  const Vec3 position = host.Position();
  for (size_t i = 0; i < triggers.size(); ++i) {  // a listener may end the scene
    // Copied, since a listener may clear the list while its values are in use.
    const SceneAreaData area = triggers[i].area;
    triggers[i].watch.Test(PointInArea(position, *area.sceneArea), area.triggerName, area.sceneStyle, host);
  }
}
