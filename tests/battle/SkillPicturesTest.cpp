// For people to look at: PICTURES=/tmp ./test battle 'SkillPictures.*'
#include "battle/skills/BattleHeroSkillManager.h"
#include "battle/units/BattleHero.h"
#include "data/player/Me.h"
#include "data/player/PlayerData.h"
#include "engine/drawing/Display.h"
#include "kit/game/InBattle.h"

namespace {
struct SkillPictures : Paged {
  // The first unit found casting wins; null means that nobody is.
  static const BattleHeroSkill* Playing() {
    for (const BattleHero* unit : TheBattle().GetAllBattleHeros()) {
      if (unit->skillManager->casingSkill) return unit->skillManager->casingSkill;
    }
    return nullptr;
  }
};

TEST_F(SkillPictures, EverySkillThreeTimesWhileItPlays) {
  if (!getenv("PICTURES")) GTEST_SKIP();
  ASSERT_TRUE(Display::Open(Display::Kind::Picture));
  GivenScene(InScene::field, Ground::Drawn);
  sample::Side sides[] = {{Me().playerId, "Captain", {{}}}, {0, "Rivals", {{}}}};
  // Deals the styles out in turn, even ones to the own side and odd ones to the rivals.
  for (size_t i = 0; i < sample::styles.size(); ++i) sides[i % 2].waves[0].push_back({sample::styles[i].heroId});
  GivenFight({.foes = sides[1], .own = sides[0], .seed = 3});
  TheBattle().OnAutoButtonClick(1);
  std::set<int> seen;
  // True just once for a skill, since the insert also marks it as seen; asking twice would lose
  // it.
  const auto isNew = [&] { return Playing() && seen.insert(Playing()->skillId).second; };
  // Where the battle ends with nobody casting, the second condition leaves the loop.
  while (Until([&] { return TheBattle().isBattleOver || isNew(); }, 120) && Playing()) {
    const BattleHeroSkill& skill = *Playing();
    for (int i = 0; i < 3; ++i) {
      // With a length of 3 and a first hit at 0.5, the pictures are taken at 1, 1.5 and 2.
      Advance((i == 0 ? skill.allReleases.front()->releaseTime : 0) + skill.skillLength / 6);
      ASSERT_TRUE(SavePicture(fmt::format("{}/skill{}_{}.png", getenv("PICTURES"), skill.skillId, i)));
    }
  }
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(LeaveResult());
}
}
