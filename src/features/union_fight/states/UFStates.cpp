/*
 * Takes a visit from the loading screen to its timed phases. The load state puts up the loading
 * screen, makes sure of the root and the camera, and starts LoadScene, which ends in OnSceneLoaded
 * or GiveUp; both take the loading screen away. The ready and fight states only copy the end time
 * that the server sent.
 */
#include "features/union_fight/states/UFStates.h"

#include "assets/AssetManager.h"
#include "assets/AssetPrefixes.h"
#include "features/union_fight/cameras/UFWarCloudCamController.h"
#include "features/union_fight/managers/PlaceCopy.h"
#include "features/union_fight/managers/UnionFightManager.h"
#include "features/union_fight/UFMiniMap.h"
#include "framework/audio/AudioTool.h"
#include "framework/events/EventManager.h"
#include "protocol/union_sea_fight.h"
#include "queries/TableSceneBlo.h"
#include "startup/Events.h"
#include "startup/GameMain.h"
#include "ui/pages/PageManager.h"

void UFResLoadState::Enter() {
  constexpr float loadingSeconds = 3;
  // The state object may be entered again, so the result of an earlier load must not remain.
  isSceneLoadComplete = false;
  EventManager::TriggerEvent(CommonEvent::ShowLoading, "", false, loadingSeconds);
  InitUnionFightRoot();
  Fight().Run(LoadScene());
}

// The root stays from the first visit on, and is empty between two.
void UFResLoadState::InitUnionFightRoot() {
  if (!UnionFightManager::Instance()) {
    Node* made = PlaceCopy(UnionFightManager::Path, Find("/GameMain"));
    if (made) made->SetName(UnionFightManager::NodeName);
  }
  // Asked for again, because the copy above may have failed or just brought the instance into
  // being.
  auto* root = UnionFightManager::Instance();
  if (!root || UFWarCloudCamController::Instance()) return;
  if (Node* made = PlaceCopy(UFWarCloudCamController::Path, &root->node)) {
    made->SetName(UFWarCloudCamController::NodeName);
  }
}

// The load itself runs apart from the visit: half-way it would leave neither the old map nor the new one.
Routine UFResLoadState::LoadScene() {
  const auto* row = TableSceneBlo::GetTableSceneClient(Fight().MapId);
  if (!row) co_return GiveUp();
  // Shared with the callback, which can outlive this routine because the load runs apart from it.
  // It starts as false, so a load that never reports counts as failed.
  const auto isLoaded = std::make_shared<bool>();
  const SceneCallback note = [isLoaded](const std::string&, bool succeeded) { *isLoaded = succeeded; };
  const std::string path = AssetPrefixes::mapPrefix + std::string(row->sceneResName);
  co_await CoroutineManager::Instance().Run(AssetManager::Instance().LoadSceneAsync(path, false, note));
  co_await Seconds(0.3f);
  if (!*isLoaded) co_return GiveUp();
  // Set before OnSceneLoaded, so that whatever it calls already finds the scene complete.
  isSceneLoadComplete = true;
  OnSceneLoaded(*row);
}

void UFResLoadState::OnSceneLoaded(const TableSceneClient& row) {
  auto& audio = AudioTool::Instance();
  audio.StopBackgroundMusic();
  if (const std::string music(row.bgSound); !music.empty()) {
    audio.LoadAndPlayBackgroundMusic(music);
    // Unloads the music when the visit ends. The name is captured by copy for that later moment,
    // and the handle guards against an audio manager that is gone by then.
    Fight().Visit().Add([music, sounds = Handle(AudioManager::Instance())] {
      if (sounds) AudioTool::Instance().UnloadAudio(music);
    });
  }
  Fight().SwitchUFState();
  Fight().SetUnionFightCamera();
  UFMiniMap::Begin(Fight());
  PageManager::Instance().OpenPage("UFRunMapPage", {}, PageLayer::UI_Scene);
  EventManager::TriggerEvent(CommonEvent::HideLoading);
}

// Without its map the player goes back to where they came from.
void UFResLoadState::GiveUp() {
  Log::Error("the map {} of the sea fight cannot be loaded", Fight().MapId);
  EventManager::TriggerEvent(CommonEvent::HideLoading);
  Fight().SendQuitUnionFight();
}

void UFReadyState::Enter() {
  const auto& phase = Fight().UsfClientStateInfo;
  // If the server sent no details for this phase, the former end time stays.
  if (phase->prepareInfo) Fight().EndTime = phase->prepareInfo->endTime;
}

void UFFightState::Enter() {
  const auto& phase = Fight().UsfClientStateInfo;
  if (phase->runningInfo) Fight().EndTime = phase->runningInfo->endTime;
}
