#include "story/plot/SceneModifications.h"

#include "common/Controls.h"
#include "framework/events/EventManager.h"
#include "render/cameras/CameraTools.h"
#include "render/scene_art/life/ArtSceneLight.h"
#include "scene/objects/GameMonsterManager.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePickManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/objects/GameTpManager.h"
#include "tables/TablePlot.h"

namespace {
template <class... Manager>
void SetVisible(bool visible) {
  ((visible ? Manager::Instance().Show() : Manager::Instance().Hide()), ...);
}

struct CutsceneStage {
  bool isOn = false;
  Handle<Node> hiddenCamera;
};

void SetSceneVisible(bool npcs, bool player, bool otherPlayers) {
  SetVisible<GameNpcManager, GameTpManager, GamePickManager, GameMonsterManager>(npcs);
  auto& players = GamePlayerManager::Instance();
  player ? players.ShowPlayer() : players.HidePlayer();
  otherPlayers ? players.ShowOtherPlayers() : players.HideOtherPlayers();
}
}

void SceneModifications::TakeSnapshot() {
  CommonMethod::ResetJoystick();
  bgmStateSnapshot = CommonAudioManager::Instance().SnapshotBgm();
}

void SceneModifications::Apply(const TablePlot& step) {
  SetSceneVisible(step.hideNpc != 1, step.hidePlayer != 1, step.hideOtherPlayers != 1);
  SetUiVisibility(step.hideUI != 1);
  SetBgmActive(step.disableBgm != 1);
}

void SceneModifications::SetUiVisibility(bool visible) {
  EventManager::TriggerEvent(visible ? CommonEvent::On_PlotShowTownPage : CommonEvent::On_PlotHideTownPage);
}

void SceneModifications::SetBgmActive(bool active) {
  if (std::exchange(hasPausedBgm, !active) == !active) return;
  auto& audio = CommonAudioManager::Instance();
  active ? audio.ResumeBgm() : audio.PauseBgm();
}

void SceneModifications::SetCutsceneOn(bool isOn) {
  auto& stage = The<CutsceneStage>();
  if (std::exchange(stage.isOn, isOn) == isOn) return;
  ArtSceneLight::SetAllActive(!isOn);
  Node* camera = CameraTools::Exists() ? CameraTools::Instance().GetCurrentCameraObj() : nullptr;
  if (isOn) stage.hiddenCamera = camera;
  if (camera && stage.hiddenCamera == camera) camera->SetActive(!isOn);  // one that was switched to meanwhile is on
}

void SceneModifications::RestoreTrack() const {
  if (bgmStateSnapshot) CommonAudioManager::Instance().RestoreBgm(*bgmStateSnapshot);
}

void SceneModifications::RestoreModifications() {
  SetCutsceneOn(false);
  SetSceneVisible(true, true, true);
  SetUiVisibility(true);
  SetBgmActive(true);
}
