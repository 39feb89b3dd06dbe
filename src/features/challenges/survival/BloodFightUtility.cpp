/*
 * Turns the two known ends of a fight, health before and health after, into the bar movements of
 * each round. Server heroes are first brought to the client's form, then each side is matched by
 * heroId into five bars, and every bar is cut into as many equal steps as the chapter has rounds.
 */
#include "features/challenges/survival/BloodFightUtility.h"

#include "base/Find.h"
#include "tables/TableBloodChapter.h"

using Bars = std::array<BloodSliderAnimationData, 5>;

// The server counts health in thousandths, so 750 becomes 0.75.
float BloodFightUtility::HealthOf(const msg::SurvivalHero& hero) { return static_cast<float>(hero.hp) / 1000; }

BloodParty::Members BloodFightUtility::ServerDataToClientData(const BloodState::Heroes& heroes) {
  BloodParty::Members members;
  for (const auto& hero : heroes) {
    members.push_back(std::make_shared<BloodFormationHeroData>(
        BloodFormationHeroData{.heroId = hero->heroId, .hp = HealthOf(*hero), .power = hero->fightPower}));
  }
  return members;
}

// Nothing happens to those whom the result does not name.
static Bars WholeFight(const BloodParty::Members& before, const BloodState::Heroes& after) {
  Bars bars;
  // Bars beyond the number of heroes keep 0 to 0, and heroes beyond the fifth get no bar.
  for (size_t i = 0; i < std::min(before.size(), bars.size()); ++i) {
    const auto end = Find(after, &msg::SurvivalHero::heroId, before[i]->heroId);
    bars[i] = {before[i]->hp, end ? BloodFightUtility::HealthOf(*end) : before[i]->hp};
  }
  return bars;
}

static Bars PartOf(const Bars& fight, int round, int rounds) {
  Bars part;
  const auto at = [&](const BloodSliderAnimationData& bar, int after) {
    // A bar from 1 to 0.4 over 3 rounds runs 1 to 0.8, 0.8 to 0.6, then 0.6 to 0.4.
    return std::max(0.f, bar.begin + (bar.end - bar.begin) * static_cast<float>(after) / static_cast<float>(rounds));
  };
  for (size_t i = 0; i < part.size(); ++i) part[i] = {at(fight[i], round), at(fight[i], round + 1)};
  return part;
}

std::vector<BloodFightOneRoundData> BloodFightUtility::CalculateFightAnimationData(
    const BloodFightAnimationDataSource& fight) {
  const Bars enemies = WholeFight(ServerDataToClientData(fight.beginEnemyHeros), fight.endEnemyHeros);
  const Bars own = WholeFight(fight.beginOurHeros, fight.endOurHeros);
  // Without a row for the chapter there are 0 rounds: the loop is skipped, nothing is divided by 0
  // and the result is empty.
  const int rounds = FieldOr(tableBloodChapterDao.GetById(fight.canFightChapterId), &TableBloodChapter::round, 0);
  std::vector<BloodFightOneRoundData> data;
  for (int round = 0; round < rounds; ++round)
    data.push_back({PartOf(own, round, rounds), PartOf(enemies, round, rounds)});
  return data;
}
