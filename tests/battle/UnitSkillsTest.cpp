/*
 * Checks how a unit's skills are read from the tables and then kept by it: hits and sounds sorted
 * by time, costs, cooldowns and the confirming of a turn. The rows are laid down before the units
 * are made, and both units get the same skills, one on each side. Times, weights and costs are
 * chosen so that a wrong order or a missed rule changes the number that is checked.
 */
#include "battle/OnTheField.h"
#include "battle/units/HeroOnceAction.h"
#include "queries/TableSailorBlo.h"

namespace {
using enum SkillClassType;

// Unit 1 has the skills 5 and 7 in its first two active slots; the passive skill 9 makes 7 dearer.
struct UnitSkills : OnTheField {
  void SetUp() override {
    OnTheField::SetUp();
    static constexpr int dearer[] = {7};
    GivenRows(tableSkillDao, {{.skillId = 5, .costActionPoint = 1, .cooldown = 1, .SailorSkillId = 50},
                              {.skillId = 7, .costActionPoint = 2, .isFinal = 1, .SailorSkillId = 70},
                              {.skillId = 9, .effectSkillId = dearer, .costActionPoint = 1}});
    // The sounds are out of order, and two of the four are malformed: c has a part too many and d
    // has no time.
    GivenRows(tableSailorSkillDao, {{.SkillId = 50, .SkillComboLength = 1, .Audio = "b=0.4#a=0.1#c=1=2#d="},
                                    {.SkillId = 70, .SkillComboLength = 9, .IsSpecialCam = 1}});
    // The hits are listed backwards in time, and the latest is an empty one.
    GivenRows(tableSailorSkillReleaseDao,
              {{.ReleaseId = 1, .SkillId = 50, .ReleaseTime = 0.9, .IsEmptyRelease = 1, .ReleaseWeight = 8},
               {.ReleaseId = 2, .SkillId = 50, .ReleaseTime = 0.5, .ReleaseWeight = 5, .DealDelay = "3,0.2,2"},
               {.ReleaseId = 3, .SkillId = 50, .ReleaseTime = 0.1, .DisplacementFactor = "2,1,0"}});
    GivenUnits({Skilled(1, 0), Skilled(2, 1)});
  }
  // Two active slots, 0 and 1, and a third entry at index 100 that uses skill 5 again.
  static msg::FightHero Skilled(int64_t uid, int camp) {
    auto hero = Fighter(uid, camp, 2);
    hero.skill = {msg::FightHeroSkill{1, 0, 5, 50}, msg::FightHeroSkill{1, 1, 7, 70},
                  msg::FightHeroSkill{1, 100, 5, 50}};
    hero.passiveSkill = {msg::FightHeroPassiveSkill{9}};
    hero.allSkillInfo = {msg::FightHeroSkillData{5}, msg::FightHeroSkillData{7}};
    return hero;
  }
  static BattleHeroSkill& Skill(int id, int64_t uid = 1) { return *Unit(uid).skillManager->GetBattleHeroSkill(id); }
  static BattleHeroSkillContainer& Slot(int index) { return *Unit().GetSkillContainer(ActiveSkill, index); }
  // Unit 1 belongs to camp 0 and any other uid to camp 1. The cost of -1.5 is a fraction on
  // purpose, to see how it turns into whole points.
  static msg::SCFightUnitAction Use(int skillId, int index, int64_t uid = 1) {
    const msg::OperateHero caster{.camp = uid != 1, .uid = uid};
    return {.skillExport = msg::SkillExport{
                .unit = caster,
                .skill = msg::OperateSkill{.skillClass = 1, .skillIndex = index, .skillId = skillId},
                .skillCost = {msg::FightPropertyExport{.target = caster, .propId = 103, .deltaValue = -1.5}}}};
  }
};
}

TEST_F(UnitSkills, HitsAndSoundsAreReadInTheOrderOfTheirTimes) {
  const auto& hits = Skill(5).allReleases;
  EXPECT_EQ(Each(hits, &BattleHeroSkillRelease::releaseId), (std::vector{3, 2, 1}));
  // The empty hit at 0.9 does not count as the last one; that is the hit at 0.5.
  EXPECT_TRUE(hits[0]->isFirst && hits[1]->isLast && !hits[2]->isLast);
  // 5 from the second row and 1 from the third, which names no weight; the 8 of the empty hit is
  // left out.
  EXPECT_EQ(Skill(5).releaseTotalWeight, 6);
  EXPECT_EQ(hits[1]->delayRandomNum, 2);
  // For the unit on the right the x of a throw is mirrored, 2 to -2, so that it also goes away
  // from the caster.
  EXPECT_EQ(Skill(5, 2).allReleases[0]->displacementValue, (Vec3{-2, 1, 0}));
  EXPECT_EQ(Each(Skill(5).audioCtrl.GetAllTasks(), &PlayAudioTask::audioName), (std::vector<std::string>{"a", "b"}));
}

TEST_F(UnitSkills, CastersStandByTheirTarget) {
  // The index is the stand type, from 0 to 6; the empty last entry is the origin.
  const Vec3 places[] = {{-4, 0, 0}, {2.5f, 0, 0}, {1, 0, 0}, {1, 0, 0}, {3, 0, 0}, {-4, 0, 0}, {}};
  for (int type = 0; type < 7; ++type)
    EXPECT_EQ(BattleHeroSkill::SelectCastPosition(Unit(1), Unit(2), type, 1), places[type]) << type;
}

TEST_F(UnitSkills, CostsAndCoolDownsSayWhatCanBeCast) {
  Unit().Refresh(Skilled(1, 0));
  // 2 from its own row and 1 from passive skill 9. Half as much again makes 4.5, which is charged
  // as 5.
  EXPECT_EQ(Skill(7).GetActionPointCost(), 3);
  Unit().SetAdditionCostActionPointPercent(0.5f);
  EXPECT_EQ(Skill(7).GetActionPointCost(), 5);

  Ctrl().RoundBegin();
  Ctrl().ActionBegin(nullptr);
  EXPECT_FALSE(Slot(1).IsSkillCanCast());
  // Skill 7 is final: once confirmed it shuts the other slot until the next action begins.
  Slot(1).EnqueueConfirm();
  EXPECT_FALSE(Slot(0).IsSkillCanCast()) << "after a final skill";
  Ctrl().ActionBegin(nullptr);
  EXPECT_TRUE(Slot(0).IsSkillCanCast());

  Slot(0).EnqueueConfirm();
  Slot(0).Clear();
  // Emptying and refilling the slot does not free skill 5 at once: it stays shut over the first
  // round and opens with the second.
  Slot(0).SetSkill(Skill(5), 5, 9);
  for (bool isReady : {false, true}) {
    Ctrl().RoundBegin();
    EXPECT_EQ(Slot(0).IsSkillCanCast(), isReady);
  }
}

TEST_F(UnitSkills, ATurnConfirmsTwoAtOnceAndIsDoneAfterTheLast) {
  HeroOnceAction turn;
  turn.SCNextActionReady({.skillExport = Use(5, 0).skillExport});
  for (const auto& more : {Use(5, 0), Use(5, 0, 2), Use(5, 0)}) turn.SCFightUnitAction(more);
  // The report names unit 2, whose turn this is not, so the turn stays open; the same report for
  // unit 1 closes it.
  turn.SCFightUnitActionDone({.doneHero = msg::OperateHero{1, 2}}, false);
  EXPECT_FALSE(turn.isDone);
  turn.SCFightUnitActionDone({.doneHero = msg::OperateHero{0, 1}}, false);
  EXPECT_FLOAT_EQ(turn.GetActionTime(), 2.6f);
  // Nothing can be taken from the turn before its process has begun.
  EXPECT_FALSE(turn.DequeueSkillExport());

  turn.OnHeroOnceActionProcessBegin();
  Advance(0.4);
  // Two confirms at the start leave 2 points and the third, by 1.2, leaves 1, so a cost of -1.5
  // takes one whole point. The action counts as done only after that last one.
  EXPECT_EQ(Unit().fakeActionPoint, 2);
  EXPECT_FALSE(Ctrl().isActionDone);
  Advance(0.8);
  EXPECT_EQ(Unit().fakeActionPoint, 1);
  EXPECT_TRUE(Ctrl().isActionDone);
  turn.OnHeroOnceActionProcessEnd();
  EXPECT_TRUE(Unit().isActioned);
}
