/*
 * Plays one sound, or a random choice from a list, once the delay after enabling has passed.
 * Random sounds either repeat, each choice after the time given for the last, or play once. `Play`
 * is also registered by name, and starts `clipName` without any delay.
 */
#include "render/scene_art/props/ArtPlayUIAudio.h"

#include "base/Random.h"
#include "ui/UIAudioManager.h"

static Class<ArtPlayUIAudio> playUiAudioEntry{"ArtPlayUIAudio", {{"Play", &ArtPlayUIAudio::Play}}};

void ArtPlayUIAudio::OnEnable() {
  _time = TheClock().time;
  // This type plays again each time it is enabled; the other keeps the flag and does not.
  if (playType == ArtPlayUIAudioType::OnEnable) _played = false;
}

void ArtPlayUIAudio::OnFrame() {
  if (TheClock().time - _time <= delay) return;
  if (IsRandom() && randomAudioIsLoop) {
    // Both times begin at 0, so the first choice plays at once. Each choice resets the count; one
    // with time 3 is followed by another after about 3 s.
    if (targetClipTime <= clipTimePer) PlayNextChoice();
    clipTimePer += TheClock().delta;
  } else if (!std::exchange(_played, true)) {
    if (IsRandom()) {
      PlayNextChoice();
    } else {
      Play();
    }
  }
}

void ArtPlayUIAudio::OnDisable() {
  if (!Loop) return;
  const auto& channels = AudioManager::Instance().Channels();
  // Stops the whole channel, whatever sound is on it.
  if (const auto own = channels.find(std::to_underlying(*ChannelType)); own != channels.end()) own->second->Stop();
}

void ArtPlayUIAudio::UpdateCheckRandonClip() {
  if (!IsRandom()) return;
  const int choice = Random::Int(0, static_cast<int>(randomClipNames->size()));
  // One index serves both lists, which `IsRandom` has found to be equally long.
  targetClipName = (*randomClipNames)[choice];
  targetClipTime = (*randomClipTimes)[choice];
  clipTimePer = 0;
}

void ArtPlayUIAudio::PlayNextChoice() {
  UpdateCheckRandonClip();
  PlayRandom(targetClipName);
}

void ArtPlayUIAudio::PlayRandom(const std::string& clip) {
  const int channel = std::to_underlying(*ChannelType);
  // Only a 3D sound is given a place, the node's at this moment.
  const auto position = is3D ? std::optional(node.Position()) : std::nullopt;
  if (resType == ArtPlayUIAudioResType::Resource)
    return UIAudioManager::Instance().PlayUIAudio(clip, channel, position);
  AudioManager::Instance().LoadAndPlay("audio/" + clip, channel, -1, position);
}
