#include "startup/stages/GameStageManager.h"

#include "startup/stages/StageCG.h"
#include "startup/stages/StageLogin.h"
#include "startup/stages/StageWorld.h"

void GameStageManager::InitStageManager() {
  StageManager::InitStageManager();
  AddStage<StageCG>(StageType::CG);
  AddStage<StageLogin>(StageType::Login);
  AddStage<StageWorld>(StageType::World);
}
