#pragma once
#include "features/challenges/survival/BloodNetwork.h"

// Both sides before a fight and after it.
struct BloodFightAnimationDataSource {
  BloodState::Heroes beginEnemyHeros, endEnemyHeros;
  BloodParty::Members beginOurHeros;
  BloodState::Heroes endOurHeros;
  int canFightChapterId = 1;
};

// How a bar of health changes in one round.
struct BloodSliderAnimationData {
  float begin = 0, end = 0;
};

struct BloodFightOneRoundData {
  std::array<BloodSliderAnimationData, 5> ourData, enemyData;  // by the places of the heroes
};

namespace BloodFightUtility {
float HealthOf(const msg::SurvivalHero& hero);  // 0 to 1
BloodParty::Members ServerDataToClientData(const BloodState::Heroes& heroes);
// Health falls in equal steps, in as many rounds as the chapter has.
std::vector<BloodFightOneRoundData> CalculateFightAnimationData(const BloodFightAnimationDataSource& fight);
}
