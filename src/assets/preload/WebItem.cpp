#include "assets/preload/WebItem.h"

#include "assets/AssetManager.h"
#include "framework/audio/AudioTool.h"

void WebItem::LoadAsset() {
  if (isKilled() || isHeld) return;
  isHeld = Take();
  if (!isHeld) Kill();
}

void WebItem::Handle() {
  nodeState.isLoaded = true;
  Guarded(argument.path, [this] { completed(*this); });
  nodeState.isHandled = true;
}

// One that still waits must neither load afterwards nor give back somebody else's reference.
void WebItem::OnRelease() {
  if (!nodeState.isLoaded) Kill();
  if (std::exchange(isHeld, false)) GiveBack();
}

bool WebItem::Take() { return AssetManager::Instance().LoadAsset(path(), 1); }
void WebItem::GiveBack() { AssetManager::Instance().UnloadAsset(path()); }
bool WebItem::isDone() const { return AssetManager::Instance().IsAssetLoaded(path()); }

bool WebAudioItem::Take() {
  AudioTool::Instance().LoadAudioEffect(path(), [answered = hasAnswered] { *answered = true; }, -1);
  return true;
}
void WebAudioItem::GiveBack() { AudioTool::Instance().UnloadAudio(path()); }

// A sound that is missing never counts as loaded, and would hold up all files behind it.
bool WebAudioItem::isDone() const { return *hasAnswered || AudioTool::Instance().IsAudioEffectLoaded(path()); }
