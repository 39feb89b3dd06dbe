#include "engine/sound/AudioSource.h"

#include "base/Clock.h"
#include "engine/sound/AudioListener.h"
#include "engine/templates/Class.h"

static Class<AudioSource> audioSourceEntry{"AudioSource"};

namespace {
struct Gains {
  float left, right;
};

Gains HeardFrom(const Vec3& position) {
  const AudioListener* listener = AudioListener::Active();
  if (!listener) return {1, 1};
  const Vec3 way = position - listener->node.Position();
  const float distance = Length(way);
  if (distance < 1) return {1, 1};
  const float side = Dot(way / distance, listener->node.Right());  // -1 all left, 1 all right
  return {std::min(1.f, 1 - side) / distance, std::min(1.f, 1 + side) / distance};
}
}

void AudioSource::SetClip(std::shared_ptr<AudioClip> value) {
  if (value == *clip) return;
  Stop();
  clip = std::move(value);
}

void AudioSource::SetLoop(bool value) {
  Settle();
  loop = value;
  TellVoices();
}

void AudioSource::SetVolume(float value) {
  volume = std::clamp(value, 0.f, 1.f);
  TellVoices();
}

void AudioSource::SetPitch(float value) {
  Settle();
  pitch = std::clamp(value, 0.f, 3.f);
  TellVoices();
}

void AudioSource::Play() {
  std::erase_if(playing, [](const Playing& sound) {
    if (sound.isMain && sound.voice) sound.voice->stopped = true;
    return sound.isMain;
  });
  Start(clip, 1, true);
}

void AudioSource::PlayOnce(std::shared_ptr<AudioClip> sound, float loudness) {
  Start(std::move(sound), std::max(0.f, loudness), false);
}

void AudioSource::Start(std::shared_ptr<AudioClip> sound, float loudness, bool isMain) {
  if (!sound || !IsActive()) return;
  if (paused) Resume();
  std::erase_if(playing, [this](const Playing& old) { return Ended(old); });
  const std::optional<Vec3> position = inWorld ? std::optional(node.Position()) : std::nullopt;
  TheSounds().Started({sound->name, *volume * loudness, isMain && loop, position});
  std::shared_ptr<Voice> voice;
  if (TheSounds().IsHeard()) voice = std::make_shared<Voice>(sound);
  playing.push_back({std::move(sound), loudness, isMain, 0, TheClock().unscaledTime, voice});
  TellVoices();
  if (voice) TheSounds().mixer.Add(voice);
}

void AudioSource::Stop() {
  for (const Playing& sound : playing) {
    if (sound.voice) sound.voice->stopped = true;
  }
  playing.clear();
  paused = false;
}

void AudioSource::Pause() {
  Settle();
  paused = true;
  TellVoices();
}

void AudioSource::Resume() {
  Settle();
  paused = false;
  TellVoices();
}

bool AudioSource::IsPlaying() const {
  return !paused && std::ranges::any_of(playing, [this](const Playing& sound) { return !Ended(sound); });
}

float AudioSource::Time() const {
  const auto main = std::ranges::find(playing, true, &Playing::isMain);
  return main == playing.end() || Ended(*main) ? 0 : static_cast<float>(PlaceOf(*main));
}

double AudioSource::PlaceOf(const Playing& sound) const {
  const double place = sound.place + (paused ? 0 : (TheClock().unscaledTime - sound.since) * pitch);
  const double length = sound.clip->Length();
  return sound.isMain && loop && length > 0 ? std::fmod(place, length) : place;
}

bool AudioSource::Ended(const Playing& sound) const {
  constexpr double rounding = 1e-6;  // of frames that add up to the length
  return !(sound.isMain && loop) && PlaceOf(sound) >= sound.clip->Length() - rounding;
}

void AudioSource::Settle() {
  for (Playing& sound : playing) {
    sound.place = PlaceOf(sound);
    sound.since = TheClock().unscaledTime;
  }
}

void AudioSource::TellVoices() {
  if (!TheSounds().IsHeard()) return;
  const Gains gains = inWorld ? HeardFrom(node.Position()) : Gains{1, 1};
  for (const Playing& sound : playing) {
    if (!sound.voice) continue;
    sound.voice->left = *volume * sound.loudness * gains.left;
    sound.voice->right = *volume * sound.loudness * gains.right;
    sound.voice->speed = *pitch;
    sound.voice->loop = sound.isMain && loop;
    sound.voice->paused = paused;
  }
}

void AudioSource::OnEnable() {
  if (playOnCreate) Play();
}

void AudioSource::OnLateFrame() {
  if (inWorld && !playing.empty()) TellVoices();
}

void PlayAt(std::shared_ptr<AudioClip> clip, const Vec3& position, float volume) {
  if (!clip) return;
  Node& node = MakeNode("Sound");
  node.SetPosition(position);
  auto& source = node.Add<AudioSource>();
  source.SetInWorld(true);
  source.SetVolume(volume);
  const float length = clip->Length();
  source.PlayOnce(std::move(clip));
  DestroyAfter(&node, length);
}

template ClassInfo& ClassInfo::Of<AudioSource>();
