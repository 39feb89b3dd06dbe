// A skill as it is played: its hits, its projectiles, its staging, and the turn around it.
#include "battle/attacks/BattleHeroAttackState.h"
#include "battle/attacks/HitStopCtrl.h"
#include "battle/attacks/SkillHideLogicTools.h"
#include "battle/cameras/close_ups/SkillSpecialViewCtrl.h"
#include "battle/Casting.h"
#include "battle/layers/IBattleMessageLayer.h"
#include "battle/projectiles/SkillProjectile.h"
#include "battle/states/HeroAttackState.h"
#include "engine/looks/SkinnedRenderer.h"

namespace {
using Uids = std::vector<int64_t>;

// Base for the tests of a single skill: GivenSkill lays out the hits, Use builds what the server
// reports, Cast starts it, and PlayFor lets time pass and tells whether the skill has ended.
struct SkillCasts : Casting {
  // Hurt goes by hp below 1000, so it holds only where the right side starts with 1000 each. The
  // uids come in the battle's own order, not in the order of the hits.
  static Uids Hurt() {
    const auto isHurt = [](const BattleHero& unit) { return unit.hp < 1000; };
    return Each(All(CurrentBattle()->GetAllRightBattleHeros(), isHurt), &BattleHero::uid);
  }
  // Takes 100 from every unit on the right, so an hp of 900 means hit once and 800 would mean hit
  // twice.
  static msg::SkillExport HitAll() {
    Changes changes;
    for (const auto* foe : CurrentBattle()->GetAllRightBattleHeros()) changes.push_back(Change(foe->uid, hp, -100));
    return Use(changes);
  }
};

// Four hits share a loss of 400, 100 to each: two at 0.2 leave 800, the third at 0.6 leaves 700.
TEST_F(SkillCasts, HitsLandAtTheirTimesAndTheServerHasTheLastWord) {
  GivenSkill({{.ReleaseTime = 0.2}, {.ReleaseTime = 0.2}, {.ReleaseTime = 0.6}, {.ReleaseTime = 5}});
  auto wound = Change(2, hp, -400);
  // Differs on purpose from 1000 - 400 = 600, so that the server's value can be told from the sum
  // of the hits.
  wound.newValue = 555;
  Cast(Use({wound}, {Comes(801, 1)}));
  PlayFor(0.3);
  EXPECT_EQ(Unit(2).hp, 800);
  PlayFor(0.4);
  EXPECT_EQ(Unit(2).hp, 700);
  EXPECT_EQ(CurrentBattle()->GetComboCounter(FightCampEnum::Left), 3);
  // At 1.1 the skill is over, long before the hit set for 5. Its end settles what is still open:
  // hp takes the reported 555 and the buff arrives.
  EXPECT_TRUE(PlayFor(0.4));
  EXPECT_EQ(Unit(2).hp, 555);
  EXPECT_EQ(BuffsOf(), std::vector{801});
}

// With nothing but an empty release there is no hit to carry the changes, so the end of the skill
// has to apply the loss, the death and the gain of property 103, the action points.
TEST_F(SkillCasts, ASkillWithoutAHitStillKills) {
  GivenSkill({{.IsEmptyRelease = 1}});
  Cast(Use({Change(2, hp, -1000), Change(1, 103, 2)}, {}, {2}));
  ASSERT_TRUE(PlayFor(2));
  Frames(1);
  EXPECT_TRUE(Ctrl(2).AsDead());
  EXPECT_EQ(Unit().actionPoint, 6);
}

TEST_F(SkillCasts, ASummonAppearsWithTheLastHit) {
  GivenSkill({{.ReleaseTime = 0.1}});
  auto called = Fighter(9, 0, 5);
  called.parentUnit = 1;
  auto used = Use({});
  used.cellExports.push_back(msg::SkillCellExport{
      .summonExports = {msg::FightSummonExport{.state = 1, .summonTarget = called, .summonUid = 9}}});
  Cast(used);
  PlayFor(0.2);
  BattleUnitManager& units = *CurrentBattle()->unitManager;
  // The comma runs units.Tick() before every look, so the summoning moves on while the test waits
  // for it.
  EXPECT_TRUE(Until([&] { return units.Tick(), units.GetBattleHero(9) != nullptr; }));
}

// The lines are 0.4 apart. The second strikes between 0.7 and 0.95, so the third would be due
// between 1.1 and 1.35, but the skill is over by 1.05 and unit 11 gets its hit from that end.
TEST_F(SkillCasts, WavesGoLineByLineAndNeverHitTwiceWhereTheSkillEndsFirst) {
  GivenSkill({{.DealDelay = "1,0.4"}}, {.SelectRuleMuti = 6}, {2, 3, 8, 11});
  Cast(HitAll());
  PlayFor(0.7);
  EXPECT_EQ(Hurt(), (Uids{2, 3}));
  PlayFor(0.25);
  EXPECT_EQ(Hurt(), (Uids{2, 3, 8}));
  ASSERT_TRUE(PlayFor(0.1));
  // Two more seconds pass the moment at which the third wave was due; if it were still pending,
  // unit 11 would drop to 800.
  Advance(2);
  for (const int uid : {2, 3, 8, 11}) EXPECT_EQ(Unit(uid).hp, 900);
}

// Five targets in waves of two, 0.3 apart, make 2, then 4, then 5. Only the number is checked,
// since who is in a wave is left to chance.
TEST_F(SkillCasts, RandomWavesHaveTheirSizeAndTheRestFollows) {
  GivenSkill({{.DealDelay = "3,0.3,2"}}, {.SelectRuleMuti = 6}, {2, 3, 4, 5, 6});
  Cast(HitAll());
  for (const size_t hurt : {2, 4, 5}) {
    PlayFor(0.28);
    EXPECT_EQ(Hurt().size(), hurt);
  }
}

// One way for a projectile to fly. Both times are seconds from the cast; an endsAt equal to hitsAt
// means that the skill is not held beyond the hit.
struct Flight {
  const char* name;
  int type, trail;
  const char* aim;
  double hitsAt, endsAt;
};
struct Flights : SkillCasts, testing::WithParamInterface<Flight> {};

// The skill itself lasts 0.1, so whatever holds it longer is the projectile. For Curve the looks
// fall at 0.45 (unhurt), 0.65 (hit), 1.45 (still held) and 1.7 (over).
TEST_P(Flights, HitOnceAtTheirMomentAndHoldTheSkillUntilTheyAreGone) {
  const Flight& flight = GetParam();
  GivenSkill({{.ProjParticleId = 9008,
               .ProjType = flight.type,
               .ProjFlyTrailType = flight.trail,
               .ProjFlyTrail = "arc",
               .ProjFlyDuration = 0.5,
               .ProjFlyLastTime = 0.3,
               .ProjTargetInfo = flight.aim}},
             {.SkillLength = 0.1});
  Cast(HitAll());
  PlayFor(flight.hitsAt - 0.05);
  EXPECT_EQ(Unit(2).hp, 1000);
  PlayFor(0.2);
  EXPECT_EQ(Unit(2).hp, 900);
  // The 0.2 already played after the hit check's start is taken off, which ends this wait 0.05
  // before endsAt. Without the condition, Unknown would ask for a negative time.
  if (flight.endsAt > flight.hitsAt) EXPECT_FALSE(PlayFor(flight.endsAt - flight.hitsAt - 0.2));
  EXPECT_TRUE(PlayFor(0.25));
  Frames(1);
  EXPECT_TRUE(FindAll<SkillProjectile>().empty());
}
INSTANTIATE_TEST_SUITE_P(SkillCasts, Flights,
                         testing::Values(Flight{"Curve", 0, 0, "root#0,1,0", 0.5, 1.5},
                                         Flight{"AtTheCamp", 1, 0, "0,0,2", 0.5, 1.5},
                                         Flight{"OutAndBack", 0, 1, "", 0.5, 1},
                                         Flight{"Waiting", 2, 0, "root##0.4", 0.9, 1.9},
                                         Flight{"Pushing", 3, 0, "root##0.2#0.6#0.3", 1, 2.3},
                                         Flight{"Beam", 0, 2, "", 0.5, 0.8}, Flight{"Unknown", 0, 7, "", 3.1, 3.1}),
                         [](const auto& each) { return each.param.name; });

TEST_F(SkillCasts, ASweepHitsEachAsItPasses) {
  GivenSkill({{.ProjParticleId = 9010, .ProjType = 4, .ProjFlySpeed = 10}}, {.SelectRuleMuti = 6}, {2, 11});
  Cast(HitAll());
  // At speed 10 the sweep needs a tenth of a second for each unit of distance along x. The extra
  // 0.1 puts it just past unit 2, with unit 11 still ahead.
  PlayFor((PlaceOf(2).x - PlaceOf(1).x) / 10 + 0.1);
  EXPECT_EQ(Hurt(), Uids{2});
  EXPECT_TRUE(PlayFor(2));
  EXPECT_EQ(Unit(11).hp, 900);
}

TEST_F(SkillCasts, ASignalToGetUpThatCameTooLateDoesNotCutTheNextFallShort) {
  GivenSkill({{.DisplacementFactor = "0,6,0"}});
  Unit(2).PlayHit("hit", 0);
  // Comes while the unit is not in the air. If the signal were kept, it would end the float of the
  // throw that follows, and the animation at 0.4 would no longer be "floata".
  Ctrl(2).PlayFloatEnd();
  Advance(1);
  Cast(Use({}));
  PlayFor(0.4);
  EXPECT_EQ(Plays(2), "floata");
}

TEST_F(SkillCasts, AHitStopSlowsTheBattleForItsRealTime) {
  GivenRows(tableSailorSkillReleaseHitStopDao,
            {{.HitStopId = 1, .SkillId = skillId, .HitStopDuration = 0.2, .HitStopCurve = "heavy"}});
  GivenSkill({});
  HitStopCtrl& stops = *CurrentBattle()->hitStopCtrl;
  // A curve that has not been loaded starts no hit stop; the battle must not be left slowed by it.
  stops.HitStop(1, "never loaded");
  EXPECT_FALSE(stops.IsInHitStop());
  Cast(Use({}));
  PlayFor(0.02);
  // The ticks are given real seconds by hand, since the battle's own delta shrinks with the scale.
  // Two of 0.1 use up the duration of 0.2, and the scale returns to the fight speed.
  stops.Tick(0.1f);
  EXPECT_LT(TheClock().scale, 0.2);
  stops.Tick(0.1f);
  EXPECT_EQ(TheClock().scale, CurrentBattle()->GetFightSpeed());
  // The fight speed need not be 1, so the clock is set back by hand.
  TheClock().scale = 1;
}

TEST_F(SkillCasts, UnitsAreHiddenByTheirPlaceAroundTheTarget) {
  GivenSkill({}, {}, {2, 4, 5, 7, 8, 11});
  // Seen from target 8, direction 0 meets unit 5 and then unit 2: taking two hides both, passing
  // over one leaves just 2. The result keeps the battle's order, so 2 is listed before 5.
  // Direction -1 takes everyone but the caster and the target.
  const std::tuple<int, int, int, Uids> cases[] = {{-1, 0, 0, {2, 4, 5, 7, 11}},
                                                   {0, 0, 2, {2, 5}},
                                                   {0, 1, 1, {2}},
                                                   {1, 0, 1, {11}},
                                                   {2, 0, 1, {}},
                                                   {3, 0, 1, {7}},
                                                   {4, 0, 0, {8}},
                                                   {5, 0, 0, {}},
                                                   {7, 0, 1, {4, 5}},
                                                   {10, 0, 1, {4, 7}},
                                                   {11, 0, 9, {}}};
  for (const auto& [direction, passedOver, taken, hidden] : cases) {
    const auto chosen = SkillHideLogicTools::CalcAllHideUnits(Unit(), &Unit(8), CurrentBattle()->GetAllBattleHeros(),
                                                              direction, passedOver, taken);
    EXPECT_EQ(Each(chosen, &BattleHero::uid), hidden) << direction;
  }
}

TEST_F(SkillCasts, WhoIsHiddenOrStillHeldIsBackWhenTheSkillEnds) {
  GivenRows(tableSailorUltimateSkillHideLogicDao, {{.id = 1, .SkillId = skillId, .SelectDir = -1, .TimePoint = 0.2}});
  // The grab would last 9 seconds, so unit 2 can be home after 1.5 only because the end of the
  // skill lets go of it.
  GivenSkill({}, {.IsGrabbingSkill = 1, .GrabBoneName = "Bip001", .GrabStartTime = 0.2, .GrabLastTime = 9}, {2, 3});
  const Vec3 home = PlaceOf(2);
  const auto isSeen = [] { return Unit(3).node.GetBelow<SkinnedRenderer>()->Enabled(); };
  Cast(Use({}));
  PlayFor(0.5);
  EXPECT_TRUE(Unit(2).node.IsBelow(Unit(1).node));
  EXPECT_FALSE(isSeen());
  ASSERT_TRUE(PlayFor(1));
  EXPECT_EQ(PlaceOf(2), home);
  EXPECT_TRUE(isSeen());
}

// The server confirms the end of a turn as soon as it hears of it.
struct Turns : SkillCasts {
  struct Confirming : IBattleMessageLayer {
    using IBattleMessageLayer::IBattleMessageLayer;
    void CSFightUnitActionDone(int64_t uid, FightCampEnum) override { Ctrl(uid).ActionDone(); }
  };
  // The manager is a singleton that outlives the test, so the layer has to be taken from it before
  // the battle goes.
  void TearDown() override {
    BattleViewManager::Instance().connectLayer = nullptr;
    SkillCasts::TearDown();
  }
  // Needs at least one skill, because the first one opens the turn and the others are queued
  // behind it. The turn must be in the queue before the attack state is added and Attack starts
  // it.
  void BeginTurn(const std::vector<msg::SkillExport>& skills) {
    BattleViewCtrl& battle = *CurrentBattle();
    battle.manager.connectLayer = std::make_shared<Confirming>(battle.manager);
    auto& turn = *battle.heroOnceAction.emplace_back(std::make_shared<HeroOnceAction>());
    turn.SCNextActionReady({.skillExport = skills[0], .seqInfo = msg::Sequential{.seq = {Named(1)}}});
    for (const auto& skill : skills | std::views::drop(1)) turn.SCFightUnitAction({.skillExport = skill});
    Ctrl().ActionBegin(nullptr);
    turn.OnHeroOnceActionProcessBegin();
    battle.AddState<HeroAttackState>(BattleStateEnum::HeroAttack);
    battle.Attack();
  }
  // Ticks the QTE by hand before every look, and counts the turn as over when unit 1 is idle
  // again, within 20 seconds.
  bool PlayTurn() {
    return Until([] { return Ctrl().TickQTE(TheClock().delta), Ctrl().AsIdle() != nullptr; }, 20);
  }
};

TEST_F(Turns, AUnitRunsUpStrikesAndReturnsWithThoseItHasThrown) {
  GivenSkill({{.ReleaseTime = 0.2, .DisplacementFactor = "3,3,0"}}, {.AttackStandType = 1, .AttackStandFixValue = 1});
  const Vec3 home = PlaceOf(1), foesHome = PlaceOf(2);
  BeginTurn({Use({Change(2, hp, -100)})});
  ASSERT_TRUE(Until([] { return Unit(2).hp == 900; }));
  // Measured from the foe's old place, because the blow that took the 100 has also begun to throw
  // it.
  EXPECT_NEAR(PlaceOf(1).x, foesHome.x - 1.5, 0.01);
  ASSERT_TRUE(PlayTurn());
  EXPECT_EQ(PlaceOf(1), home);
  EXPECT_LT(Distance(PlaceOf(2), foesHome), 0.01);
}

TEST_F(Turns, ACloseUpThatOutlastsItsTurnEndsForAllWithTheNext) {
  GivenSkill({{}});
  auto& shots = *Unit().skillAniMounter->Get<SkillSpecialViewCtrl>()->closeUpCamera;
  shots.allSkillCloseUpClips = std::vector<SkillCloseUpCameraClip>{{Skill().skillAniName + "_c", 0, 90, 90}};
  BeginTurn({Use({})});
  ASSERT_TRUE(PlayTurn());
  ASSERT_TRUE(Unit(2).curSpecialCameraSkill);
  // Without clips the second turn brings no close-up of its own, so the flag on unit 2 can only be
  // one left over from the first.
  shots.allSkillCloseUpClips = std::vector<SkillCloseUpCameraClip>{};
  // BeginTurn appends to the queue, so the finished turn is dropped first.
  CurrentBattle()->heroOnceAction.clear();
  BeginTurn({Use({})});
  EXPECT_FALSE(Unit(2).curSpecialCameraSkill);
  ASSERT_TRUE(PlayTurn());
}

TEST_F(Turns, AnUnknownSkillCountsUnseenAndTheTurnGoesOn) {
  GivenSkill({{}}, {}, {2, 3});
  auto unknown = Use({Change(3, hp, -1000)}, {}, {3});
  // No skill belongs to this id, so nothing can be shown, yet the loss and the death of unit 3
  // must still count and the second skill must follow.
  unknown.skill = msg::OperateSkill{.skillClass = -1, .skillId = 404};
  BeginTurn({unknown, Use({Change(2, hp, -100)})});
  ASSERT_TRUE(PlayTurn());
  EXPECT_TRUE(Ctrl(3).AsDead());
  EXPECT_EQ(Unit(2).hp, 900);
}

TEST_F(Turns, ASkillThatIsFinishedAtOnceCountsAndOneThatIsAbandonedLeavesNothingInTheAir) {
  GivenSkill({{.ProjParticleId = 9003, .ProjFlyTrail = "arc", .ProjFlyDuration = 2}});
  BeginTurn({Use({Change(2, hp, -100)}), Use({Change(2, hp, -300)})});
  const auto inFlight = [] { return FindAll<SkillProjectile>().size(); };
  ASSERT_TRUE(Until([&] { return inFlight() == 1; }));
  // Applies the first skill's 100 without waiting for the 2 seconds of its flight.
  Ctrl().AttackState().FinishSkillAtOnce();
  EXPECT_EQ(Unit(2).hp, 900);
  // Two in the air: the projectile of the finished skill flies on beside that of the second.
  ASSERT_TRUE(Until([&] { return inFlight() == 2; }));
  Ctrl().AttackState().ForceOver();
  // Longer than a flight of 2 seconds, so a projectile that had been left over would have landed
  // and taken the second skill's 300.
  Advance(3);
  EXPECT_EQ(inFlight(), 0u);
  EXPECT_EQ(Unit(2).hp, 900);
  EXPECT_TRUE(Ctrl().AsIdle());
}
}
