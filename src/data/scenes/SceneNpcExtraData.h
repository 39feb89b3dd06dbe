#pragma once
#include <span>
#include <unordered_map>

#include "framework/containers/IdRange.h"
#include "framework/core/Singleton_Plano.h"
#include "protocol/Enumerations.h"

struct TableSceneNpc;
struct TableSceneNpcExtra;

// Which tasks make an NPC appear or disappear, and which players it serves.
struct CachedNpcExtraData {
  // None where one of the ranges is no range.
  static std::optional<CachedNpcExtraData> TryParse(const TableSceneNpc& npcData,
                                                    const TableSceneNpcExtra& npcExtraData);

  msg::NpcType type;
  int npcId;
  bool isShow;  // while the player has none of its tasks; the other way round with one
  IdRange taskIdRange, targetIdRange, dailyTaskLevelRange;

  bool IsTaskIdInRange(int taskId, int targetId) const;  // without a range of targets, any will do
  bool IsLevelInRange(int level) const;                  // only those who give daily tasks have levels
};

class SceneNpcExtraData : public Singleton_Plano<SceneNpcExtraData> {
 public:
  void RebuildNpcExtraDataCache();

  const CachedNpcExtraData* GetCachedNpcExtraData(int npcId) const;
  bool NpcHasInRangeTask(int npcId, int taskId, int targetId) const;
  bool NpcHasInRangeTask(int npcId, std::span<const int> taskIds, std::span<const int> targetIds) const;  // in pairs
  bool NpcInLevelRange(int npcId, int level) const;

 private:
  std::unordered_map<int, CachedNpcExtraData> npcExtraDatas;
};
