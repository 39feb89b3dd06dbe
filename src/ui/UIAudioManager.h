#pragma once
#include "framework/audio/AudioChannelDefine.h"
#include "framework/audio/AudioManager.h"

// The short sounds of buttons and pages, by name. The commonest stay in memory after their first use.
class UIAudioManager : public Singleton_Enjin<UIAudioManager> {
 public:
  void PlayUIAudio(const std::string& clipName, int channel = CHANNEL_TYPE_UI, std::optional<Vec3> position = {});
  void StopUIAudio(const std::string& clipName);
  static bool IsAudioNeedCache(std::string_view clipName);

 private:
  std::unordered_map<std::string, std::shared_ptr<AudioClip>> clipCaches;

  Routine LoadAndPlay(std::string clipName, int channel);
};
extern template ClassInfo& ClassInfo::Of<UIAudioManager>();
