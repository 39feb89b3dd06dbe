#pragma once
#include "engine/templates/Ui.h"
#include "scene/level/ObjectData.h"

struct SpawnInfo {
  int PoolIndex = 0, Ratio = 0, modelId = 0;
  std::string StartAction;
  SceneUnitAI unitAI = SceneUnitAI::FixStand;
  MonsterAIInfo unitExtrInfo;
};

// Brings forth monsters, one at a time.
class SpawnPoint : public Component {
 public:
  float Delay = 0, LoopTime = 1;
  int TotalSpawn = 1;
  std::vector<std::optional<SpawnInfo>> SpawnList;  // an empty slot spawns nothing
};

// Decides when its spawn points may spawn, and keeps its doors shut until all their monsters are dead.
class MonsterCave : public Component {
 public:
  Setting<EMonsterFlushMode> monsterFlushMode{this, "monsterFlushMode", EMonsterFlushMode::FlushOneByOne};
  Setting<bool> isFlushOnLoad{this, "isFlushOnLoad", true}, monsterAIEnable{this, "monsterAIEnable"};
  Setting<int> waveCount{this, "waveCount"}, waveCheck{this, "waveCheck"};
  std::string triggerName;
  std::vector<Handle<Node>> mDoors;

  void SetFlushConfig(int count, int check);
  void SetMonstersActive(bool active) { monsterAIEnable = active; }
  void InitSpawnPoint();
};
