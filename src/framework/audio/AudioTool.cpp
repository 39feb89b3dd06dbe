/*
 * Puts the player's two sound switches and the audio path prefix in front of AudioManager. The
 * four effect channels open and close together, while music has a switch of its own. Music goes
 * through LoadAndPlayBackgroundMusic, which splits off a prelude, and then PlayMusic, which loads
 * if need be and plays only if the name is still the wanted one. InitAudio has to come first,
 * since looking up a channel that was never made throws.
 */
#include "framework/audio/AudioTool.h"

#include "base/Text.h"
#include "framework/storage/DataSave.h"

namespace {
constexpr const char* backgroundKey = "AudioBackgound";
constexpr const char* effectKey = "AudioEffect";

std::string Path(std::string_view audioName) { return fmt::format("audio/{}", audioName); }
// A switch that was never stored reads as "1", so sound starts switched on.
bool Stored(const char* key) { return DataSave::Instance().GetValue(key, "1") == "1"; }
void Store(const char* key, bool on) { DataSave::Instance().SetValue(key, on ? "1" : "0"); }
}

void AudioTool::InitAudio() {
  if (std::exchange(isInit, true)) return;
  static constexpr std::pair<int, int> channels[] = {{CHANNEL_TYPE_BACKGROUND, 1},
                                                     {CHANNEL_TYPE_UI, 10},
                                                     {CHANNEL_TYPE_UI_2, 5},
                                                     {CHANNEL_TYPE_3D, 10},
                                                     {CHANNEL_TYPE_AUDIO_EFFECT, 20}};
  for (auto [type, soundsAtOnce] : channels) AudioManager::Instance().AllocChannel(type, soundsAtOnce);
  Channel(CHANNEL_TYPE_BACKGROUND).SetLoop(true);
  isAudioEffectOpen = Stored(effectKey);
  isBackgroundOpen = Stored(backgroundKey);
  OpenEffectChannels();
  Channel(CHANNEL_TYPE_BACKGROUND).SetIsOpen(isBackgroundOpen);
}

void AudioTool::OpenEffectChannels() {
  for (int type : {CHANNEL_TYPE_AUDIO_EFFECT, CHANNEL_TYPE_UI, CHANNEL_TYPE_UI_2, CHANNEL_TYPE_3D}) {
    Channel(type).SetIsOpen(isAudioEffectOpen);
  }
}

void AudioTool::SetIsBackgroundMusicOpen(bool value) {
  if (isBackgroundOpen != value) {
    isBackgroundOpen = value;
    Channel(CHANNEL_TYPE_BACKGROUND).SetIsOpen(value);
    // Passes a copy, because the callee assigns to this very member while its parameter is still
    // in use.
    if (value) LoadAndPlayBackgroundMusic(std::string(currentBackgroundAudioFullName));
  }
  Store(backgroundKey, value);
}

void AudioTool::SetIsAudioEffectOpen(bool value) {
  if (isAudioEffectOpen == value) return;
  isAudioEffectOpen = value;
  OpenEffectChannels();
  Store(effectKey, value);
}

void AudioTool::LoadAndPlayBackgroundMusic(const std::string& audioName, SoundEnd onEnd) {
  if (audioName.empty()) return;
  currentBackgroundAudioFullName = audioName;  // also for when the player switches music on
  if (!isBackgroundOpen) return;
  const auto parts = text::Split(audioName, ",", text::Empty::Drop);
  if (parts.size() < 2) return PlayMusic(audioName, std::move(onEnd));
  const std::string main(parts[1]);
  LoadAudioBackground(main);
  // For "a,b", b is loaded ahead while a plays. The channel loops, so when the length of a is over
  // this callback has to replace it: it asks for "b", which has a single part and goes straight to
  // PlayMusic.
  PlayMusic(std::string(parts[0]), [this, main] { LoadAndPlayBackgroundMusic(main); });
}

void AudioTool::PlayMusic(const std::string& audioName, SoundEnd onEnd) {
  // Set before the load starts, since the callback below compares against it.
  currentBackgroundAudio = audioName;
  auto& manager = AudioManager::Instance();
  manager.Channel(CHANNEL_TYPE_BACKGROUND).SetLoop(true);  // other sounds may have played there meanwhile
  const std::string path = Path(audioName);
  if (manager.IsAudioLoaded(path)) return manager.Play(path, CHANNEL_TYPE_BACKGROUND, {}, std::move(onEnd));
  // Has to be read before LoadAsync, which creates the record. A new sound goes from 0 to 1 and
  // stays there; a kept one goes from 1 to 2 and back to 1. Unloading only afterwards keeps the
  // count from touching 0, which would drop the record.
  const bool isKept = manager.IsKept(path);
  const auto playIfStillWanted = [this, audioName, onEnd = std::move(onEnd)](const std::string& loaded, bool ok) {
    // Other music may have been asked for during the load, or ClearAudio may have emptied the
    // name; the late sound then stays silent.
    if (ok && currentBackgroundAudio == audioName)
      AudioManager::Instance().Play(loaded, CHANNEL_TYPE_BACKGROUND, {}, onEnd);
  };
  manager.LoadAsync(path, CHANNEL_TYPE_BACKGROUND, playIfStillWanted, -1);
  if (isKept) manager.Unload(path);  // music is kept once, however often it is asked for
}

void AudioTool::Load(int channel, const std::string& audioName) {
  AudioManager::Instance().Load(channel, Path(audioName));
}

void AudioTool::LoadAudioBackground(const std::string& audioName, LoadCallback callback, float timeout) {
  AudioManager::Instance().LoadAsync(Path(audioName), CHANNEL_TYPE_BACKGROUND, std::move(callback), timeout);
}
void AudioTool::LoadAudioEffect(const std::string& audioName, LoadCallback callback, float timeout) {
  AudioManager::Instance().LoadAsync(Path(audioName), CHANNEL_TYPE_AUDIO_EFFECT, std::move(callback), timeout);
}
void AudioTool::LoadAudioUI(const std::string& audioName, LoadCallback callback, float timeout) {
  AudioManager::Instance().LoadAsync(Path(audioName), CHANNEL_TYPE_UI, std::move(callback), timeout);
}

void AudioTool::UnloadAudio(const std::string& audioName) {
  // Splits at the comma as the play path does, so the counts of prelude and main part both go
  // down; a plain name is a single part.
  for (auto part : text::Split(audioName, ",")) AudioManager::Instance().Unload(Path(part));
}

bool AudioTool::IsAudioLoaded(int channel, const std::string& audioName) const {
  return !Channel(channel).IsOpen() || AudioManager::Instance().IsAudioLoaded(Path(audioName));
}

void AudioTool::PlayAudioEffect(const std::string& audioName) {
  AudioManager::Instance().Play(Path(audioName), CHANNEL_TYPE_AUDIO_EFFECT);
}
void AudioTool::LoadAndPlayAudioEffect(const std::string& audioName, float timeout) {
  AudioManager::Instance().LoadAndPlay(Path(audioName), CHANNEL_TYPE_AUDIO_EFFECT, timeout);
}
void AudioTool::LoadAndPlayAudioUI(const std::string& audioName, float timeout) {
  AudioManager::Instance().LoadAndPlay(Path(audioName), CHANNEL_TYPE_UI, timeout);
}
void AudioTool::LoadAndPlayAudio3D(const std::string& audioName, float timeout, std::optional<Vec3> position) {
  AudioManager::Instance().LoadAndPlay(Path(audioName), CHANNEL_TYPE_3D, timeout, position);
}

void AudioTool::PlayUIClip(std::shared_ptr<AudioClip> clip) {
  // PlayClipDirect sets the looping of the channel even when the channel is closed, so the switch
  // is asked first.
  if (isAudioEffectOpen) AudioManager::Instance().PlayClipDirect(CHANNEL_TYPE_UI, std::move(clip), false);
}

void AudioTool::StopUIAudio() {
  Channel(CHANNEL_TYPE_UI).Stop();
  Channel(CHANNEL_TYPE_UI_2).Stop();
}

void AudioTool::ClearAudio() {
  StopBackgroundMusic();
  // With the name gone, a load that ends later no longer matches in PlayMusic.
  currentBackgroundAudio.clear();
  AudioManager::Instance().Clear();
}
