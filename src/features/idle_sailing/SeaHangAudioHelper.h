#pragma once
#include <map>

// Lowers the other sounds while something shall be heard alone. A second time replaces the first.
//   audio.MutexOtherAudioChannels({CHANNEL_TYPE_UI});
//   audio.RevertAudioChannels();
class SeaHangAudioHelper {
 public:
  void MutexOtherAudioChannels(std::initializer_list<int> exceptChannels);
  void RevertAudioChannels();

 private:
  std::map<int, float> effectVolumes;  // of the channels that are low now, as they were
};
