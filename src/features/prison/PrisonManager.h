#pragma once
#include "data/LoginData.h"

enum class PrisonState { OutPrison, InPrison };

// Whether the player sits in prison, for having killed too many others.
class PrisonManager : public LoginData {
 public:
  static PrisonManager& Instance() { return Data<PrisonManager>(); }
  void Reset() override {
    state = PrisonState::OutPrison;
    canPriosnOut = false;
  }

  PrisonState State() const { return state; }

  bool canPriosnOut = false;  // the time is over

 private:
  PrisonState state = PrisonState::OutPrison;
};
