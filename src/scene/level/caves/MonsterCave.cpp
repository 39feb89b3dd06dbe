/*
 * Runs one cave's fight: it counts the monsters its spawn points will bring forth, starts the
 * points, and opens the doors once as many have died. `OnStart` does the counting, the first frame
 * with a positive total starts the points, and later frames let `Flush` pause or resume them.
 * Births and deaths come back as events, and `Flush` and `OnFrame` decide by the counts these
 * change. `InitSpawnPoint` has to run before the counting, since it changes the `TotalSpawn` that
 * is summed.
 */
#include "scene/level/caves/MonsterCave.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"
#include "framework/events/EventManager.h"
#include "scene/areas/TriggerMsg.h"
#include "scene/Events.h"
#include "scene/objects/GameMonsterManager.h"

static Class<MonsterCave> monsterCaveEntry{"MonsterCave"};

static void TellOfCave(const std::string& name, TriggerMsgId what) {
  EventManager::TriggerEvent(CommonEvent::On_TriggerMsg, TriggerMsg{name, what, SceneStateTyle::MainRaidArea});
}

void MonsterCave::OnCreate() {
  On(CommonEvent::On_MonsterSpawn, &MonsterCave::onMonsterBorn);
  On(CommonEvent::On_SceneObjectDestroy, &MonsterCave::OnUnitGone);  // `On_UnitDead` names a group, not a monster
}

void MonsterCave::OnStart() {
  FlushSpawnPoint();
  if (!isFlushOnLoad) SetTriggerActive(false);
}

// A count of 0 stops the points and a later count other than 0 lets them go on. Otherwise only the
// two numbers change.
void MonsterCave::SetFlushConfig(int count, int check) {
  waveCount = count;
  waveCheck = check;
  const bool isPaused = mTriggerOp == ESpawnOp::SpawnPaused;
  if (count != 0 && isPaused) ExecuteOp(ESpawnOp::SpawnResumed);
  if (count == 0 && !isPaused) ExecuteOp(ESpawnOp::SpawnPaused);
}

void MonsterCave::InitSpawnPoint() {
  using enum EMonsterFlushMode;
  if (*monsterFlushMode != FlushWaveByWave && *monsterFlushMode != FlushByTime) return;
  // Each resumption gets at most one monster from a point, so a point's total is the number of
  // waves.
  for (SpawnPoint* point : node.GetAllBelow<SpawnPoint>(true)) point->TotalSpawn = std::max(*waveCount, 1);
}

// A point without entries brings forth nothing, so the cave does not wait for it.
void MonsterCave::FlushSpawnPoint() {
  mSpawnPoints.emplace();
  mTotalCountMap = {};
  for (SpawnPoint* point : node.GetAllBelow<SpawnPoint>(false)) {
    mSpawnPoints->emplace_back(point);
    point->OwnerName = triggerName;
    const SpawnInfo* first = point->FirstEntry();
    if (!first) continue;
    mTotalCountMap[0] += point->TotalSpawn;
    // Slot 0 is the grand total, so pool 0 is not added twice: 3 monsters in pool 0 and 2 in pool
    // 4 give 5 in slot 0 and 2 in slot 4.
    if (first->PoolIndex != 0 && IsPool(first->PoolIndex)) mTotalCountMap[first->PoolIndex] += point->TotalSpawn;
  }
}

void MonsterCave::ExecuteOp(ESpawnOp op) {
  // The table follows the order of `ESpawnOp`, so a new operation needs the same place in both.
  static constexpr void (SpawnPoint::* operations[])() = {nullptr, &SpawnPoint::SpawnStated, &SpawnPoint::SpawnPaused,
                                                          &SpawnPoint::SpawnResumed, &SpawnPoint::SpawnReset};
  if (!mSpawnPoints) return;
  mTriggerOp = op;
  const auto operation = operations[std::to_underlying(op)];
  for (const auto& point : *mSpawnPoints) {
    if (point && operation) (*point.*operation)();
  }
}

void MonsterCave::SetTriggerEnable(bool enable) {
  SetTriggerActive(enable);
  if (enable) TellOfCave(triggerName, TriggerMsgId::Active);
}

void MonsterCave::SetTriggerActive(bool active) {
  SetEnabled(active);
  SetDoorVisible(active);
}

void MonsterCave::SetDoorVisible(bool visible) {
  for (const auto& door : mDoors) {
    if (door) door->SetActive(visible);
  }
}

void MonsterCave::OnFrame() {
  if (IsExecuteOver || TotalCount() <= 0) return;
  if (mTriggerOp == ESpawnOp::SpawnNone) {
    ExecuteOp(ESpawnOp::SpawnStated);
    cd_time = -1;
  } else if (!IsFlushOver() && waveCount >= 1) {
    Flush();
  }
  if (!IsFlushOver()) return;
  IsExecuteOver = true;
  SetTriggerActive(false);
  TellOfCave(triggerName, TriggerMsgId::Destroy);
}

void MonsterCave::Flush() {
  using enum ESpawnOp;
  const int alive = mSpawnCount - TotalDie();
  switch (*monsterFlushMode) {
    case EMonsterFlushMode::FlushOneByOne:
      if (alive >= waveCount) return ExecuteOp(SpawnPaused);
      // With `waveCount` 4 and `waveCheck` 1, spawning stops at 4 alive and resumes only when 1 is
      // left.
      if (mTriggerOp == SpawnPaused && alive <= waveCheck) ExecuteOp(SpawnResumed);
      return;
    case EMonsterFlushMode::FlushWaveByWave:
      // Two points with a total of 3 each give three waves of two, each once the last wave is
      // dead.
      if (alive == 0) return ExecuteOp(SpawnResumed);
      if (mSpawnCount == TotalCount()) ExecuteOp(SpawnPaused);
      return;
    case EMonsterFlushMode::FlushByTime:
      if (cd_time >= 0) {
        cd_time -= TheClock().delta;
        return;
      }
      // A `waveCheck` of 5000 waits 5 seconds. The -1 set at the start lets the first call through
      // at once.
      cd_time = static_cast<float>(*waveCheck) / 1000;
      return ExecuteOp(SpawnResumed);
    case EMonsterFlushMode::None: return;
  }
}

void MonsterCave::onMonsterBorn(int unitId, int poolIndex, const std::string& ownerName) {
  if (ownerName != triggerName) return;
  if (!GameMonsterManager::Instance().FindObject(unitId)) return Log::Error("Invalid uniqueId");
  m_spawned_unitId_poolIdx[unitId] = poolIndex;
  ++mSpawnCount;
}

void MonsterCave::OnUnitGone(int64_t guid) {
  // Taking the entry out makes a unit count only once, and units of other caves are not found
  // here.
  const auto unit = m_spawned_unitId_poolIdx.extract(guid);
  if (!unit) return;
  ++mDieCountMap[0];
  if (unit.mapped() != 0 && IsPool(unit.mapped())) ++mDieCountMap[unit.mapped()];
}
