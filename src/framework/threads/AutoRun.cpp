#include "framework/threads/AutoRun.h"

#include "base/Clock.h"
#include "common/Walks.h"
#include "engine/templates/Class.h"
#include "network/modules/LogicModuleManager.h"
#include "protocol/Enumerations.h"
#include "queries/TableSceneBlo.h"

static Class<AutoRun> autoRunEntry{"AutoRun"};

static std::vector<int> NpcsToVisit() {
  std::vector<int> npcs;
  for (const auto* npc : TableSceneBlo::GetTotalTableSceneNpc()) {
    const int type =
        FieldOr(TableSceneBlo::GetTableScene(npc->sceneId), &TableScene::type, msg::SceneMapTypeEnum::MAP_INVAILD);
    if (type == msg::SceneMapTypeEnum::MAP_TYPE_WILD || type == msg::SceneMapTypeEnum::MAP_TYPE_CITY)
      npcs.push_back(npc->id);
  }
  return npcs;
}

Routine AutoRun::Tour() {
  constexpr double longestWalk = 19;
  co_await Until{&LogicModuleManager::IsInitialized};
  co_await Seconds(5);
  for (const int npc : NpcsToVisit()) {
    target = npc;
    CommonMethod::AutoGoToNpc(npc, {this, &AutoRun::Arrive});
    const double end = TheClock().time + longestWalk;
    co_await Until{[&] { return target == 0 || TheClock().time >= end; }};
  }
  target = 0;
}

template ClassInfo& ClassInfo::Of<AutoRun>();
