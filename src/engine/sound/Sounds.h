#pragma once
#include "base/Handle.h"
#include "base/maths/Vectors.h"
#include "engine/sound/Mixer.h"

class AudioListener;

struct StartedSound {
  std::string clip;
  float volume = 1;
  bool loop = false;
  std::optional<Vec3> position;  // of a sound in the world
  double time = 0;
};

// What all sources share. Without a device nothing is heard, and everything else stays the same.
class Sounds {
 public:
  ~Sounds();
  Result<> OpenDevice();
  void PauseDevice(bool paused);
  bool IsHeard() const { return device != 0; }

  void Started(StartedSound sound);
  const std::deque<StartedSound>& Recent() const { return recent; }  // the latest last

  Mixer mixer;
  std::vector<Handle<AudioListener>> listeners;  // the first one hears

 private:
  uint32_t device = 0;
  std::deque<StartedSound> recent;
};

Sounds& TheSounds();
