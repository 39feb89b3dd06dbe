/*
 * Times and draws the monsters of one point. Enabling it lets `OnFrame` count down the delay and
 * the loop time, after which `Spawn` disables the point again, so whoever owns it must enable it
 * for each further monster. `mSpawned` runs up to `TotalSpawn`, and from then on enabling brings
 * forth nothing until `SpawnReset`.
 */
#include "scene/level/caves/SpawnPoint.h"

#include "base/Clock.h"
#include "base/Random.h"
#include "framework/events/EventManager.h"
#include "scene/Events.h"
#include "scene/objects/GameMonsterManager.h"

const SpawnInfo* SpawnPoint::FirstEntry() const {
  for (const auto& entry : SpawnList) {
    if (entry) return &*entry;
  }
  return nullptr;
}

void SpawnPoint::SpawnStated() {
  if (FirstEntry()) SetEnabled(true);
  mLifeTime = 0;
}

void SpawnPoint::SpawnReset() {
  SetEnabled(false);
  mLifeTime = mLoopTimeLeft = 0;
  mSpawned = 0;
}

void SpawnPoint::OnFrame() {
  mLifeTime += TheClock().delta;
  if (mLifeTime < Delay) return;
  // This starts at 0, so the first monster waits for `Delay` alone. Later ones wait for
  // `LoopTime`, counted only while the point is enabled.
  mLoopTimeLeft -= TheClock().delta;
  if (mLoopTimeLeft <= 0) Spawn();
}

// Levels are balanced on this draw, which gives the first entry one chance more and the last one less.
const SpawnInfo* SpawnPoint::Draw() const {
  int totalRatio = 0;
  for (const auto& entry : SpawnList) totalRatio += entry ? entry->Ratio : 0;
  int left = Random::Int(0, totalRatio);
  const SpawnInfo* drawn = nullptr;
  for (const auto& entry : SpawnList) {
    if (!entry) continue;
    drawn = &*entry;
    // With ratios 3 and 5, a draw of 0 to 3 takes the first entry and 4 or more the second.
    if ((left -= entry->Ratio) < 1) break;
  }
  return drawn;
}

void SpawnPoint::Spawn() {
  SetEnabled(false);
  const SpawnInfo* info = mSpawned < TotalSpawn ? Draw() : nullptr;
  if (!info) return;
  mLoopTimeLeft = LoopTime;
  ++mSpawned;
  Spawn(*info, node.Position());
}

void SpawnPoint::Spawn(const SpawnInfo& info, const Vec3& bornPos) const {
  MonsterParam param;
  param.Guid = GameObjParam::GenerateGUID();
  param.MonsterId = info.unitExtrInfo.monsterGroup;
  param.ModelId = info.modelId;
  param.Position = bornPos;
  // The monster has to exist before the event, because the cave looks it up by its id and does not
  // count one it cannot find.
  GameMonsterManager::Instance().CreateObj(param);
  EventManager::TriggerEvent(CommonEvent::On_MonsterSpawn, static_cast<int>(param.Guid), info.PoolIndex, OwnerName);
}
