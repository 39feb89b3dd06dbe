/*
 * Drives single units on the field without a whole turn around them: where they stand, how records
 * change their numbers, how they move, fall and return, and what they look like meanwhile. A test
 * lays down its table rows first, then makes the units, then acts through a unit's controller and
 * advances the clock. The state is read from the node's place, the animation that plays and the
 * model's transparency, since those are what a player would see. The last tests need little or no
 * field: they check the rules that pick targets and the scene objects tied to the story.
 */
#include "assets/load_events/ModelLoadEvent.h"
#include "battle/Events.h"
#include "battle/exports/BattleExportUtility.h"
#include "battle/OnTheField.h"
#include "battle/presentation/BattleSceneFightManager.h"
#include "battle/presentation/ViewPositionCalc.h"
#include "battle/units/BattleHeroFollower.h"
#include "battle/units/places/Selector.h"
#include "battle/units/states/BattleHeroDeadState.h"
#include "features/tasks/TaskData.h"
#include "kit/game/HeardEvents.h"
#include "protocol/task.h"
#include "queries/TableBuffBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "queries/TableSceneFightBlo.h"
#include "render/models/looks/ModelTransparentKit.h"

namespace {
using enum FightCampEnum;

struct Units : OnTheField {
  static BHFunctionMgr& Moves() { return Ctrl().bhFunctionMgr; }
  // Overwrites id, model, scale and height, so a caller sets just the fields it is about. Model 7
  // is added as a second one of another size. Has to come before GivenUnits.
  static void GivenModel(TableSailorModel row) {
    row.ModelId = sailor, row.ModelRes = "sailor_111001", row.IsMain = 1, row.ModelScale = 1, row.Height = 1.8;
    GivenRows(tableSailorModelDao, {row, {.ModelId = 7, .ModelRes = "crab", .ModelScale = 2, .Height = 1}});
  }
  // The lowest and the highest that it gets, until it stands again.
  std::pair<float, float> HeightsOfFlight() {
    // Both start at 0, so a unit that only rises has a lowest of 0, and one that is only pushed
    // down a highest of 0.
    float low = 0, high = 0;
    EXPECT_TRUE(Until([&] {
      low = std::min(low, PlaceOf().y), high = std::max(high, PlaceOf().y);
      return !Moves().IsFunctionDoing();
    }));
    EXPECT_EQ(PlaceOf().y, 0);
    return {low, high};
  }
  // Hands a record for unit 1 straight to the calculation, with no skill or hit between.
  static void Change(int propId, double delta, double newValue = 0) {
    auto change = std::make_shared<PropertyExport>();
    change->target = {1, Left}, change->propId = propId, change->deltaValue = delta, change->newValue = newValue;
    BattleExportUtility::CalcExport(change);
  }
};
}

TEST_F(Units, StandInTheirPlacesWithAModelAndGiveAllBack) {
  GivenUnits({Fighter(1, 0, 0), Fighter(2, 1, 12)});
  EXPECT_EQ(Unit(2).node.Name(), "Right_2_111001");
  EXPECT_EQ(PlaceOf(1), (Vec3{-4, 0, 2}));
  // Rows go outward from x = 4 in steps of 2, so slot 12, in the fourth row, stands at 4 + 3 * 2 =
  // 10. The left side has its x mirrored.
  EXPECT_EQ(PlaceOf(2), (Vec3{10, 0, -2}));
  EXPECT_GT(Unit(1).node.Forward().x, 0.99f);
  EXPECT_EQ(ViewPositionCalc::GetCampCenterPosition(Right, {1, 0, 0}), (Vec3{6, 0, 2}));
  ASSERT_TRUE(Unit().IsAnimatorEnable());

  // After Clear the shared model must have no users left, and later calls on the unit have to cope
  // with there being no model: the particle is simply null.
  Unit(1).Clear();
  Unit(2).Clear();
  const auto& loads = *BattleViewManager::Instance().loadEventManager;
  EXPECT_EQ(loads.GetLoadEvent<ModelLoadEvent>(sailor, "fight01")->RefCount(), 0);
  EXPECT_FALSE(Unit().IsLoadResourceComplete());
  EXPECT_EQ(Unit().PlayParticle(18), nullptr);
}

TEST_F(Units, RecordsChangeTheirNumbersWithinBounds) {
  GivenUnits();
  HeardEvents heard;
  heard.Hear(CommonEvent::ON_HERO_HP_CHANGE);
  const struct {
    int propId;
    double delta, newValue, hp;
    // Property 2 raises the maximum to 2000 and hp grows in proportion, 250 to 500. Huge changes
    // of property 100 stop at that maximum and at 0, and property 102 leaves hp alone. The last
    // number is how many hp events are heard; the half point lost in the first step brings none.
    size_t refreshes;
  } steps[] = {{100, -0.5, 0, 249.5, 0}, {100, 0.5, 0, 250, 1}, {2, 0, 2000, 500, 1},
               {100, 1e30, 0, 2000, 1},  {102, -5, 0, 2000, 0}, {100, -1e30, 0, 0, 1}};
  for (const auto& step : steps) {
    Change(step.propId, step.delta, step.newValue);
    EXPECT_EQ(Unit().hp, step.hp) << step.propId << " " << step.delta;
    EXPECT_EQ(heard.Take().size(), step.refreshes) << step.propId << " " << step.delta;
  }
  // The fraction is dropped rather than kept, which leaves 3 whole points; a huge gain stops at 6.
  Change(103, -1.9);
  EXPECT_EQ(Unit().actionPoint, 3);
  Change(103, 1e30);
  EXPECT_EQ(Unit().actionPoint, 6);
}

TEST_F(Units, ARushEndsOnItsTargetAtAnyFrameRateAndAJumpLeadsHome) {
  GivenUnits();
  const Vec3 home = PlaceOf(), far{26, 0, 0};
  // At four frames a second one step covers much ground, so the last one has to be cut off at the
  // target instead of passing it.
  for (double frame : {1.0 / 60, 0.25}) {
    Moves().rushFunction.Begin(home, far);
    EXPECT_EQ(Plays(), "jumpf");
    while (Moves().IsFunctionDoing()) {
      Frames(1, frame);
      EXPECT_LE(PlaceOf().x, far.x);
    }
    EXPECT_EQ(PlaceOf(), far);
    Ctrl().IdleState().Back(SpecialCamJumpbackType::Normal);
    // The way back starts 10 behind home, not at the place where the rush ended, and the unit then
    // leaps in from there.
    EXPECT_EQ(PlaceOf(), (home - Vec3{10, 0, 0}));
    HeightsOfFlight();
    EXPECT_EQ(PlaceOf(), home);
  }
  Unit().node.SetLocalPosition(far);
  Ctrl().IdleState().Back(SpecialCamJumpbackType::Shock);
  // The other way back is a high leap from where the unit stands, above 5 before it lands at home.
  EXPECT_GT(HeightsOfFlight().second, 5);
  EXPECT_EQ(PlaceOf(), home);
}

TEST_F(Units, OneThatVanishesOnItsWayIsSeenAgainAlsoWhenItIsStopped) {
  GivenModel({.RushJumpbType = 1, .RushAniStartTime = 0.2, .RushAniStopTime = 0.5});
  GivenUnits();
  const auto& look = *Unit().GetModelRenderKit()->GetModelInVisibleKit();
  const Vec3 home = PlaceOf();
  Moves().rushFunction.Begin(home, {});
  // Between 0.2 and 0.5 the unit is invisible and has not yet left its place.
  Advance(0.35);
  EXPECT_EQ(look.GetTransparentValue(), 0);
  EXPECT_EQ(PlaceOf(), home);
  // Stopping in that window must finish both things that are still open: the unit is seen again
  // and stands at the target.
  Moves().rushFunction.ForceStop();
  Frames(1);
  EXPECT_EQ(look.GetTransparentValue(), 1);
  EXPECT_EQ(PlaceOf(), Vec3());
}

TEST_F(Units, BlowsThrowThemUpToALimitOrIntoTheGround) {
  GivenUnits();
  // The second argument limits the height. The peak may lie a little above 2, since a frame can
  // carry it past.
  Ctrl().IdleState().Force({0, 10, 0}, 2);
  Frames(2, 0);  // a pause must not count as a landing
  EXPECT_EQ(Plays(), "floata");
  EXPECT_NEAR(HeightsOfFlight().second, 2.1, 0.2);
  Advance(0.2);
  EXPECT_EQ(Plays(), "Idle");

  // Pushes down to a lowest of about -1. The 0.3 is a delay, which is why the unit is still at 0
  // after 0.2.
  Moves().forceUnderFunction.Force({0, -5, 0}, -1, DisplacementAniType::KeepCurAni, 0.3f);
  Advance(0.2);
  EXPECT_EQ(PlaceOf().y, 0);
  EXPECT_NEAR(HeightsOfFlight().first, -1.1, 0.2);
}

TEST_F(Units, AHugeOneIsNeverThrownAndTakesEffectsOnItsReflection) {
  GivenModel({.IsHuge = 1, .HugeModelViewScale = 0.5f});
  GivenUnits();
  // A huge model stands further back than the -4 of a normal one in the first row.
  EXPECT_EQ(PlaceOf(), (Vec3{-7, 0, 2}));
  Ctrl().IdleState().Force({0, 10, 0}, 2);
  // The throw is refused altogether, so no movement has begun.
  EXPECT_FALSE(Moves().IsFunctionDoing());
  const auto* effect = Unit().PlayReflectParticle(18, "root", true);
  ASSERT_TRUE(effect);
  EXPECT_TRUE(effect->node.IsBelow(*Unit().CurModelCell()->reflectObj));
}

TEST_F(Units, TheFallenFadeAndCanBeRevived) {
  GivenUnits();
  Ctrl().Dead();
  Frames(2);
  ASSERT_TRUE(Ctrl().AsDead());
  EXPECT_TRUE(Ctrl().AsDead()->IsDying());
  EXPECT_EQ(Plays(), "Dead");
  Advance(1.5);
  EXPECT_FALSE(Unit().sailorActor->node.Active());

  Ctrl().AsDead()->Revive();
  Advance(0.5);
  EXPECT_TRUE(Unit().isAlive && Ctrl().AsIdle() && Unit().sailorActor->node.Active());
  EXPECT_EQ(Plays(), "Idle");
  // The fade has to be undone as well; an active actor with a transparency of 0 would stay unseen.
  EXPECT_EQ(Unit().GetModelRenderKit()->GetModelInVisibleKit()->GetTransparentValue(), 1);
}

TEST_F(Units, OneThatTheServerReportsAliveAgainIsSeen) {
  GivenUnits();
  Ctrl().Dead();
  // Long enough for the dead unit to fade and be switched off before the server's record brings it
  // back.
  Advance(2);
  Unit().Refresh(Fighter(1, 0, 2));
  Advance(0.5);
  EXPECT_TRUE(Unit().isAlive && Unit().sailorActor->node.Active());
  EXPECT_EQ(Unit().GetModelRenderKit()->GetModelInVisibleKit()->GetTransparentValue(), 1);
}

TEST_F(Units, AFallenSummonThatIsCalledAgainLiesUntilItsTurn) {
  GivenUnits();
  BattleUnitManager& units = *CurrentBattle()->unitManager;
  msg::FightHero called = Fighter(9, 0, 5);
  called.parentUnit = 1;
  EXPECT_FALSE(units.SummonHeroPrepare(called) &&
               std::ranges::count(CurrentBattle()->GetAllLeftBattleHeros(), &Unit(9)));
  units.SummonHero(called);
  ASSERT_TRUE(Until([&] { return units.Tick(), Unit(9).IsLoadResourceComplete(); }));
  // Preparing and then summoning enters the unit once, not twice.
  EXPECT_EQ(std::ranges::count(CurrentBattle()->GetAllLeftBattleHeros(), &Unit(9)), 1);
  Ctrl(9).Dead();
  Advance(2);
  // Preparing a fallen summon again must not wake it; that is left to SummonHero.
  units.SummonHeroPrepare(called);
  EXPECT_FALSE(Unit(9).isAlive);
  units.SummonHero(called);
  EXPECT_TRUE(Unit(9).isAlive);
}

TEST_F(Units, AHitPausesItsAnimationOnceHoweverManyFollow) {
  GivenUnits();
  const float pause[] = {0.1f, 0.5f};
  // The second hit finds the speed already at 0. If that were remembered as the speed to return
  // to, the animation would stay frozen after the pause.
  for (int hit = 0; hit < 2; ++hit) {
    Unit().PlayHit("hit", 0, {}, pause);
    Advance(0.2);
    EXPECT_EQ(Unit().GetAnimator()->Speed(), 0);
  }
  Advance(0.6);
  EXPECT_EQ(Unit().GetAnimator()->Speed(), 1);
}

TEST_F(Units, TheLastDizzinessCounts) {
  GivenUnits();
  Ctrl().Dizzy(true, 1, "dizzy2");
  // The blend comes from the digit at the end of the name: 2 for "dizzy2", 0 for "di" without one.
  // The newest entry counts, and when it is removed the older one takes over again.
  Ctrl().Dizzy(true, 2, "di");
  EXPECT_EQ(Unit().GetAnimator()->Parameter("DizzyBlend"), 0);
  Ctrl().Dizzy(false, 2, "");
  // An id that was not added changes nothing.
  Ctrl().Dizzy(false, 9, "");
  EXPECT_EQ(Unit().GetAnimator()->Parameter("DizzyBlend"), 2);
  Ctrl().PlayIdle(true);
  Advance(0.3);
  EXPECT_EQ(Plays(), "stunned");
  Ctrl().Dizzy(false, 1, "");
  Advance(0.3);
  EXPECT_EQ(Plays(), "Idle");
}

TEST_F(Units, ASkillGrowsOneModelIntoAnother) {
  GivenModel({});
  GivenRows(tableSailorSkillAnimationDao, {{.id = 1, .IsHaveTrans = 1, .AnimationInfo = 5}});
  GivenRows(tableSailorModelAnimationDao,
            {{.id = 1, .ModelId = sailor, .AniName = "attack01"}, {.id = 2, .ModelId = 7, .AniName = "attack02"}});
  GivenRows(tableSailorModelTransDao, {{1, 5, 1, 1, 2, 0, 1, 1, "0.5,1.5"}});
  GivenUnits();
  ActorCell& actor = *Unit().sailorActor;
  actor.LoadSkillAnimation(1, 0);
  // Gives the models time to load before the actor is told that its resources are complete.
  Advance(0.5);
  actor.OnLoadResoruceComplete();

  actor.PlaySkillAnimation(1, false);
  Advance(0.55);
  EXPECT_NEAR(actor.curModelCell->node.LocalScale().x, 1, 0.1);
  Advance(0.6);
  EXPECT_EQ(actor.curModelCell->modelId, 7);
  EXPECT_EQ(Plays(), "attack02");
  // The height follows the new model: 1 in its row times its scale of 2.
  EXPECT_EQ(Unit().GetHeight(), 2);
  // Has to undo the growth as well as the change of model, or the next skill would start from a
  // wrong size.
  actor.Reset();
  EXPECT_EQ(actor.curModelCell->node.LocalScale().x, 1);
  EXPECT_FALSE(actor.allModelCells[7]->node.Active());
}

TEST_F(Units, FollowersShareAStaticModelUntilTheLastOneGoes) {
  GivenModel({});
  GivenRows(tableBuffViewSummonDao,
            {{.id = 3, .modelId = 7, .modelScale = 1, .isStatic = 1, .standPosType = 2, .standPosArgs = "2,0,1"}});
  GivenUnits({Fighter(1, 1, 1), Fighter(2, 1, 2), Fighter(3, 0, 2)});
  auto *first = Unit(1).CreateFollower(3, nullptr), *second = Unit(2).CreateFollower(3, nullptr);
  ASSERT_TRUE(Until([&] { return first->isLoaded() && second->isLoaded(); }));
  // A handle, since the model may be destroyed with its last follower and the final check has to
  // notice that.
  const Handle<Node> model = first->instModel;
  EXPECT_EQ(model, second->instModel);
  EXPECT_EQ(second->node.LocalPosition(), (Vec3{5, 0, 3}));

  // The second follower goes first, while the first still uses the model, so it must stay.
  Unit(2).DestoryFollower(second);
  Frames(2);
  EXPECT_TRUE(model && model->ActiveInTree());
  Unit(1).DestoryFollower(first);
  Frames(2);
  EXPECT_FALSE(model && model->ActiveInTree());
}

TEST_F(Units, RulesPickTheirPlaces) {
  Selector::Blocks field;
  // Both sides get all twelve slots, three to a row. An area is cut off at the edge: rule 8 takes
  // 1 2 4 5 from slot 1, but from slot 10 just 10 11, as no row follows.
  for (int id = 1; id <= 12; ++id) field.insert(field.end(), {{id, Left}, {id, Right}});
  const struct {
    int rule, base;
    std::string_view area;
  } areas[] = {{0, 5, "5"},
               {1, 1, "1 2 4"},
               {2, 8, "2 5 8 11"},
               {8, 1, "1 2 4 5"},
               {8, 10, "10 11"},
               {9, 5, "5 1 3 7 9"},
               {10, 5, "2 4 6 8 11 5"},
               {11, 4, "4"},
               {13, 1, "1 2 4 7 5 8"},
               {22, 2, "2 5 7 8 9 11"},
               {24, 4, "1 2 3 4 5 6"},
               {16, 5, "none"},
               {25, 5, "none"}};
  for (const auto& [rule, base, wanted] : areas) {
    const auto area = Selector::SelectMuti(field, {base, Right}, rule);
    // Every id is added with a space before it, and substr(1) drops the first one. The order
    // counts too: rule 9 names the base slot 5 before the others. "none" stands for a rule that
    // gives no area at all.
    std::string ids = area ? "" : " none";
    for (const auto& block : area.value_or(Selector::Blocks())) ids += fmt::format(" {}", block.ToFPId());
    EXPECT_EQ(ids.substr(1), wanted) << rule;
  }

  GivenUnits({Fighter(1, 0, 3), Fighter(2, 1, 1), Fighter(3, 1, 3), Fighter(4, 1, 7), Fighter(5, 1, 10)});
  Unit(4).hp = 1;
  // The rearmost unit, in slot 10, is dead, so rule 2 has to settle for slot 7.
  Unit(5).isAlive = false;
  for (const auto [rule, id] : {std::pair{0, 1}, {1, 3}, {2, 7}, {4, 1}, {5, 7}})
    EXPECT_EQ(Selector::SelectSingle(field, {3, Left}, rule), BattleBlockSolt(id, Right)) << rule;
  // Rule 105 gives back the caster's own slot instead of a foe's.
  EXPECT_EQ(Selector::SelectSingle(field, {3, Left}, 105), BattleBlockSolt(3, Left));
}

TEST_F(Units, TheGroundFollowsTheStory) {
  // Task 103 lies within 100-105, so its state decides whether the gate is shown. The second path
  // leads to no object and must not disturb the first.
  GivenRows(tableSceneFightExtraDao, {{1, 9, 1, 1, "100-105", 1, "cove/gate;cove/nothing"}});
  Node& gate = MakeNode("gate", &MakeNode("cove"));
  for (const auto [state, isShown] : {std::pair{TaskState::TASK_DOING, false}, {TaskState{5}, true}}) {
    TaskData::Instance().UpdateTaskList({msg::TaskInfo{.taskId = 103, .type = TaskType::MAIN_LINE, .state = state}});
    BattleSceneFightManager::Instance().ShowHideSceneFightGameObjects(9);
    EXPECT_EQ(gate.Active(), isShown);
  }
}
