#pragma once
#include "assets/load_events/LoadEventBase.h"

class AudioLoadEvent : public PathLoadEvent<LoadEventType::AUDIO, LoadEventBase> {
 public:
  using PathLoadEvent::PathLoadEvent;
  const std::string& GetAudioName() const { return Path(); }

 private:
  void Load0() override;
  void Unload0() override;

  int lastLoad = 0;  // an answer to an earlier one is not heard
};
