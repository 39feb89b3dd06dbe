#pragma once
#include "app/Milestones.h"

class MessageBoxWindow;

// Plays a guest's first steps where nobody can press a button: logs in, agrees to what is asked, takes the server that
// is offered, and prints a line for each step with its time.
class Newcomer {
 public:
  void Step();  // after each frame
  bool HasArrived() const { return milestones.Has(arrival); }
  bool HasGivenUp() const;  // a box told why, or nothing happened for long

 private:
  static constexpr const char* arrival = "the player's data";

  void StepLogin();
  void Answer(MessageBoxWindow& box);
  void AwaitNewLine(MessageBoxWindow& box);

  Milestones milestones;
  bool wasStopped = false;
  int lostLines = 0;
  Handle<MessageBoxWindow> lostLineBox;
};
