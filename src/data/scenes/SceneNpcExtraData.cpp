#include "data/scenes/SceneNpcExtraData.h"

#include "queries/TableSceneBlo.h"

std::optional<CachedNpcExtraData> CachedNpcExtraData::TryParse(const TableSceneNpc& npcData,
                                                               const TableSceneNpcExtra& npcExtraData) {
  const auto tasks = IdRange::TryParse(npcExtraData.taskIdRanges);
  const auto targets = IdRange::TryParse(npcExtraData.targetIdRanges);
  const auto levels = IdRange::TryParse(npcExtraData.dailyTaskLevelRanges);
  if (!tasks || !targets || !levels) return std::nullopt;
  return CachedNpcExtraData{
      msg::NpcType(npcData.type), npcExtraData.id, npcExtraData.isShow != 0, *tasks, *targets, *levels};
}

bool CachedNpcExtraData::IsTaskIdInRange(int taskId, int targetId) const {
  return taskIdRange.IdInRange(taskId) && (targetIdRange.IsEmpty() || targetIdRange.IdInRange(targetId));
}

bool CachedNpcExtraData::IsLevelInRange(int level) const {
  using enum msg::NpcType;
  return (type == DAILY_TASK_PERSON_NPC || type == DAILY_TASK_TEAM_NPC) && dailyTaskLevelRange.IdInRange(level);
}

void SceneNpcExtraData::RebuildNpcExtraDataCache() {
  npcExtraDatas.clear();
  for (const auto* extra : TableSceneBlo::GetTotalTableSceneNpcExtra()) {
    const auto* npc = TableSceneBlo::GetTableSceneNpc(extra->id);
    if (!npc) continue;
    if (auto rules = CachedNpcExtraData::TryParse(*npc, *extra))
      npcExtraDatas.insert_or_assign(extra->id, std::move(*rules));
  }
}

const CachedNpcExtraData* SceneNpcExtraData::GetCachedNpcExtraData(int npcId) const {
  const auto found = npcExtraDatas.find(npcId);
  return found == npcExtraDatas.end() ? nullptr : &found->second;
}

bool SceneNpcExtraData::NpcHasInRangeTask(int npcId, int taskId, int targetId) const {
  const auto* rules = GetCachedNpcExtraData(npcId);
  return rules && rules->IsTaskIdInRange(taskId, targetId);
}

bool SceneNpcExtraData::NpcHasInRangeTask(int npcId, std::span<const int> taskIds,
                                          std::span<const int> targetIds) const {
  if (taskIds.size() != targetIds.size()) {
    throw BadArgument(fmt::format("taskIds和targetIds的元素个数必须相同。taskIds.Count={}, targetIds.Count={}",
                                  taskIds.size(), targetIds.size()));
  }
  const auto* rules = GetCachedNpcExtraData(npcId);
  for (size_t i = 0; rules && i < taskIds.size(); ++i) {
    if (rules->IsTaskIdInRange(taskIds[i], targetIds[i])) return true;
  }
  return false;
}

bool SceneNpcExtraData::NpcInLevelRange(int npcId, int level) const {
  const auto* rules = GetCachedNpcExtraData(npcId);
  return rules && rules->IsLevelInRange(level);
}
