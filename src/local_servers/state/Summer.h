#pragma once
#include <map>
#include <set>

#include "protocol/summer.h"

namespace sample {
class Deeds;

// How far the player is in the summer event, also for the samples of its pages.
struct Summer {
  static constexpr int activityId = 1, groupId = 1, dailyFlips = 5;
  static bool IsChallenge(int task) { return task > 20; }

  Summer();
  msg::SCSummerActivityInfo Info() const;
  msg::SummerTaskItem Task(int id) const;
  void Follow(const Deeds& deeds);  // open tasks are done with their deeds
  void BeginTheWeek();              // the challenges go on
  int TasksDone(bool areChallenges) const;
  int CardAt(int position) const;  // of the board that lies there

  int round = 1, leftFlips = dailyFlips, points = 60;
  std::vector<int> flipped, cards;  // their places, and what lay there
  std::map<int, int> tasks;         // their states
  std::map<int, int> reached;       // how far those are
  std::set<int> chests{1};          // that were opened
  int began = 0;                    // the day

  auto Saved() { return std::tie(round, leftFlips, points, flipped, cards, tasks, chests, began); }
};
}
