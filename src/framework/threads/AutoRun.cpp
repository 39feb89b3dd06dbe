#include "framework/threads/AutoRun.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"
#include "protocol/Enumerations.h"
#include "queries/TableSceneBlo.h"
#include "scene/auto_path/AutoPathHelper.h"
#include "startup/LoginLife.h"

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
    const auto end = [this](const AutoPathResult& result) {
      if (result.type == AutoPathResultType::Direct || result.type == AutoPathResultType::Fail) target = 0;
    };
    AutoPathHelper::PlayerAutoGotoTarget(AutoPathTargets::FromNpc(npc), end,
                                         {.transferPointUsageStyle = TransferPointUsageStyle::ForceNoPrompt});
    const double patience = TheClock().time + longestWalk;
    co_await Until{[&] { return target == 0 || TheClock().time >= patience; }};
  }
  target = 0;
}

template ClassInfo& ClassInfo::Of<AutoRun>();
