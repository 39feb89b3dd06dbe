#pragma once
#include "data/LoginData.h"
#include "engine/routines/Routine.h"
#include "startup/loading/CountdownArgs.h"

class Node;

// Passes the events by which features ask for the loading screen and for count-downs to what shows them, from the
// login on.
class BaseEvents : public LoginData {
 public:
  static BaseEvents& Instance() { return Data<BaseEvents>(); }
  void Listen() override;
  void Reset() override { RemoveEncounter(); }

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
