#include "startup/stages/StageWorld.h"

#include "assets/preload/FormationPreLoader.h"
#include "features/social_zone/SocialZoneManager.h"
#include "render/cameras/CameraController.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/GameTimeManager.h"
#include "scene/SceneManager.h"
#include "scene/views/ViewItemTaskManager.h"

void StageWorld::OnEnter() {
  ViewItemTaskManager::Instance().Clear();
  if (auto* camera = CameraController::Instance()) camera->RestCamera();
  FormationPreLoader::Instance().RegistEvent();
  GameTimeManager::Instance().Register();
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
  GameTimeManager::Instance().UnRegister();
  AutoPathManager::Instance().Reset();
  FormationPreLoader::Instance().UnloadFormationCache();
  ViewItemTaskManager::Instance().Clear();
  SocialZoneManager::Instance().Reset();
}
