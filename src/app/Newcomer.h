#pragma once
#include <set>
#include <string>

// Plays a guest's first steps where nobody can press a button: logs in, agrees to what is asked, takes the server that
// is offered, and prints a line for each step with its time.
class Newcomer {
 public:
  void Step();  // after each frame
  bool HasArrived() const { return taken.contains(arrival); }
  bool HasGivenUp() const;

 private:
  static constexpr const char* arrival = "the player's data";

  void StepLogin();
  bool Note(const std::string& step);  // false if it has been taken before

  std::set<std::string> taken;
  double lastStep = 0;  // seconds since the start
};
