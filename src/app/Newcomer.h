#pragma once
#include "startup/login/StageLoginLogicManager.h"

// Plays a guest's first steps where nobody can press a button: logs in, takes the server that is offered, and says how
// long each step took.
class Newcomer {
 public:
  void Step();  // before each frame
  bool HasArrived() const { return arrived; }

 private:
  void Note(const std::string& step);

  LoginLogicType last = LoginLogicType::None;
  bool pressedLogin = false, pressedEnter = false, arrived = false;
  double since = 0;
};
