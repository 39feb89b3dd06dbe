#pragma once
#include "engine/sound/AudioListener.h"
#include "framework/audio/AudioChannel.h"
#include "framework/core/Singleton_Enjin.h"

// Turns names of sounds into sound: one record for each loaded sound, counted by who keeps it, and the channels that
// play them. The listener is on its node.
class AudioManager : public Singleton_Enjin<AudioManager> {
 public:
  using LoadCallback = Callback<void(const std::string& audioName, bool ok)>;

  void AllocChannel(int channelType, int maxCount);
  void FreeChannel(int channelType);
  AudioChannel& Channel(int channelType) const;  // throws for one that was never made
  const std::map<int, Handle<AudioChannel>>& Channels() const { return channels; }

  // Only what somebody has loaded.
  void Play(const std::string& audioName, int channelType, std::optional<Vec3> position = {}, SoundEnd onEnd = {});
  // Keeps the sound until `Unload`. A time-out of 0 or less waits for ever.
  void LoadAndPlay(const std::string& audioName, int channelType, float timeout, std::optional<Vec3> position = {},
                   SoundEnd onEnd = {});
  void PlayClipDirect(int channelType, std::shared_ptr<AudioClip> clip, bool loop, std::optional<Vec3> position = {},
                      SoundEnd onEnd = {});
  void Stop(int channelType, const std::string& audioName);
  void StopAll();

  bool Load(int channelType, const std::string& audioName);  // whether the channel is open
  void LoadAsync(const std::string& audioName, int channelType, LoadCallback loadCallback, float timeout);
  void Unload(const std::string& audioName);
  void UnloadAll();
  bool IsKept(const std::string& audioName) const { return Find(audioName); }
  bool IsAudioLoaded(const std::string& audioName) const;

  void SetListenerPosition(const Vec3& position) { node.SetPosition(position); }
  void Clear();  // stops all sounds and loads, and forgets what was loaded

 private:
  Needs<AudioListener> ears{this};

  enum class AudioLoadState { NONE, LOADING, SUCCESS };
  struct AudioAsset {
    std::shared_ptr<AudioClip> audioClip;
    int refCount = 0;
    AudioLoadState loadState = AudioLoadState::NONE;
  };
  enum class Loaded { No, Yes, BySomebodyElse };

  std::map<int, Handle<AudioChannel>> channels;
  std::unordered_map<std::string, AudioAsset> assets;

  const AudioAsset* Find(const std::string& audioName) const;
  AudioAsset* Find(const std::string& audioName) {
    return const_cast<AudioAsset*>(std::as_const(*this).Find(audioName));
  }
  bool StartLoading(const std::string& audioName, AudioAsset& asset);
  Routine WaitForSound(std::string audioName, float timeout, std::function<void(Loaded)> then);
};
extern template ClassInfo& ClassInfo::Of<AudioManager>();
