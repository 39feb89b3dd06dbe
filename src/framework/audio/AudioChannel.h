#pragma once
#include "engine/sound/AudioSource.h"

using SoundEnd = Callback<void()>;

// One kind of sounds: its own player, switch, volume and limit of sounds at once.
class AudioChannel : public Component {
 public:
  void Initialize(int channelId, int maxPlaying);

  int ChannelType() const { return channelId; }
  int MaxPlaying() const { return maxPlaying; }
  int CurPlayingCount() const { return static_cast<int>(endLines.size()); }
  float Volume() const { return audioPlayer->Volume(); }
  void SetVolume(float volume) { audioPlayer->SetVolume(std::clamp(volume, 0.f, 1.f)); }
  void SetLoop(bool isLoop) { audioPlayer->SetLoop(isLoop); }

  bool IsOpen() const { return isOpen; }
  void SetIsOpen(bool value);  // closing stops it

  // Dropped without a word, and without `onEnd`, while the channel is closed or full. A channel that loops plays one
  // sound at a time, and tells once when that was heard through.
  void Play(std::shared_ptr<AudioClip> clip, std::optional<Vec3> position = {}, SoundEnd onEnd = {});
  bool IsPlaying() const { return audioPlayer->IsPlaying(); }
  void Pause(bool pause);
  void Stop();
  void Stop(const AudioClip& clip);  // only if that is what the player holds

 private:
  Needs<AudioSource> audioPlayer{this};
  int channelId = 0, maxPlaying = 1;
  bool isOpen = true;
  std::vector<double> endLines;  // when the sounds at once end, the earliest first
  int pendingEnd = 0;            // the timer of a looping sound

  bool CanPlayAudio(float length);
  int CallAfter(float seconds, SoundEnd call);
  void CancelPendingEnd();
};
