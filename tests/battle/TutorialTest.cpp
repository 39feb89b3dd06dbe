// The two battles that teach a new player.
#include "battle/attacks/HitStopCtrl.h"
#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/tutorial/BattleGuideCtrl.h"
#include "battle/units/BattleHero.h"
#include "data/player/StaticData.h"
#include "kit/FindShown.h"
#include "kit/game/GivenGuides.h"
#include "kit/game/InBattle.h"
#include "kit/GivenRows.h"
#include "protocol/system.h"
#include "tables/TableSailorSkillReleaseHitStop.h"

namespace {
using enum BattleGuideStep;

// Runs the guided battles. The guide halts the fight by setting the clock's scale to 0, so the
// tests wait for a step, see that time stands still, and press to move on.
struct TutorialTest : InBattle {
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(InBattle::SetUp());
    GivenGuides();
  }
  // The enemy group decides which lesson is given, so it has to be set before the fight is made.
  void Begin(int enemyGroupId, int enemyLevel = 40) {
    Root().fight.mainRaidEnemyGroupIdCache = enemyGroupId;
    GivenFight(Skirmish(112001, enemyLevel));
  }
  static BattleGuideStep Step() { return BattleViewManager::Instance().guideCtrl->CurrentStep(); }
  // Ten more frames prove that the halt lasts. Frames still run while the scale is 0, but battle
  // time does not.
  bool FreezesAt(BattleGuideStep step) {
    const bool isThere = Until([&] { return Step() == step; }, 60);
    Frames(10);
    return isThere && TheClock().scale == 0;
  }
  // Whatever has this path must be on the screen, as the result is used without a check.
  void TapOn(const char* path) { Press(CenterOf(*Handle(FindShown(path)))); }
  static constexpr Vec2 elsewhere{640, 400};
  static constexpr int firstTeachers = 1, secondTeachers = 2;
};

TEST_F(TutorialTest, TheFirstBattleStopsToExplainAndThePressedSkillIsCast) {
  // Three seconds keep the hit stop running when the guide halts the fight. Both set the clock's
  // scale, and the guide's 0 has to win.
  GivenRows(tableSailorSkillReleaseHitStopDao,
            {{.HitStopId = 1, .SkillId = 901, .HitStopDuration = 3, .HitStopCurve = "heavy"}});
  ASSERT_NO_FATAL_FAILURE(Begin(firstTeachers));
  ASSERT_TRUE(FreezesAt(GUIDE_INTRODUCE_QTE_TIMEOUT)) << int(Step());
  EXPECT_TRUE(TheBattle().hitStopCtrl->IsInHitStop()) << "a hit stop would let the battle go on";
  // The last step is listed twice: once the guide asks for the skill, a press elsewhere no longer
  // moves it on.
  for (const auto next : {GUIDE_INTRODUCE_SOUL_NUM, GUIDE_INTRODUCE_SKILL_COST_SOUL, GUIDE_INTRODUCE_SKILL_CAST_1,
                          GUIDE_INTRODUCE_SKILL_CAST_1}) {
    Press(elsewhere);
    ASSERT_EQ(Step(), next);
  }
  Draw("tutorial");
  TapOn("guideSkill1");
  Frames(3);
  EXPECT_EQ(server.Last<msg::CSPointStep>()->pointType, "firstSkill");
  EXPECT_TRUE(server.Last<msg::CSFightUnitAction>());

  ASSERT_TRUE(FreezesAt(GUIDE_INTRODUCE_SKILL_CAST_2)) << int(Step());
  TapOn("guideSkill1");  // the hero has no second one
  ASSERT_TRUE(Until([] { return Step() == NONE; }, 60)) << "the battle is won";
  EXPECT_EQ(TheClock().scale, 1);
  EXPECT_FALSE(FindShown("GuildMask"));
}

TEST_F(TutorialTest, NothingIsToBeTappedWhileTheFightIsAutomatic) {
  ASSERT_NO_FATAL_FAILURE(Begin(firstTeachers));
  // In automatic mode the guide waits at its start and time runs on; switching back lets the first
  // lesson come.
  TheBattle().OnAutoButtonClick(1);
  Advance(6);
  EXPECT_EQ(Step(), GUIDE_START);
  EXPECT_GT(TheClock().scale, 0);
  TheBattle().OnAutoButtonClick(0);
  EXPECT_TRUE(FreezesAt(GUIDE_INTRODUCE_QTE_TIMEOUT)) << int(Step());
}

TEST_F(TutorialTest, TheFirstLessonWaitsForThePlayersTurnWhereAnEnemyStrikesFirst) {
  // At level 90 the enemy acts first, yet the lesson must hold off until a unit of the player's
  // side has its turn.
  constexpr int quick = 90;
  ASSERT_NO_FATAL_FAILURE(Begin(firstTeachers, quick));
  ASSERT_TRUE(UntilBattleIs(BattleStateEnum::HeroAttack));
  ASSERT_EQ(TheBattle().GetLastActionHero()->camp, FightCampEnum::Right);
  ASSERT_TRUE(FreezesAt(GUIDE_INTRODUCE_QTE_TIMEOUT)) << int(Step());
  EXPECT_EQ(TheBattle().GetLastActionHero()->camp, FightCampEnum::Left);
}

TEST_F(TutorialTest, WhoHasNobodyToLearnFromHasTheCommand) {
  // Set by hand, since Begin would bring hero 112001. With 111001 in the fight there is no guide
  // for this group, and the player is in charge from the start.
  Root().fight.mainRaidEnemyGroupIdCache = secondTeachers;
  ASSERT_NO_FATAL_FAILURE(GivenFight(Skirmish(111001)));
  ASSERT_TRUE(UntilBattleIs(BattleStateEnum::HeroAttack));
  EXPECT_FALSE(TheBattle().IsGuided());
}

TEST_F(TutorialTest, TheSecondBattleWaitsForTheUltimateSkillAndItsEndLetsGo) {
  ASSERT_NO_FATAL_FAILURE(Begin(secondTeachers));
  ASSERT_TRUE(UntilBattleIs(BattleStateEnum::HeroAttack));
  EXPECT_EQ(Step(), GUIDE_WAIT);
  BattleHero& hero = *TheBattle().GetAllLeftBattleHeros().at(0);
  // Anger is filled again before every look, so nothing that happens in the fight can keep the
  // ultimate skill from becoming ready.
  ASSERT_TRUE(Until([&] { return hero.anger = hero.maxAnger, Step() != GUIDE_WAIT; }, 60));
  ASSERT_TRUE(FreezesAt(GUIDE_INTRODUCE_ANGER)) << int(Step());
  Press(elsewhere);
  EXPECT_EQ(Step(), GUIDE_INTRODUCE_ULTIMATE_SKILL_CAST);

  // Ends the battle in the middle of a halt, which must neither leave the clock at 0 nor the mask
  // on the screen.
  BattleManager::Instance().End();
  EXPECT_EQ(TheClock().scale, 1);
  EXPECT_FALSE(FindShown("GuildMask"));
}
}
