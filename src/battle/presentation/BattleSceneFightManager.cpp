/*
 * Switches objects of a fight's scene on or off by whether the player has an open task in a given
 * id range. The table rows of a fight are parsed once and kept by fight id until Reset, while the
 * tasks are looked up afresh at each call. ShowHideSceneFightGameObjects then looks up each path
 * in the scene and sets the object it finds.
 */
#include "battle/presentation/BattleSceneFightManager.h"

#include "base/Text.h"
#include "engine/nodes/Node.h"
#include "features/tasks/TaskData.h"
#include "queries/TableSceneFightBlo.h"

namespace {
// Hidden ones too, or nothing could be shown again.
Node* SceneNodeAt(std::string_view path) {
  if (path.starts_with('/')) path.remove_prefix(1);
  const size_t slash = path.find('/');
  for (Node* top : TopNodes()) {
    if (top->Name() != path.substr(0, slash)) continue;
    // Several top nodes may share a name, so a failed search under one goes on to the next.
    if (Node* found = slash == path.npos ? top : top->Find(path.substr(slash + 1))) return found;
  }
  return Find(path);
}
}

auto BattleSceneFightManager::CachedSceneFightExtraData::TryParse(const TableSceneFightExtra& tableData)
    -> std::optional<CachedSceneFightExtraData> {
  if (SceneFightExtraConditionType{tableData.conditionType} != SceneFightExtraConditionType::TaskIdRange) {
    Log::Error("[CachedSceneFightExtraData] TryParse: 不支持的extra条件类型：{}", tableData.conditionType);
    return {};
  }
  const auto range = IdRange::TryParse(tableData.conditionData);
  if (!range) return {};
  return {
      {tableData.activeByDefault != 0, text::Split(std::string(tableData.objPath), ";", text::Empty::Drop), *range}};
}

bool BattleSceneFightManager::CachedSceneFightExtraData::HasInRangeTask() const {
  return TaskData::Instance().FindTask([&](const TaskLocal& task) {
    // This takes in the states from acceptable to OK, so the order of the TaskState values
    // matters.
    const bool isOpen = task.taskState >= TaskState::TASK_ACCEPTABLE && task.taskState <= TaskState::TASK_OK;
    return isOpen && taskIdRange.IdInRange(task.taskId);
  });
}

auto BattleSceneFightManager::GetCachedCollection(int sceneFightId) -> const Collection& {
  // The entry is made before the rows are parsed, so a fight with no usable rows is remembered as
  // empty and isn't parsed again.
  auto [entry, isNew] = _cachedCollection.try_emplace(sceneFightId);
  if (!isNew) return entry->second;
  for (const auto* row : TableSceneFightBlo::GetTableSceneFightExtraBySceneFightId(sceneFightId)) {
    if (auto extra = CachedSceneFightExtraData::TryParse(*row)) {
      entry->second.push_back(std::move(*extra));
    } else {
      Log::Error(
          "[CachedSceneFigthExtraDataCollection] CreateFromTableData: "
          "数据解析失败，跳过该数据的缓存步骤。sceneFightId={}, subId={}",
          sceneFightId, row->subId);
    }
  }
  return entry->second;
}

void BattleSceneFightManager::ShowHideSceneFightGameObjects(int sceneFightId) {
  for (const CachedSceneFightExtraData& extra : GetCachedCollection(sceneFightId)) {
    // An open task turns the default round: an object shown by default is hidden while the task is
    // open, and one hidden by default is shown.
    const bool isShown = extra.activeByDefault != extra.HasInRangeTask();
    for (const std::string& path : extra.objPath) {
      if (Node* object = SceneNodeAt(path)) object->SetActive(isShown);
    }
  }
}
