#pragma once
#include "engine/nodes/Component.h"
#include "scene/level/ObjectData.h"

struct SpawnInfo {
  int PoolIndex = 0, Ratio = 0, modelId = 0;
  std::string StartAction;
  SceneUnitAI unitAI = SceneUnitAI::FixStand;
  MonsterAIInfo unitExtrInfo;
};

// Brings forth one monster each time that it is enabled.
class SpawnPoint : public Component {
 public:
  float Delay = 0, LoopTime = 1;
  int TotalSpawn = 1;
  std::string OwnerName;                            // the `triggerName` of its cave
  std::vector<std::optional<SpawnInfo>> SpawnList;  // an empty slot spawns nothing

  void SpawnStated();
  void SpawnPaused() { SetEnabled(false); }
  void SpawnResumed() { SetEnabled(true); }
  void SpawnReset();
  int SpawnFinish() { return TotalSpawn - std::exchange(mSpawned, TotalSpawn); }  // how many it skips
  void Spawn();
  void Spawn(const SpawnInfo& info, const Vec3& bornPos) const;
  const SpawnInfo* FirstEntry() const;

  void OnCreate() override { SetEnabled(false); }
  void OnFrame() override;

 private:
  const SpawnInfo* Draw() const;

  float mLifeTime = 0, mLoopTimeLeft = 0;
  int mSpawned = 0;
};
