#include "engine/sound/Sounds.h"

#include <SDL.h>

#include "base/Clock.h"
#include "base/The.h"
#include "engine/sound/AudioListener.h"

Sounds& TheSounds() { return The<Sounds>(); }

Sounds::~Sounds() {
  if (!device) return;
  SDL_CloseAudioDevice(device);
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

Result<> Sounds::OpenDevice() {
  if (device) return {};
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return Failure("{}", SDL_GetError());
  SDL_AudioSpec wanted{};
  wanted.freq = 48'000;
  wanted.format = AUDIO_F32SYS;
  wanted.channels = 2;
  wanted.samples = 1024;
  wanted.userdata = &mixer;
  wanted.callback = [](void* mixer, uint8_t* bytes, int size) {
    static_cast<Mixer*>(mixer)->Mix({reinterpret_cast<float*>(bytes), size / sizeof(float)}, 48'000);
  };
  device = SDL_OpenAudioDevice(nullptr, false, &wanted, nullptr, 0);
  if (!device) {
    auto failure = Failure("{}", SDL_GetError());
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    return failure;
  }
  PauseDevice(false);
  return {};
}

void Sounds::PauseDevice(bool paused) {
  if (device) SDL_PauseAudioDevice(device, paused);
}

void Sounds::Started(StartedSound sound) {
  constexpr size_t kept = 1000;
  sound.time = TheClock().unscaledTime;
  recent.push_back(std::move(sound));
  if (recent.size() > kept) recent.pop_front();
}
