/*
 * Turns down the audio channels not excepted to a configured volume and remembers their earlier
 * volumes by type until they are restored.
 */
#include "features/idle_sailing/SeaHangAudioHelper.h"

#include <algorithm>

#include "framework/audio/AudioManager.h"
#include "tables/TableConfig.h"

void SeaHangAudioHelper::MutexOtherAudioChannels(std::initializer_list<int> exceptChannels) {
  // Otherwise a second call would remember the lowered volumes as the original ones.
  RevertAudioChannels();
  for (const auto& [type, channel] : AudioManager::Instance().Channels()) {
    if (std::ranges::count(exceptChannels, type) > 0) continue;
    effectVolumes[type] = channel->Volume();
    channel->SetVolume(TableConfig::kraPlaceLowestVolume);
  }
}

void SeaHangAudioHelper::RevertAudioChannels() {
  const auto& channels = AudioManager::Instance().Channels();
  // Emptying the map makes a repeated call do nothing.
  for (const auto& [type, volume] : std::exchange(effectVolumes, {})) {
    if (const auto channel = channels.find(type); channel != channels.end()) channel->second->SetVolume(volume);
  }
}
