#pragma once
#include "engine/animation/TimedItem.h"
#include "engine/sound/AudioSource.h"

// Lets the audio source on its node play for a while.
class AudioItem : public TimedItem {
 public:
  void Prepare(Node*) override { source->SetPlayOnCreate(false); }
  void Trigger(Node*) override { source->Play(); }
  void End(Node*) override { source->Stop(); }
  void SetTime(Node*, float time, float) override {
    if (time < 0 || time >= Duration()) source->Stop();
  }
  void ReverseTrigger(Node*) override { source->Stop(); }
  void Stop(Node*) override { source->Stop(); }

 private:
  Needs<AudioSource> source{this};
};
