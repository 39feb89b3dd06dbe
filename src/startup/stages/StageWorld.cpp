#include "startup/stages/StageWorld.h"

#include "assets/preload/FormationPreLoader.h"
#include "features/social_zone/SocialZoneManager.h"
#include "framework/core/ClientStep.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/SceneManager.h"

void StageWorld::OnEnter() {
  ClientStep::Run(ClientStep::ClearViewItemTasks);
  ClientStep::Run(ClientStep::RestCamera);
  FormationPreLoader::Instance().RegistEvent();
  ClientStep::Run(ClientStep::RegisterGameTime);
  SocialZoneManager::Instance().Init();
}

void StageWorld::OnUpdate() {
  SceneManager::Instance().Update();
  SocialZoneManager::Instance().Update();
}
void StageWorld::OnLateUpdate() { SceneManager::Instance().LateUpdate(); }
void StageWorld::OnFixedUpdate() { SceneManager::Instance().FixedUpdate(); }

void StageWorld::OnLeave() {
  SceneManager::Instance().LeaveWorld();
  FormationPreLoader::Instance().UnRegistEvent();
  ClientStep::Run(ClientStep::UnRegisterGameTime);
  AutoPathManager::Instance().Reset();
  FormationPreLoader::Instance().UnloadFormationCache();
  ClientStep::Run(ClientStep::ClearViewItemTasks);
  SocialZoneManager::Instance().Reset();
}
