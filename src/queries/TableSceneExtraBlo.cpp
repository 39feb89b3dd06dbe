/*
 * Joins a scene's trigger or safe area rows with the places they refer to. Both queries share one
 * template and differ in the table and in the column that holds the style.
 */
#include "queries/TableSceneExtraBlo.h"

#include "tables/TableSceneSafeArea.h"
#include "tables/TableSceneTriggerArea.h"

namespace {
template <class Row>
std::vector<SceneAreaData> Areas(const DaoBase<Row>& table, int sceneId, int Row::* style) {
  std::vector<SceneAreaData> areas;
  for (const Row* row : All(table, &Row::sceneId, sceneId)) {
    const auto places =
        All(tableSceneAreaDao, &TableSceneArea::sceneId, sceneId, &TableSceneArea::positionId, row->positionId);
    // One row yields an entry for each matching place, and none if its position has no place in
    // the scene.
    for (auto* place : places) {
      areas.push_back({place, SceneStateTyle(row->*style)});
      // Decided at compile time: a row type without triggerName skips this and keeps the empty
      // default.
      if constexpr (requires { row->triggerName; }) areas.back().triggerName = row->triggerName;
    }
  }
  return areas;
}
}

std::vector<SceneAreaData> TableSceneExtraBlo::GetSceneAreaData(int sceneId) {
  return Areas(tableSceneTriggerAreaDao, sceneId, &TableSceneTriggerArea::statusType);
}

std::vector<SceneAreaData> TableSceneExtraBlo::GetSceneStateData(int sceneId) {
  return Areas(tableSceneSafeAreaDao, sceneId, &TableSceneSafeArea::pkType);
}
