#pragma once
#include <array>
#include <map>

#include "engine/templates/Ui.h"
#include "scene/level/caves/SpawnPoint.h"

enum class ESpawnOp { SpawnNone, SpawnStated, SpawnPaused, SpawnResumed, SpawnReset };

// Decides when its spawn points may spawn, and keeps its doors shut until all their monsters are dead.
class MonsterCave : public Component {
 public:
  Setting<EMonsterFlushMode> monsterFlushMode{this, "monsterFlushMode", EMonsterFlushMode::FlushOneByOne};
  Setting<bool> isFlushOnLoad{this, "isFlushOnLoad", true}, monsterAIEnable{this, "monsterAIEnable"};
  Setting<int> waveCount{this, "waveCount"};
  Setting<int> waveCheck{this, "waveCheck"};  // one by one: so many may still live; by time: milliseconds
  std::string triggerName;
  std::vector<Handle<Node>> mDoors;
  bool IsExecuteOver = false;

  void SetFlushConfig(int count, int check);
  void SetFlushMode(EMonsterFlushMode mode) { monsterFlushMode = mode; }
  void FlushOnLoad(bool enable) { isFlushOnLoad = enable; }
  void SetMonstersActive(bool active) { monsterAIEnable = active; }
  void InitSpawnPoint();
  void FlushSpawnPoint();  // counts its points anew
  void ExecuteOp(ESpawnOp op);

  void SetTriggerEnable(bool enable);  // and tells the stories
  void SetTriggerActive(bool active);
  void SetDoorVisible(bool visible);

  int TotalCount() const { return mTotalCountMap[0]; }
  int TotalDie() const { return mDieCountMap[0]; }
  bool IsFlushOver() const { return TotalDie() == TotalCount(); }
  int GetDieCount(int poolIndex) const { return IsPool(poolIndex) ? mDieCountMap[poolIndex] : 0; }
  int GetTotalCount(int poolIndex) const { return IsPool(poolIndex) ? mTotalCountMap[poolIndex] : 0; }

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;

 private:
  static constexpr int pools = 6;  // the first counts them all
  static bool IsPool(int index) { return index >= 0 && index < pools; }

  void onMonsterBorn(int unitId, int poolIndex, const std::string& ownerName);
  void OnUnitGone(int64_t guid);
  void Flush();

  ESpawnOp mTriggerOp = ESpawnOp::SpawnNone;
  int mSpawnCount = 0;
  std::array<int, pools> mDieCountMap{}, mTotalCountMap{};
  std::optional<std::vector<Handle<SpawnPoint>>> mSpawnPoints;  // none until they have been looked for
  std::map<int64_t, int> m_spawned_unitId_poolIdx;
  float cd_time = -1;
};
