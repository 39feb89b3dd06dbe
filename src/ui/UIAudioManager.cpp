#include "ui/UIAudioManager.h"

#include "assets/AssetManager.h"
#include "framework/audio/AudioTool.h"
#include "framework/audio/CommonAudioManager.h"

static std::string Path(const std::string& clipName) { return "audio/" + clipName; }

bool UIAudioManager::IsAudioNeedCache(std::string_view clipName) {
  return clipName == "confirm" || clipName == "cancel" || clipName == "panel_switch";
}

void UIAudioManager::PlayUIAudio(const std::string& clipName, int channel, std::optional<Vec3> position) {
  if (!AudioTool::Instance().IsAudioEffectOpen()) return;
  if (!IsAudioNeedCache(clipName)) {
    CommonAudioManager::Instance().PlayAudio(Path(clipName), channel, 0, 0, position);
  } else if (const auto kept = clipCaches.find(clipName); kept != clipCaches.end()) {
    AudioManager::Instance().PlayClipDirect(channel, kept->second, false);
  } else {
    Run(LoadAndPlay(clipName, channel));
  }
}

void UIAudioManager::StopUIAudio(const std::string& clipName) {
  if (const auto kept = clipCaches.find(clipName); kept != clipCaches.end()) {
    AudioManager::Instance().Channel(CHANNEL_TYPE_UI).Stop(*kept->second);
  } else {
    AudioManager::Instance().Stop(CHANNEL_TYPE_UI, Path(clipName));
  }
}

Routine UIAudioManager::LoadAndPlay(std::string clipName, int channel) {
  auto& assets = AssetManager::Instance();
  const std::string path = Path(clipName);
  if (!assets.LoadAsset(path, 5)) co_return;
  co_await Until([&] { return assets.IsAssetLoaded(path) || !assets.WillLoadAsset(path); });
  const auto clip = assets.GetAsset<AudioClip>(path);
  if (!clip) co_return;
  clipCaches[clipName] = clip;
  AudioManager::Instance().PlayClipDirect(channel, clip, false);
}

template ClassInfo& ClassInfo::Of<UIAudioManager>();
