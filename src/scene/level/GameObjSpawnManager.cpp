/*
 * Turns the queued records into objects; records queued meanwhile wait for the next call.
 */
#include "scene/level/GameObjSpawnManager.h"

#include "scene/level/MainSceneDataManager.h"

void GameObjSpawnManager::Update() {
  for (const auto& record : std::exchange(waiting, {})) MainSceneDataManager::Instance().CreateObject(record);
}
