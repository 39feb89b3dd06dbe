/*
 * Holds the current scene and leads from one to the next. `TransferSceneWithBar` and
 * `RequestBack2PreScene` ask the server, while `EnterScene` makes the change: it ends the old
 * scene, gets the new one and starts its loading. An entry that comes during a load is parked
 * until `EnterWaitingScene` takes it up.
 */
#include "scene/SceneManager.h"

#include "common/Prompts.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/scene.h"
#include "queries/TableSceneBlo.h"
#include "scene/NetSceneReference.h"
#include "scene/objects/GameObjManager.h"
#include "scene/SceneFactory.h"
#include "startup/Events.h"
#include "startup/GameMain.h"
#include "tables/TableTextBlo.h"

const std::string& SceneManager::CurrentSceneName() {
  // The function returns a reference, so the empty name has to outlive the call.
  static const std::string none;
  const auto& scene = Instance().currentScene;
  return scene ? scene->SceneName : none;
}

msg::SceneMapTypeEnum SceneManager::CurrentSceneType() {
  const auto& scene = Instance().currentScene;
  return scene ? scene->SceneType : msg::SceneMapTypeEnum::MAP_INVAILD;
}

void SceneManager::RequestBack2PreScene(Callback<void()> forceHandler) {
  Instance().forceHandler = std::move(forceHandler);
  NetSceneReference::SendScenePreEnter();
}

void SceneManager::TransferSceneWithBar(TransferType type, int sceneId, int lineId, bool showLoading) {
  GameObj* host = GameObjManager::GetHostPlayer();
  if (!host || host->InState(ActionState_Transfer)) return;
  host->StopState(MoveState_AutoPath);
  Instance().showsLoading = showLoading;
  if (type == TransferType::Transfer_Line) return Tell(msg::CSTransferLine{.lineId = sceneId});
  Tell(msg::CSTransferScene{.sceneMapId = sceneId, .lineId = lineId});
}

void SceneManager::EnterScene(int sceneId, Any extra) {
  const TableSceneClient* row = TableSceneBlo::GetTableSceneClient(sceneId);
  if (!row) {
    Log::Error("there is no scene {}", sceneId);
    EventManager::TriggerEvent(CommonEvent::HideLoading);
    return CommonMethod::ShowNormalMessageBox(T("Tip"), T("sceneTransferException"), &GameMain::BackToLogin);
  }
  if (currentScene && currentScene->sceneState == SceneState_Loading) {
    // Just the latest wish is kept: if 5 and then 7 are asked for during a load, 7 is entered.
    waiting = {sceneId, std::move(extra)};
    return;
  }
  waiting.reset();
  // This must precede `GetScene`, which returns the same object for the same map type: destroyed
  // later, the new visit would end. The local copy keeps the scene alive while `Destroy` runs.
  if (const auto old = currentScene) old->Destroy();
  currentScene = nullptr;
  const auto scene = currentScene = SceneFactory::Instance().GetScene(*row, std::move(extra));
  scene->PreEnter();
  scene->BeginLoad();
}

bool SceneManager::EnterWaitingScene() {
  if (!waiting) return false;
  auto [sceneId, extra] = *std::exchange(waiting, {});
  // The scene is ended first, because `EnterScene` would park the request again while the state is
  // still `SceneState_Loading`.
  currentScene->Destroy();
  EnterScene(sceneId, std::move(extra));
  return true;
}

void SceneManager::LeaveWorld() {
  if (const auto old = currentScene) old->Destroy();
  currentScene = nullptr;
  waiting.reset();
  forceHandler = nullptr;
  showsLoading = false;
}
