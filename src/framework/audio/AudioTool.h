#pragma once
#include "framework/audio/AudioChannelDefine.h"
#include "framework/audio/AudioManager.h"
#include "framework/core/Singleton_Plano.h"

// Sound for the game's scenes and pages, by name, with the player's two switches for it.
class AudioTool : public Singleton_Plano<AudioTool> {
 public:
  void InitAudio();  // once, at the start

  bool IsBackgroundMusicOpen() const { return isBackgroundOpen; }
  void SetIsBackgroundMusicOpen(bool value);  // on again, the music starts again
  bool IsAudioEffectOpen() const { return isAudioEffectOpen; }
  void SetIsAudioEffectOpen(bool value);

  // "prelude,main" plays the first once and then the second for ever.
  void LoadAndPlayBackgroundMusic(const std::string& audioName, SoundEnd onEnd = {});
  void StopBackgroundMusic() { Channel(CHANNEL_TYPE_BACKGROUND).Stop(); }
  void PauseBackgroundMusic(bool paused) { Channel(CHANNEL_TYPE_BACKGROUND).Pause(paused); }
  bool IsPlayingBackgroundMusic() const { return Channel(CHANNEL_TYPE_BACKGROUND).IsPlaying(); }
  const std::string& GetCurrentBackgroundAudio() const { return currentBackgroundAudio; }
  const std::string& GetCurrentBackgroundAudioFullName() const { return currentBackgroundAudioFullName; }

  void LoadAudioBackground(const std::string& audioName) { Load(CHANNEL_TYPE_BACKGROUND, audioName); }
  void LoadAudioEffect(const std::string& audioName) { Load(CHANNEL_TYPE_AUDIO_EFFECT, audioName); }
  void LoadAudioUI(const std::string& audioName) { Load(CHANNEL_TYPE_UI, audioName); }
  using LoadCallback = AudioManager::LoadCallback;
  void LoadAudioBackground(const std::string& audioName, LoadCallback callback, float timeout);
  void LoadAudioEffect(const std::string& audioName, LoadCallback callback, float timeout);
  void LoadAudioUI(const std::string& audioName, LoadCallback callback, float timeout);
  void UnloadAudio(const std::string& audioName);  // of a prelude, both parts

  // True on a closed channel too: nothing will play there, so nothing needs to be waited for.
  bool IsAudioLoaded(int channel, const std::string& audioName) const;
  bool IsAudioBackgroundLoaded(const std::string& name) const { return IsAudioLoaded(CHANNEL_TYPE_BACKGROUND, name); }
  bool IsAudioUILoaded(const std::string& name) const { return IsAudioLoaded(CHANNEL_TYPE_UI, name); }
  bool IsAudioEffectLoaded(const std::string& name) const { return IsAudioLoaded(CHANNEL_TYPE_AUDIO_EFFECT, name); }

  void PlayAudioEffect(const std::string& audioName);  // if it is loaded
  void LoadAndPlayAudioEffect(const std::string& audioName, float timeout = -1);
  void LoadAndPlayAudioUI(const std::string& audioName, float timeout = -1);
  void LoadAndPlayAudio3D(const std::string& audioName, float timeout, std::optional<Vec3> position);
  void PlayUIClip(std::shared_ptr<AudioClip> clip);

  void PauseEffectMusic(bool paused) { Channel(CHANNEL_TYPE_AUDIO_EFFECT).SetVolume(paused ? 0 : 1); }
  void StopEffectMusic() { Channel(CHANNEL_TYPE_AUDIO_EFFECT).Stop(); }
  void StopUIAudio();
  void SetAudioValue(AudioChannelDefine channel, float value) { Channel(channel).SetVolume(value); }
  void ClearAudio();

 private:
  bool isInit = false, isAudioEffectOpen = true, isBackgroundOpen = true;
  std::string currentBackgroundAudio;          // what plays: of a prelude, its own name
  std::string currentBackgroundAudioFullName;  // as it was asked for

  static AudioChannel& Channel(int type) { return AudioManager::Instance().Channel(type); }
  static void Load(int channel, const std::string& audioName);
  void OpenEffectChannels();
  void PlayMusic(const std::string& audioName, SoundEnd onEnd);
};
