#pragma once
#include "engine/routines/Routine.h"
#include "framework/core/Singleton_Plano.h"
#include "startup/loading/CountdownArgs.h"

class Node;

// Passes the events by which features ask for the loading screen and for count-downs to what shows them, from the
// login on.
class BaseEvents : public Singleton_Plano<BaseEvents> {
 public:
  void Listen();
  void Stop();

 private:
  void OnStartCountdown(const CountdownArgs& args);
  void OnCountdownEnd(const CountdownArgs& args, CountdownEndType endType);
  void OnBreakCountdown(int countdownType);
  void OnForceEndCountdown(int countdownType);

  // Meeting another player in the field has a panel of its own.
  void ShowEncounter(int timeMillis);
  Routine RemoveEncounterAfter(int seconds);
  void RemoveEncounter();
  Handle<Node> countDownObj;
  Running removal;
};
