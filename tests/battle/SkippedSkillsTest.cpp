#include "battle/skills/BattleHeroSkillManager.h"
#include "battle/units/BattleHero.h"
#include "kit/game/InBattle.h"
#include "kit/GivenRows.h"
#include "queries/TableSailorBlo.h"

namespace {
using SkippedSkills = InBattle;

TEST_F(SkippedSkills, OneWithACloseUpEndsAtItsSkipPointAndShowsItsHarmAsAWhole) {
  TableSailorSkill blow = *TableSailorBlo::GetTableSailorSkill(sample::strike.skillId);
  blow.IsSpecialCam = 1, blow.SkillLength = blow.SkillComboLength = 30;
  GivenRows(tableSailorSkillDao, {blow});
  ASSERT_NO_FATAL_FAILURE(GivenFight(Skirmish(111001, 40)));
  BattleViewCtrl::SetSkipSpecialCamSkill(true);
  TheBattle().OnAutoButtonClick(1);
  BattleHero &hero = *TheBattle().GetAllLeftBattleHeros().at(0), &crab = *TheBattle().GetAllRightBattleHeros().at(0);
  ASSERT_TRUE(Until([&] { return hero.skillManager->casingSkill != nullptr; }, 30));
  Advance(0.6);
  EXPECT_EQ(crab.hp, crab.maxHp);
  Advance(0.6);
  EXPECT_LT(crab.hp, crab.maxHp);
  ASSERT_TRUE(PlayToResult());
  EXPECT_TRUE(ShowsWhatTheRefereeKnows());
  ASSERT_TRUE(LeaveResult());
}
}
