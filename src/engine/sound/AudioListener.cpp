#include "engine/sound/AudioListener.h"

#include "engine/sound/Sounds.h"
#include "engine/templates/Class.h"

static Class<AudioListener> audioListenerEntry{"AudioListener"};

AudioListener* AudioListener::Active() {
  const auto& listeners = TheSounds().listeners;
  return listeners.empty() ? nullptr : listeners.front().Get();
}

void AudioListener::OnEnable() { TheSounds().listeners.emplace_back(*this); }
void AudioListener::OnDisable() { std::erase(TheSounds().listeners, Handle<AudioListener>(*this)); }
void AudioListener::OnPause(bool paused) { TheSounds().PauseDevice(paused); }

template ClassInfo& ClassInfo::Of<AudioListener>();
