#pragma once
#include "app/Milestones.h"
#include "base/Object.h"

struct TaskEventArgs_TASK_REWARD_GET;

// Plays on where a newcomer has arrived, by presses alone: talks to people, goes where the first task leads, takes
// the reward and raises a hero by a level.
class MainRoad : public Object {
 public:
  explicit MainRoad(std::string picture);

  void Step();  // after each frame
  bool IsOver() const { return milestones.Has(end); }
  bool HasGivenUp() const { return milestones.SinceLast() > 240; }

 private:
  static constexpr const char* end = "the hero has gained a level";

  void Notice();
  void NoteReward(const TaskEventArgs_TASK_REWARD_GET& args);

  Milestones milestones;
  std::set<std::string> pressed;  // what is pressed only once
  double nextPress = 0;
  int levelsBefore = 0;
  bool isAutomatic = false;
};
