#pragma once
#include <set>
#include <string>

class MessageBoxWindow;

// Plays a guest's first steps where nobody can press a button: logs in, agrees to what is asked, takes the server that
// is offered, and prints a line for each step with its time.
class Newcomer {
 public:
  void Step();  // after each frame
  bool HasArrived() const { return taken.contains(arrival); }
  bool HasGivenUp() const;  // a box told why, or nothing happened for long

 private:
  static constexpr const char* arrival = "the player's data";

  void StepLogin();
  void Answer(MessageBoxWindow& box);
  bool Note(const std::string& step);  // false if it has been taken before

  std::set<std::string> taken;
  bool wasStopped = false;
  double lastStep = 0;  // seconds since the start
};
