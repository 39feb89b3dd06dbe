#pragma once
#include "engine/sound/AudioClip.h"

// A sound on its way to the loudspeakers. The game writes, the mixing thread reads.
struct Voice {
  explicit Voice(std::shared_ptr<const AudioClip> clip) : clip(std::move(clip)) {}

  const std::shared_ptr<const AudioClip> clip;
  std::atomic<float> left = 0, right = 0, speed = 1;
  std::atomic<bool> loop = false, paused = false, stopped = false;

  // The mixing thread's own.
  double place = 0;                     // in frames of the clip
  float heardLeft = 0, heardRight = 0;  // follow `left` and `right` smoothly, or it would crackle
};

// Adds up all voices.
class Mixer {
 public:
  void Add(std::shared_ptr<Voice> voice);       // any thread
  void Mix(std::span<float> stereo, int rate);  // left and right in turns
  size_t Count() const;

 private:
  mutable std::mutex lock;
  std::vector<std::shared_ptr<Voice>> voices;
};
