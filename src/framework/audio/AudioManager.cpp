/*
 * Loads sounds by name, counts who keeps them and hands their clips to numbered channels. Each
 * name has one record in assets, which stands for one load at the asset manager however high its
 * refCount is. Loads that report back run as WaitForSound routines, which poll once a frame, fill
 * in the clip and call a continuation. A channel must be allocated before it is used, and calls
 * that raise a count need an Unload to match.
 */
#include "framework/audio/AudioManager.h"

#include "assets/AssetManager.h"
#include "base/Clock.h"
#include "common/Sounds.h"

void AudioManager::AllocChannel(int channelType, int maxCount) {
  if (channels.contains(channelType)) return;
  auto& channel = MakeNode(fmt::format("channel :{}", channelType), &node).Add<AudioChannel>();
  channel.Initialize(channelType, maxCount);
  channels[channelType] = channel;
}

void AudioManager::FreeChannel(int channelType) {
  const auto found = channels.find(channelType);
  if (found == channels.end()) return;
  Destroy(&found->second->node);
  channels.erase(found);
}

AudioChannel& AudioManager::Channel(int channelType) const {
  const auto found = channels.find(channelType);
  if (found == channels.end()) throw KeyNotFound(fmt::format("there is no sound channel {}", channelType));
  return *found->second;
}

const AudioManager::AudioAsset* AudioManager::Find(const std::string& audioName) const {
  const auto found = assets.find(audioName);
  return found == assets.end() ? nullptr : &found->second;
}

bool AudioManager::IsAudioLoaded(const std::string& audioName) const {
  const AudioAsset* asset = Find(audioName);
  return asset && asset->audioClip;
}

void AudioManager::Play(const std::string& audioName, int channelType, std::optional<Vec3> position, SoundEnd onEnd) {
  AudioChannel& channel = Channel(channelType);
  const AudioAsset* asset = Find(audioName);
  if (!asset || !channel.IsOpen() || !CommonMethod::IsAudioCopyRightEnable(audioName)) return;
  if (asset->audioClip) {
    channel.Play(asset->audioClip, position, std::move(onEnd));
  } else if (asset->loadState == AudioLoadState::NONE) {
    // A record can exist with no clip and no load under way, as Load on a closed channel leaves
    // it. It is loaded now with a time-out of two seconds, and LoadAndPlay adds one to its count.
    LoadAndPlay(audioName, channelType, 2, position, std::move(onEnd));
  }
}

void AudioManager::LoadAndPlay(const std::string& audioName, int channelType, float timeout,
                               std::optional<Vec3> position, SoundEnd onEnd) {
  AudioChannel& channel = Channel(channelType);
  if (!CommonMethod::IsAudioCopyRightEnable(audioName)) return;
  AudioAsset& asset = assets[audioName];
  // Counted before the switch is looked at, so a call on a closed channel needs its Unload too.
  ++asset.refCount;
  if (asset.loadState == AudioLoadState::NONE && !channel.IsOpen()) return;
  Run(WaitForSound(audioName, timeout, [=, this](Loaded loaded) {
    // Of several routines waiting for one sound, only the one that takes the clip over gets Yes
    // and plays it; the rest get BySomebodyElse and stay silent, so the requests don't sound on
    // top of each other.
    if (loaded == Loaded::Yes) Channel(channelType).Play(Find(audioName)->audioClip, position, onEnd);
  }));
}

void AudioManager::PlayClipDirect(int channelType, std::shared_ptr<AudioClip> clip, bool loop,
                                  std::optional<Vec3> position, SoundEnd onEnd) {
  AudioChannel& channel = Channel(channelType);
  channel.SetLoop(loop);
  channel.Play(std::move(clip), position, std::move(onEnd));
}

void AudioManager::LoadAsync(const std::string& audioName, int channelType, LoadCallback loadCallback, float timeout) {
  AudioAsset& asset = assets[audioName];
  ++asset.refCount;
  if (!Channel(channelType).IsOpen()) return loadCallback(audioName, false);
  // Here a clip that another routine took over counts as success too.
  Run(WaitForSound(audioName, timeout, [=](Loaded loaded) { loadCallback(audioName, loaded != Loaded::No); }));
}

bool AudioManager::Load(int channelType, const std::string& audioName) {
  const bool isOpen = Channel(channelType).IsOpen();
  const bool isNew = !Find(audioName);
  AudioAsset& asset = assets[audioName];
  ++asset.refCount;
  // Only a new record starts a load; for a known one just the count goes up.
  return isOpen && (!isNew || StartLoading(audioName, asset));
}

bool AudioManager::StartLoading(const std::string& audioName, AudioAsset& asset) {
  const bool accepted = AssetManager::Instance().LoadAsset(audioName, 5);
  asset.loadState = accepted ? AudioLoadState::LOADING : AudioLoadState::NONE;
  return accepted;
}

// The record is looked up afresh in each frame: it may go at any time. Who finds nothing under way starts the load,
// and gives it up when its time is over; the others then see that nothing is under way any more.
Routine AudioManager::WaitForSound(std::string audioName, float timeout, std::function<void(Loaded)> then) {
  const double start = TheClock().unscaledTime;
  AudioAsset* asset = Find(audioName);
  if (asset->audioClip) co_return then(Loaded::Yes);
  // Must be read before StartLoading sets the state to LOADING, after which a starter and a mere
  // waiter look alike.
  const bool isStarter = asset->loadState == AudioLoadState::NONE;
  if (isStarter && !StartLoading(audioName, *asset)) co_return then(Loaded::No);

  auto& manager = AssetManager::Instance();
  while (true) {
    asset = Find(audioName);
    if (!asset || asset->loadState == AudioLoadState::NONE) co_return then(Loaded::No);
    if (asset->audioClip) co_return then(Loaded::BySomebodyElse);
    if (manager.IsAssetLoaded(audioName)) {
      asset->audioClip = manager.GetAsset<AudioClip>(audioName);
      asset->loadState = AudioLoadState::SUCCESS;
      co_return then(asset->audioClip ? Loaded::Yes : Loaded::No);
    }
    // With a start at 10 and a time-out of 2, the first frame past 12 gives up. A waiter that did
    // not start the load leaves it running for the others.
    if (timeout > 0 && TheClock().unscaledTime - start > timeout) {
      if (isStarter) {
        asset->loadState = AudioLoadState::NONE;
        manager.UnloadAsset(audioName, 1);
      }
      co_return then(Loaded::No);
    }
    co_await NextFrame();
  }
}

void AudioManager::Unload(const std::string& audioName) {
  AudioAsset* asset = Find(audioName);
  if (!asset || --asset->refCount > 0) return;
  // Reached when the last keeper lets go. In state NONE there is no load to give back, so only the
  // record is dropped.
  if (asset->loadState != AudioLoadState::NONE) AssetManager::Instance().UnloadAsset(audioName, 1);
  assets.erase(audioName);
}

void AudioManager::UnloadAll() {
  // The map is emptied first; a routine still waiting then finds no record and reports No.
  for (const auto& [audioName, asset] : std::exchange(assets, {})) {
    if (asset.loadState != AudioLoadState::NONE) AssetManager::Instance().UnloadAsset(audioName, 1);
  }
}

void AudioManager::Stop(int channelType, const std::string& audioName) {
  AudioChannel& channel = Channel(channelType);
  if (IsAudioLoaded(audioName)) channel.Stop(*Find(audioName)->audioClip);
}

void AudioManager::StopAll() {
  for (const auto& [type, channel] : channels) channel->Stop();
}

void AudioManager::Clear() {
  StopAll();
  // The qualified name is needed: the StopAll of this class, which only stops channels, hides the
  // one of Component.
  Component::StopAll();
  UnloadAll();
}

template ClassInfo& ClassInfo::Of<AudioManager>();
