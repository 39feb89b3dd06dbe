/*
 * Builds the field of a match, and takes it down again so that the world gets its camera and
 * shadows back. EnterAutoChessField clears any earlier field, sets up the loader, handlers and
 * root node, then leaves the world's scene and starts the loading or reconnect state.
 * InitGameFieldUnit needs the renderer that CreateGameFieldRoot added. ClearManager and
 * ExistGameFieldToScene undo the work through ReleaseField.
 */
#include "assets/AssetManager.h"
#include "common/SettleWorld.h"
#include "data/player/PlayerData.h"
#include "engine/device/Screen.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/field/FieldRoot.h"
#include "features/auto_chess/states/ACShowFightState.h"
#include "features/auto_chess/UtilityHelper.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "framework/events/EventManager.h"
#include "render/cameras/CameraTools.h"
#include "scene/SceneManager.h"
#include "scene/world_ui/SceneUIManager.h"
#include "startup/Events.h"
#include "startup/GameMain.h"
#include "startup/loading/LoadingPanel.h"

void AutoChessManager::EnterAutoChessField(bool isReconnect) {
  Log::Info("<color=red> EnterAutoChessField </color>");
  // Without data for the player themselves nothing is touched, and the world stays as it is.
  if (!cacheData.SwitchFieldPlayer(Me().playerId)) return;
  // The running state is left while its field still exists; ReleaseField then destroys that field.
  SwitchState(AutoChessModeState::None);
  ReleaseField();
  sceneCmpt = std::make_unique<AutoChessSceneLoadComponent>();
  RegisterNetInField();
  CreateGameFieldRoot();
  world = CameraTools::HideCamera();
  SettleWorld(FightType::AutoChess);
  if (const auto scene = SceneManager::Instance().currentScene) scene->Destroy();
  SwitchState(isReconnect ? AutoChessModeState::ReconnectState : AutoChessModeState::ResLoadState);
}

void AutoChessManager::CreateGameFieldRoot() {
  GameMain* main = GameMain::Instance();
  Node& root = MakeNode("GameFieldRoot", main ? &main->node : nullptr);
  // With no GameMain as parent, the root has to outlive the change of scene by itself.
  if (!main) root.Survive();
  root.Add<FieldRootRenderer>().Init(*this);
  // Remembered before InitGameFieldUnit overwrites it. An earlier field is released before this
  // point, so the value is the world's and not the field's.
  mCachedShadowDistance = TheQuality().shadowDistance;
}

void AutoChessManager::InitGameFieldUnit() {
  auto* renderer = FieldRootRenderer::Ins();
  mIsInit = true;
  currentField = std::make_unique<FieldRoot>();
  currentField->InitGameField();
  currentField->GenerateFieldUnit();
  currentField->ConnectRenderer(renderer);
  TheQuality().shadowDistance = static_cast<float>(*renderer->SceneConfig()->shadowDistance);
}

void AutoChessManager::ClearManager() {
  // Ended first, so that no message reaches a field that is being taken apart.
  fieldHandlers.End();
  SwitchState(AutoChessModeState::None);
  ReleaseField();
  cacheData.ResetFieldData();
}

// The world gets back what the field took, however far the match had come.
void AutoChessManager::ReleaseField() {
  mIsInit = IsEnterSceneInit = EnterFightFlag = false;
  auto* renderer = FieldRootRenderer::Ins();
  // No renderer means no field to undo, and no remembered shadow distance to put back.
  if (!renderer) return;
  ACShowFightState::EndBattle();
  // Let go before the line below asks for the current camera, which the scene UI is to use from
  // here on.
  world = {};
  SceneUIManager::Instance().SetCamera(SceneUICameraType::ThreeD, CameraTools::Instance().GetCurrentCamera());
  // The field is released while the renderer it was connected to still exists.
  if (currentField) currentField->Release();
  renderer->Release();
  DestroyNow(&renderer->node);
  currentField = nullptr;
  sceneCmpt = nullptr;
  AssetManager::Instance().UnloadAsset(GameConst::SceneConfig);
  if (auto* loading = LoadingPanel::Instance()) loading->ClearCloudLoading();
  TheQuality().shadowDistance = mCachedShadowDistance;
}

void AutoChessManager::ExistGameFieldToScene() {
  constexpr float loadingSeconds = 3;
  ClearManager();
  // Comes after ClearManager, since what the field still holds would count as used.
  AssetManager::Instance().UnloadUnusedResources();
  EventManager::TriggerEvent(CommonEvent::ShowLoading, "", false, loadingSeconds);
  ClearScreen();
  SceneManager::RequestBack2PreScene();
}
