/*
 * Loads the scene configs that goals in progress ask for and takes them away again. A refresh
 * works in two passes over allTownRunMapInfos: the first brings the list of goals of each map up
 * to date, the second reloads the maps whose front goal has changed. When the end of a driver is
 * reported, the matching goal is finished through TaskManager; its map passes to the next goal in
 * a later refresh.
 */
#include "features/tasks/TaskTownRunMapManager.h"

#include "base/Parse.h"
#include "features/tasks/TableTownRunMapBlo.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskManager.h"
#include "features/team/Events.h"
#include "features/team/TeamTools.h"
#include "framework/events/EventManager.h"
#include "scene/Events.h"
#include "scene/SceneNames.h"
#include "story/Events.h"
#include "story/scripting/EventDataManager.h"

static const LoginDataEntry<TaskTownRunMapManager> townRunMapEntry;

// Team events lead to a refresh because following someone, or being carried, decides whether the
// player has any of these stories.
void TaskTownRunMapManager::Listen() {
  On(CommonEvent::ON_TASK_EVENT_DRIVER_END, &HandleOnTaskEventDriverEnd);
  for (const auto event : {CommonEvent::ON_UPDATE_TEAM_INFO, CommonEvent::ON_CREATE_TEAM})
    On(event, &TaskTownRunMapManager::RefreshTownRunMaps);
  On(CommonEvent::On_SceneDestroy, &TaskTownRunMapManager::ClearAllTownRunMaps);  // their stories end with it
}

void TaskTownRunMapManager::ClearAllTownRunMaps() {
  // The map is emptied before the first config is unloaded, so whatever runs during the unloading
  // finds no entries.
  for (const auto& [id, info] : std::exchange(allTownRunMapInfos, {}))
    EventDataManager::Instance().UnLoadSceneConfig(info.configName);
}

void TaskTownRunMapManager::RefreshTownRunMaps() {
  if (TeamTools::PlayerIsFollowingOrBacking()) return ClearAllTownRunMaps();
  for (const TaskTargetLocal* target : TaskData::Instance().GetAllTaskTargets()) {
    // This relies on the order of TaskState: whatever value stands before TASK_DOING counts as
    // wanted too.
    const bool isWanted =
        target->ownerTask->taskState <= TaskState::TASK_DOING && target->targetState == TargetState::TARGET_DOING;
    // A goal can name a map in two ways. If both give the same id, the second call leaves the goal
    // in the list just once.
    for (const int map : {target->TownRunMapId(), target->targetTownRunMapId})
      CheckTownRunMapByTargetState(map, target->targetId, isWanted, target->StateChanged());
  }
  for (auto& [id, info] : allTownRunMapInfos) {
    // The goal at the front has the map, and -1 stands for nobody. With goals {7, 9} and 7 done,
    // the list is {9}: the exchange stores 9 and returns 7, so the config is unloaded and loaded
    // again for 9. Once the list is empty it is only unloaded, and later refreshes skip the entry.
    const int first = info.allTargetIds.empty() ? -1 : info.allTargetIds[0];
    if (std::exchange(info.currentTargetId, first) == first) continue;
    EventDataManager::Instance().UnLoadSceneConfig(info.configName);
    if (first != -1) LoadTownRunMap(info);
  }
}

// Those of other scenes wait until the player is there.
TaskTownRunMapManager::TownRunMapInfo* TaskTownRunMapManager::Register(int townRunMapId) {
  const auto* row = TableTownRunMapBlo::GetById(townRunMapId);
  if (!row || row->sceneMapId != CommonMethod::GetCurrentSceneId()) return nullptr;
  // An entry that exists is reused with its list and currentTargetId, so registering it at every
  // refresh doesn't restart its story.
  TownRunMapInfo& info = allTownRunMapInfos[townRunMapId];
  info.configName = row->sceneEventConfig;
  return &info;
}

// A goal that has just begun stands behind the others.
void TaskTownRunMapManager::CheckTownRunMapByTargetState(int townRunMapId, int targetId, bool isWanted, bool isNew) {
  TownRunMapInfo* info = allTownRunMapInfos.Find(townRunMapId);
  // Taking a new goal out first lets it be added again at the end: {4, 8} with 4 just begun
  // becomes {8, 4}. This goes by the map's id alone, so goals also leave the lists of other
  // scenes.
  if (info && (isNew || !isWanted)) std::erase(info->allTargetIds, targetId);
  if (!isWanted) return;
  info = Register(townRunMapId);
  if (info && std::ranges::find(info->allTargetIds, targetId) == info->allTargetIds.end())
    info->allTargetIds.push_back(targetId);
}

void TaskTownRunMapManager::LoadTownRunMap(const TownRunMapInfo& info) {
  // Name and id are captured by value, since the answer may come when the entry has changed or is
  // gone. The caller has already stored the new currentTargetId.
  const auto tellGoal = [name = info.configName, id = info.currentTargetId](bool isLoaded) {
    if (isLoaded)
      EventDataManager::Instance().RegisterStoryEnvironmentKeyValue(name, {{"{targetId}", fmt::to_string(id)}});
  };
  EventDataManager::Instance().LoadSceneConfig(StorySystemType::Task, info.configName, tellGoal);
}

void TaskTownRunMapManager::HandleOnTaskEventDriverEnd(const std::string& targetId) {
  const auto id = text::Parse<int>(targetId);
  // The goal must still be in progress, so an end reported for a goal in another state does
  // nothing.
  const TaskTargetLocal* target = TaskData::Instance().FindTarget([&](const TaskTargetLocal& each) {
    return each.targetType == TargetType::PASS_TOWN_RUN_MAP && each.targetId == id &&
           each.targetState == TargetState::TARGET_DOING;
  });
  if (target) TaskManager::Instance().FinishTaskTarget(target->TaskId(), target->targetId);
}
