#include "features/auto_chess/AutoChessSceneLoadComponent.h"

#include "assets/AssetManager.h"
#include "assets/AssetPrefixes.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "framework/audio/AudioTool.h"
#include "queries/TableSceneBlo.h"

bool AutoChessSceneLoadComponent::IsNeedLoadScene() const {
  const auto& watched = AutoChessManager::Ins().cacheData.curPlayerData;
  return watched && watched->sceneClientId != sceneClientId;
}

void AutoChessSceneLoadComponent::LoadCurPlayerScene() {
  isSceneLoadComplete = !IsNeedLoadScene();
  if (isSceneLoadComplete) return;
  sceneClientId = AutoChessManager::Ins().cacheData.curPlayerData->sceneClientId;
  AssetManager::Instance().Run(Load(this, sceneClientId));
}

// Apart from the match, which may end meanwhile: half-way the load would leave neither the old map nor the new one.
Routine AutoChessSceneLoadComponent::Load(Handle<AutoChessSceneLoadComponent> self, int id) {
  const auto* row = TableSceneBlo::GetTableSceneClient(id);
  const auto isLoaded = std::make_shared<bool>();
  if (row) {
    const SceneCallback note = [isLoaded](const std::string&, bool succeeded) { *isLoaded = succeeded; };
    co_await AssetManager::Instance().LoadSceneAsync(AssetPrefixes::mapPrefix + std::string(row->sceneResName), false,
                                                     note);
  }
  if (!*isLoaded) Log::Error("the map {} of auto-chess cannot be loaded", id);
  if (!self || self->sceneClientId != id) co_return;  // another one is wanted by now
  self->hasFailed = !*isLoaded;
  self->isSceneLoadComplete = true;
}

void AutoChessSceneLoadComponent::PlayCurSceneAudio() {
  const auto* row = TableSceneBlo::GetTableSceneClient(sceneClientId);
  auto* renderer = FieldRootRenderer::Ins();
  AudioTool::Instance().StopBackgroundMusic();
  if (!row || row->bgSound.empty()) return;
  const std::string music(row->bgSound);
  AudioTool::Instance().LoadAndPlayBackgroundMusic(music);
  visit.Add([music, sounds = Handle(AudioManager::Instance())] {
    if (sounds) AudioTool::Instance().UnloadAudio(music);
  });
  if (renderer && renderer->SceneConfig()) renderer->SceneConfig()->backAudio = music;
}
