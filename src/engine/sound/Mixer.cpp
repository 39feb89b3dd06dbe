#include "engine/sound/Mixer.h"

namespace {
struct Stereo {
  float left, right;
};

Stereo FrameAt(const AudioClip& clip, int64_t frame) {
  const int16_t* samples = &clip.samples[static_cast<size_t>(frame) * clip.channels];
  constexpr float scale = 1 / 32768.f;
  return {samples[0] * scale, samples[clip.channels > 1 ? 1 : 0] * scale};
}

// Answers whether the voice goes on afterwards.
bool Add(Voice& voice, std::span<float> stereo, int rate) {
  if (voice.stopped) return false;
  if (voice.paused) return true;
  const AudioClip& clip = *voice.clip;
  const int64_t frames = clip.Frames();
  const double step = static_cast<double>(voice.speed) * clip.rate / rate;
  const bool loop = voice.loop;
  const float count = static_cast<float>(stereo.size() / 2);
  const float leftStep = (voice.left - voice.heardLeft) / count, rightStep = (voice.right - voice.heardRight) / count;
  for (size_t i = 0; i + 1 < stereo.size(); i += 2) {
    if (voice.place >= static_cast<double>(frames)) {
      if (!loop || frames == 0) return false;
      voice.place = std::fmod(voice.place, static_cast<double>(frames));
    }
    const auto frame = static_cast<int64_t>(voice.place);
    const float part = static_cast<float>(voice.place - static_cast<double>(frame));
    const Stereo here = FrameAt(clip, frame);
    const Stereo next = FrameAt(clip, frame + 1 < frames ? frame + 1 : (loop ? 0 : frame));
    stereo[i] += (here.left + (next.left - here.left) * part) * voice.heardLeft;
    stereo[i + 1] += (here.right + (next.right - here.right) * part) * voice.heardRight;
    voice.heardLeft += leftStep;
    voice.heardRight += rightStep;
    voice.place += step;
  }
  return true;
}
}

void Mixer::Add(std::shared_ptr<Voice> voice) {
  voice->heardLeft = voice->left;
  voice->heardRight = voice->right;
  const std::lock_guard hold(lock);
  voices.push_back(std::move(voice));
}

void Mixer::Mix(std::span<float> stereo, int rate) {
  std::ranges::fill(stereo, 0.f);
  const std::lock_guard hold(lock);
  std::erase_if(voices, [&](const auto& voice) { return !::Add(*voice, stereo, rate); });
  for (float& sample : stereo) sample = std::clamp(sample, -1.f, 1.f);
}

size_t Mixer::Count() const {
  const std::lock_guard hold(lock);
  return voices.size();
}
