/*
 * Registers the cave component under its name and stores its wave settings.
 */
#include "scene/level/MonsterCave.h"

#include "engine/templates/Class.h"

static Class<MonsterCave> monsterCaveEntry{"MonsterCave"};

void MonsterCave::SetFlushConfig(int count, int check) {
  waveCount = count;
  waveCheck = check;
}

void MonsterCave::InitSpawnPoint() { NOT_BUILT("the waves of a cave"); }
