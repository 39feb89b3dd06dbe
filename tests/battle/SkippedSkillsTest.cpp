/*
 * Plays whole fights with altered skill rows to see a skill cut short at its skip point and one
 * that runs its course. The rows go in before the fight begins, then the test waits for the left
 * hero's casingSkill to be set and measures its times from that moment. What a skill has changed
 * around it, such as places, ground and camera, is compared before, during and after the cast.
 */
#include "battle/skills/BattleHeroSkillManager.h"
#include "battle/units/BattleHero.h"
#include "engine/cameras/Camera.h"
#include "kit/game/InBattle.h"
#include "kit/GivenRows.h"
#include "queries/TableSailorBlo.h"
#include "tables/TableSailorSkillSceneHide.h"

namespace {
using SkippedSkills = InBattle;

TEST_F(SkippedSkills, OneWithACloseUpEndsAtItsSkipPointAndShowsItsHarmAsAWhole) {
  TableSailorSkill blow = *TableSailorBlo::GetTableSailorSkill(sample::strike.skillId);
  // At 30 seconds the skill cannot end by itself within the 1.2 that are watched, so harm seen by
  // then is due to the skip.
  blow.IsSpecialCam = 1, blow.SkillLength = blow.SkillComboLength = 30;
  GivenRows(tableSailorSkillDao, {blow});
  ASSERT_NO_FATAL_FAILURE(GivenFight(Skirmish(111001, 40)));
  BattleViewCtrl::SetSkipSpecialCamSkill(true);
  TheBattle().OnAutoButtonClick(1);
  BattleHero &hero = *TheBattle().GetAllLeftBattleHeros().at(0), &crab = *TheBattle().GetAllRightBattleHeros().at(0);
  ASSERT_TRUE(Until([&] { return hero.skillManager->casingSkill != nullptr; }, 30));
  Advance(0.6);
  EXPECT_EQ(crab.hp, crab.maxHp);
  // The skip point lies between 0.6 and 1.2 after the cast: no harm before it, then the damage.
  Advance(0.6);
  EXPECT_LT(crab.hp, crab.maxHp);
  ASSERT_TRUE(PlayToResult());
  EXPECT_TRUE(ShowsWhatTheRefereeKnows());
  ASSERT_TRUE(LeaveResult());
}

TEST_F(SkippedSkills, OneThatIsNotSkippedHasItsOwnCameraGathersFriendsAndLeavesTheGroundAsItWas) {
  TableSailorSkill wave = *TableSailorBlo::GetTableSailorSkill(sample::tidalWrath.skillId);
  // The hero knows only the strike, so the other skill's row is put under the strike's id.
  wave.SkillId = sample::strike.skillId;
  GivenRows(tableSailorSkillDao, {wave});
  // The first model shows at 0.2, before the look at 0.4; the second is set for a time that the
  // skill does not reach.
  GivenRows(tableSailorSkillSceneHideDao,
            {{.id = 1, .SkillId = wave.SkillId, .Time = 0.2, .IsShow = 1, .ModelName = "Flooded"},
             {.id = 2, .SkillId = wave.SkillId, .Time = 99, .IsShow = 1, .ModelName = "Dry"}});
  auto fight = Skirmish(111001, 40);
  fight.own->waves[0].push_back({111002});
  ASSERT_NO_FATAL_FAILURE(GivenFight(fight));
  BattleHero& hero = *TheBattle().GetBattleHeroByCampAndHeroId(111001, FightCampEnum::Left).at(0);
  BattleHero& mate = *TheBattle().GetBattleHeroByCampAndHeroId(111002, FightCampEnum::Left).at(0);
  const Vec3 home = mate.node.LocalPosition();
  ASSERT_TRUE(Until([&] { return hero.skillManager->casingSkill != nullptr; }, 30));
  Advance(0.4);
  const Node& flood = *Find("/ring/Models")->Find("Flooded");
  EXPECT_TRUE(flood.ActiveInTree());
  // A handle, because the skill's camera may be gone when it is compared with the main camera
  // below.
  const Handle<Camera> own = MainCamera();
  EXPECT_TRUE(own->node.Name().starts_with("StormCamera"));
  EXPECT_EQ(mate.node.LocalPosition(),
            hero.node.LocalPosition() + hero.skillManager->casingSkill->forceSelfPositions.at(0));
  ASSERT_TRUE(Until([&] { return hero.skillManager->casingSkill == nullptr; }, 30));
  EXPECT_FALSE(flood.ActiveInTree());
  EXPECT_NE(MainCamera(), own);
  EXPECT_EQ(mate.node.LocalPosition(), home);
}
}
