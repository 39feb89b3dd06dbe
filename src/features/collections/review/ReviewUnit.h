#pragma once
#include <vector>

#include "features/collections/catalogue/ContentType.h"
#include "protocol/collection.h"

struct TableIntimacyIcon;
struct TableIntimacyUnit;

// What a hero or a ship may grow to, such as five stars.
struct ReviewGoal {
  const TableIntimacyIcon* icon;
  const TableIntimacyUnit* unit;  // what that gives
  ActiveStateType state;

  bool operator==(const ReviewGoal& other) const { return icon == other.icon; }
};

// A hero or a ship of the collection, and how far it has come.
class ReviewUnit {
 public:
  static constexpr int Hero = 1100, Ship = 1300;  // as the server and the tables call them

  ReviewUnit() = default;
  ReviewUnit(int type, int id, int chapterId) : type(type), id(id), chapterId(chapterId) {}
  int type = Hero, id = 0, chapterId = 0;

  // Goals that the player has claimed, by their rows.
  void Refresh(const std::vector<int>& claimed);
  const std::vector<ReviewGoal>& Goals() const { return goals; }  // by kind of growth
  const ReviewGoal* DefaultGoal() const;                          // the one to look at first
  int Count(ActiveStateType state) const;
  bool GetIsMany() const { return Count(ActiveStateType::TO_ACTIVATE) > 1; }  // can be claimed at once

 private:
  bool IsReached(int kind, int target) const;

  std::vector<ReviewGoal> goals;
};
