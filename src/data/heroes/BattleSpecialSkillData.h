#pragma once
#include <string>

// An entry of the banner that names special skills in a battle.
struct BattleSpecialSkillData {
  int heroId = 0;
  std::string skillName;
  float duration = 0;
};
