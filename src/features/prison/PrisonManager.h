#pragma once
#include "framework/core/Singleton_Plano.h"

enum class PrisonState { OutPrison, InPrison };

// Whether the player sits in prison, for having killed too many others.
class PrisonManager : public Singleton_Plano<PrisonManager> {
 public:
  PrisonState State() const { return state; }

  bool canPriosnOut = false;  // the time is over

 private:
  PrisonState state = PrisonState::OutPrison;
};
