#pragma once
#include "base/Find.h"
#include "tables/TableSceneArea.h"
#include "tables/TableSceneExtra.h"

enum class SceneStateTyle { None = 0, Safety = 1, Freedom = 2, PK = 3, MainRaidArea = 4, Pve = 5 };

struct SceneAreaData {
  TableSceneArea* sceneArea = nullptr;
  SceneStateTyle sceneStyle = SceneStateTyle::None;
  std::string_view triggerName{};
  bool isSceneEventSys = false;
};

// What players may do to each other in a scene, and in its areas.
struct TableSceneExtraBlo {
  static SceneStateTyle GetSceneStateType(int sceneId) {
    return SceneStateTyle(FieldOr(tableSceneExtraDao.GetById(sceneId), &TableSceneExtra::pkType, 0));
  }
  static bool GetSceneCanBot(int sceneId) {
    return FieldOr(tableSceneExtraDao.GetById(sceneId), &TableSceneExtra::canBot, 0) == 1;
  }
  static std::vector<SceneAreaData> GetSceneAreaData(int sceneId);   // its trigger areas
  static std::vector<SceneAreaData> GetSceneStateData(int sceneId);  // its safe areas
};
