#pragma once
#include <string>
#include <vector>

class HeroData;

// What a hero needs to assist with something, "1:30;2:5": level 30 and five stars.
struct AssistConditions {
  std::vector<std::string> words;
  bool areMet = true;

  static AssistConditions Of(std::string_view unlockCondition, const HeroData& hero);
};
