#pragma once
#include <string>
#include <vector>

// One step of what a group gives, for so many different heroes of it on the board.
struct GroupTier {
  int needHeroNum = 0;
  std::string desc;

  static std::vector<GroupTier> Of(int acHeroGroup);  // rows of the same number are one step
};
