/*
 * Follows trips of the player from request to outcome, across areas, transfer points, lines and
 * scenes. SetUp fills the tables, has AutoPathManager rebuild its routes from them and enters the
 * town; Go then starts a trip whose results are noted in outcomes. The tests play the server: they
 * call Enter or move the player, and then trigger the event that tells the manager to go on. Since
 * the manager is a singleton, listeners are registered on it and may outlive the body of a test.
 */
#include "common/Controls.h"
#include "common/Walks.h"
#include "data/player/SceneInfoData.h"
#include "features/tasks/Events.h"
#include "features/tasks/TaskEvent.h"
#include "framework/events/EventManager.h"
#include "kit/GivenRows.h"
#include "protocol/scene.h"
#include "queries/TableSceneBlo.h"
#include "scene/auto_path/AutoPathHelper.h"
#include "scene/auto_path/OnFoot.h"
#include "scene/Events.h"
#include "scene/kinds/SceneSeaArea.h"
#include "scene/objects/GameMonsterManager.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePickManager.h"
#include "scene/objects/GameTpManager.h"
#include "startup/Events.h"
#include "startup/loading/CountdownArgs.h"
#include "tables/TableSailorModel.h"
#include "tables/TableSceneMonster.h"
#include "tables/TableSceneTransformPoint.h"
#include "tables/TableSeaAreaNavMesh.h"
#include "tables/TableText.h"
#include "ui/GlobalLazyMessageManager.h"

using namespace AutoPathTargets;
using enum AutoPathResultType;

namespace {
using Cause = AutoPathResultCause;
using Outcomes = std::vector<AutoPathResultType>;
constexpr int town = 1, field = 2, cave = 3, nowhere = 4;
// The tens digit of a place is its scene and the last digit its position there: 14 is position 4
// of scene 1. SetUp takes the ids apart in this way, so a new place has to keep to it.
constexpr int square = 11, gate = 12, jetty = 13, islet = 14, meadow = 21, caveMouth = 22, lair = 31, lost = 41;
constexpr int toField = 120, toIslet = 130, toCave = 230, mayor = 7;

// The town has an islet that only a transfer point leads to. Its gate leads to the field, and that to the cave.
struct TripsTest : OnFoot {
  void SetUp() override {
    OnFoot::SetUp();
    GivenRows(tableTextDao, {"digging|Digging", "AutoGo_ToNpc|To {0}", "text_autopath_fail_cross_server|Too far"});
    GivenRows(tableSceneDao, {{.id = town}, {.id = field}, {.id = cave}, {.id = nowhere}});
    // All lie along z = 5 and are circles of 8 units, to be stood 2 units before.
    const auto area = [](int id, int x, int group) {
      // The gate, for example, becomes "12|1|2|25|5|0|1|1|8|2|1": scene 1, position 2, centre at x
      // 25, nav group 1.
      return fmt::format("{}|{}|{}|{}|5|0|1|1|8|2|{}", id, id / 10, id % 10, x, group);
    };
    // The last number is the nav group. The islet has one of its own within the town, and no
    // transfer point leads to the group of the lost area.
    GivenRows(tableSceneAreaDao, {area(square, 5, 1), area(gate, 25, 1), area(jetty, 15, 1), area(islet, 45, 2),
                                  area(meadow, 5, 3), area(caveMouth, 15, 3), area(lair, 5, 4), area(lost, 5, 5)});
    const auto point = [](int id, int from, int to) {
      return TableSceneTransformPoint{id, from / 10, from % 10, 1, to / 10, to % 10};
    };
    GivenRows(tableSceneTransformPointDao,
              {point(toField, gate, meadow), point(toIslet, jetty, islet), point(toCave, caveMouth, lair)});
    // Position 2 is the gate. The row faces the NPC to the left, while the test of arriving in
    // front turns the live object to the right.
    GivenRows(tableSceneNpcDao, {{.id = mayor, .sceneId = town, .positionId = 2, .directionX = -1}});
    trips.Init();
    // The routes are cached, so this has to follow the rows of areas and transfer points.
    trips.RebuildCache();
    Enter(town);
  }

  // Puts the player at x 2 of a scene, with that scene's transfer points. The ground is the same
  // for every scene: open from 0 to 30, a wall to 40, and an islet to 50. GivenScene clears all
  // objects, so the points are created after it.
  void Enter(int sceneId) {
    GivenScene(sceneId, {"000#1"}, {2, 0, 5});
    for (const auto* row : tableSceneTransformPointDao.GetByOneIndex(sceneId)) {
      const auto x = static_cast<float>(TableSceneBlo::GetTableSceneArea(sceneId, row->positionId)->centerX);
      // The row's id also serves as the guid, which lets the tests compare the guid in a request
      // with toField or toCave.
      Appear<GameTpManager>(row->id, {x, 0, 5}, &TransferPointParam::transferId, row->id);
    }
  }

  // Creates an object through its manager. The member pointer says which field of Param takes the
  // table id, since that field is named differently for each kind.
  template <class Manager, class Param>
  static GameObj& Appear(int64_t guid, const Vec3& position, int Param::* tableId, int id) {
    Param param;
    param.Guid = guid;
    param.Position = position;
    param.*tableId = id;
    return *Manager::Instance().CreateObj(param);
  }
  static GameObj& GivenMonster(int64_t guid, const Vec3& position) {
    return Appear<GameMonsterManager>(guid, position, &MonsterParam::MonsterId, 9);
  }

  AutoPathCallback Noted() {
    return [this](const AutoPathResult& result) { outcomes.push_back(result.type); };
  }
  void Go(std::shared_ptr<AutoPathTarget> target) { AutoPathHelper::PlayerAutoGotoTarget(std::move(target), Noted()); }

  template <class Argument>
  std::shared_ptr<std::vector<Argument>> Heard(GameEvent<Argument> event) {
    // The list is shared with the listener, so an event that comes after the test's own copy is
    // gone still has somewhere to go.
    auto heard = std::make_shared<std::vector<Argument>>();
    trips.On(event, [heard](const Argument& argument) { heard->push_back(argument); });
    return heard;
  }

  AutoPathManager& trips = AutoPathManager::Instance();
  Outcomes outcomes;
};
}

TEST_F(TripsTest, AStepWalksProceedsTeleportsOrFails) {
  const auto& usual = AutoPathRule::DefaultRule;
  const auto& always = AutoPathRule::DailyTaskNpcDefaultRule;
  const auto& ifVisited = AutoPathRule::FieldPreviewAutoPathRule;
  // The field is left out on purpose: ifVisited teleports to the cave but goes by transfer point
  // to the field.
  Data<SceneInfoData>().visitedSceneIds = {town, cave};
  // The causes are flags. A route to another scene through transfer points carries CrossNavGroup
  // and CrossScene together, while a teleport there carries CrossScene alone. The lost area has no
  // route, so the usual rule fails where the teleporting one succeeds.
  const struct {
    std::shared_ptr<AutoPathTarget> target;
    AutoPathRule rule;
    AutoPathResultType type;
    int cause;
  } cases[] = {
      {FromSceneArea(gate), always, Direct, Cause::None},
      {FromSceneArea(islet), always, Proceeding, Cause::CrossNavGroup},
      {FromSceneArea(lair), usual, Proceeding, Cause::CrossNavGroup | Cause::CrossScene},
      {FromSceneArea(lair), ifVisited, Teleport, Cause::CrossScene},
      {FromSceneArea(meadow), ifVisited, Proceeding, Cause::CrossNavGroup | Cause::CrossScene},
      {FromSceneArea(meadow), always, Teleport, Cause::CrossScene},
      {FromSceneArea(lost), usual, Fail, Cause::None},
      {FromSceneArea(lost), always, Teleport, Cause::CrossScene},
      {FromPoint(town, 2, {2, 0, 5}), usual, Teleport, Cause::CrossLine},
      {FromPoint(field, {2, 0, 5}), usual, Fail, Cause::FindPathFail},
      {FromNpc(99), usual, Fail, Cause::DestinationResolveFail},
      {FromGenericGameObj(5), usual, Fail, Cause::DestinationResolveFail},
      {nullptr, usual, Fail, Cause::InvalidArgument},
  };
  for (const auto& [target, rule, type, cause] : cases) {
    const AutoPathResult result = trips.PlayerAutoGotoTargetSingleStep(target, {}, rule);
    EXPECT_EQ(std::pair(result.type, result.cause), std::pair(type, cause)) << (target ? target->ToString() : "");
  }
}

TEST_F(TripsTest, NobodyIsTeleportedWhoSteersOrIsAtSea) {
  const auto teleport = [&] { return trips.PlayerTeleportToTarget(FromSceneArea(lair), {}).cause; };
  Host().Steer({1, 0});
  EXPECT_EQ(teleport(), Cause::InvalidOperation);
  // Without this the player would still be steering, and the second refusal might have the first
  // one's cause.
  Host().StopOwnMovement();
  scene->SceneType = msg::SceneMapTypeEnum::MAP_TYPE_KRAISLAND;
  EXPECT_EQ(teleport(), Cause::ConditionCheckFail);
}

TEST_F(TripsTest, AtSeaOnlyTheWatersAroundLandNeedAMesh) {
  GivenRows(tableSeaAreaNavMeshDao, {"1|1|0,0,20|40,0,20|40,0,0|0,0,0"});
  const auto sea = std::make_shared<SceneSeaArea>();
  sea->SceneID = 1;
  sea->SceneType = msg::SceneMapTypeEnum::MAP_TYPE_KRA;
  SceneManager::Instance().currentScene = sea;
  EXPECT_TRUE(trips.IsAutoPathablePoint({-500, 0, 0}, {5, 0, 5}));
  // The waters in the table reach from x 0 to 40 and z 0 to 20, edge included. At z 20 the point
  // still needs a mesh and has none, and one unit further it is open sea.
  EXPECT_FALSE(trips.IsAutoPathablePoint({}, {35, 0, 20}));
  EXPECT_TRUE(trips.IsAutoPathablePoint({}, {35, 0, 21}));
}

TEST_F(TripsTest, ATargetOnAnotherLineAsksForThatLine) {
  Data<SceneInfoData>().visitedSceneIds = {town};
  Go(FromGenericGameObj(5, square, 3));
  Live(0.2);
  ASSERT_TRUE(Until([&] { return server.Last<msg::CSTransferScene>(); }));
  EXPECT_EQ(server.Last<msg::CSTransferScene>()->lineId, 3);
}

TEST_F(TripsTest, TheLineOfAnotherServerIsRefusedWithATip) {
  auto& maps = Data<SceneInfoData>();
  maps.privateSceneMapIds = {town};
  maps.serverCount = 2;
  // Which of the two lines belongs to the other server is asked of the data and not assumed.
  const int line = maps.IsCrossServerLineId(town, 2) ? 2 : 3;
  Go(FromPoint(town, line, {}));
  // No frame has run since Go, so the refusal must be reported within the call itself.
  EXPECT_EQ(outcomes, Outcomes({Fail}));
  EXPECT_TRUE(Until([&] { return std::ranges::count(Texts(), "Too far") > 0; }));
}

TEST_F(TripsTest, ATripToAnNpcEndsInFrontOfItOnce) {
  GameObj& npc = Appear<GameNpcManager>(70, {25, 0, 5}, &NpcParam::npcId, mayor);
  npc.SetDirection(Vec3::right);
  Go(FromNpc(mayor));
  Live(6);
  EXPECT_EQ(outcomes, Outcomes({Direct}));
  EXPECT_NEAR(Host().GroundDistanceTo(npc.Position()), 2, 0.01);
  // The player stands two units off, within 60 degrees of the way the NPC faces. The least x is
  // therefore 25 + 2 * cos 60 = 26, less a little for rounding.
  EXPECT_GT(Host().Position().x, 25.9);
  EXPECT_FALSE(trips.IsPlayerAutoPathingToTarget());

  Go(FromNpc(mayor));
  EXPECT_EQ(outcomes, Outcomes({Direct, Direct})) << "whoever is there arrives at once";
}

TEST_F(TripsTest, ATripGoesOnThroughTwoTransferPoints) {
  Go(FromSceneArea(lair));
  for (const auto [point, next] : {std::pair{toField, field}, {toCave, cave}}) {
    Live(6);
    // The walk ends in a request, and the trip then waits for the new scene. Enter has to come
    // before the event, because the trip looks for its next point in the scene it finds.
    ASSERT_TRUE(Until([&] { return server.Last<msg::CSTransferPoint>(); }));
    EXPECT_EQ(server.Last<msg::CSTransferPoint>()->guid, point);
    Enter(next);
    EventManager::TriggerEvent(CommonEvent::On_SceneEntered);
    Live(1.4);
    // After entering, the trip pauses for more than 1.4 seconds before it walks on.
    EXPECT_FALSE(trips.IsPlayerInAutoPathState());
  }
  // The steps between scenes are not reported, so the callback hears just the end of the whole
  // trip.
  EXPECT_EQ(outcomes, Outcomes());
  Live(2);
  EXPECT_EQ(outcomes, Outcomes({Direct}));
}

TEST_F(TripsTest, ATripGoesOnAfterATransferWithinTheScene) {
  Go(FromPoint(town, {48, 0, 2}));
  Live(3);
  // The islet is behind the wall, so the walk first leads to the transfer point on the jetty.
  EXPECT_EQ(Host().TPosition(), TInt3(15000, 0, 5000));
  // Stands in for the server, which would move the player and then send word of the transfer.
  Host().SetPosition({45, 0, 5});
  EventManager::TriggerEvent(CommonEvent::On_PlayerTransfered, int64_t{toIslet});
  Live(2);
  EXPECT_EQ(outcomes, Outcomes({Direct}));
}

TEST_F(TripsTest, ATripGoesOnWhenAJumpHasLanded) {
  Go(FromPoint(town, {48, 0, 2}));
  Live(3);
  // The transfer is announced while the player is still in the air. The trip must wait for the
  // jump to end and not walk off during it.
  Host().AddState(MoveState_TransferJumpMove, std::make_shared<JumpStateData>(toIslet, Host().Position()));
  EventManager::TriggerEvent(CommonEvent::On_PlayerTransfered, int64_t{toIslet});
  Live(3);
  EXPECT_EQ(outcomes, Outcomes({Direct}));
}

TEST_F(TripsTest, WhoeverHoldsThePlayerForAWhileOnlyDelaysTheTrip) {
  Go(FromSceneArea(gate));
  Live(1);
  // Two holds overlap. Dropping one, or entering a scene, must not set the player walking while
  // the other is still held.
  Hold story = trips.Delay(), plot = trips.Delay();
  Host().StopOwnMovement();
  plot = {};
  EventManager::TriggerEvent(CommonEvent::On_SceneEntered);
  Live(3);
  EXPECT_FALSE(Host().IsMoving());
  story = {};
  Live(6);
  EXPECT_EQ(outcomes, Outcomes({Direct}));
  Hold talk = trips.Delay();
  Go(FromSceneArea(square));
  Live(1);
  EXPECT_FALSE(Host().IsMoving());
  // The trip is cleared during the hold, so the release after it finds nothing to go on with.
  trips.ClearPlayerAutoPathTarget();
  talk = {};
  Live(1);
  EXPECT_FALSE(Host().IsMoving()) << "whoever changes their mind meanwhile stays";
}

TEST_F(TripsTest, ATripGoesOnAfterAMomentsHoldAndAfterAChest) {
  for (const bool opensChest : {false, true}) {
    Go(FromSceneArea(opensChest ? square : gate));
    Live(1);
    if (opensChest) {
      Host().AddState(PostureState_Chest);
      Live(2);
      EXPECT_FALSE(Host().IsMoving());
      Host().AddState(PostureState_Idle);
    } else {
      // The hold ends with this block, so the movement is stopped while it lasts and the trip
      // starts again after it.
      const Hold moment = CommonMethod::HoldPlayer();  // as who gets off a mount
      Host().StopOwnMovement();
    }
    Live(6);
  }
  EXPECT_EQ(outcomes, Outcomes({Direct, Direct}));
}

TEST_F(TripsTest, ATripUsesThePointThatThePlayerAlreadyStandsOn) {
  // Half a unit from the jetty's point. Standing there without a trip asks for no transfer.
  Host().SetPosition({15.5f, 0, 5});
  Live(0.2);
  ASSERT_FALSE(server.Last<msg::CSTransferPoint>());
  Go(FromSceneArea(islet));
  Live(1);
  ASSERT_TRUE(Until([&] { return server.Last<msg::CSTransferPoint>(); }));
  // The player stays on the point after asking, and the request must not be repeated.
  EXPECT_EQ(std::ranges::count(server.Received(), msg::CSTransferPoint::Id, &Message::Id), 1);
}

TEST_F(TripsTest, AReplacedTripNeverCallsBackAndItsWalkEndsNoOther) {
  int changes = 0;
  trips.On(CommonEvent::On_PlayerAutoPathTargetChanged, [&] { ++changes; });
  AutoPathHelper::PlayerAutoGotoTarget(FromPoint(town, {24.5f, 0, 5}), [] { ADD_FAILURE(); });
  // The replaced walk ends half a unit short of the gate. Its end must neither call its own
  // callback nor finish the trip that took its place.
  Go(FromSceneArea(meadow));  // by the gate, which is so near that the first walk goes on
  EXPECT_EQ(changes, 4);
  trips.Lasting().End();
  Live(6);
  EXPECT_EQ(outcomes, Outcomes());
  EXPECT_TRUE(Until([&] { return server.Last<msg::CSTransferPoint>(); }));
}

TEST_F(TripsTest, AnArrivalMayBeginTheNextTrip) {
  // The second trip begins inside the callback of the first, so whatever the first still clears up
  // must not take the new target with it.
  AutoPathHelper::PlayerAutoGotoTarget(FromSceneArea(square), [this] { Go(FromSceneArea(jetty)); });
  Live(4);
  EXPECT_EQ(outcomes, Outcomes({Direct}));
  EXPECT_EQ(Host().TPosition(), TInt3(15000, 0, 5000));
}

TEST_F(TripsTest, AMonsterIsFollowedAndReplacedWhenItIsGone) {
  GameObj& first = GivenMonster(90, {9, 0, 5});
  Go(FromMonster(9, square));
  // The trip has begun towards x 9, so the player has to follow to a place that was not known at
  // the start.
  first.SetPosition({22, 0, 5});
  Live(2);
  GivenMonster(91, {8, 0, 1});
  // The second monster of the same table id is already there when the first one goes, and the trip
  // turns to it.
  GameMonsterManager::Instance().DestroyObj(90);
  Live(8);
  EXPECT_EQ(outcomes, Outcomes({Direct}));
  EXPECT_EQ(Host().TPosition(), TInt3(8000, 0, 1000));
}

TEST_F(TripsTest, NobodyWalksIntoTheBellyOfAGreatBeast) {
  // The radius is found in two steps: monster 9 has model 7, and that model has radius 3. The trip
  // must stop outside it.
  GivenRows(tableSceneMonsterDao, {{.monsterId = 9, .modelId = 7}});
  GivenRows(tableSailorModelDao, {{.ModelId = 7, .ModelRes = "crab_king", .Radius = 3}});
  const GameObj& beast = GivenMonster(90, {15, 0, 5});
  AutoPathHelper::PlayerAutoGotoGameObj(90, Noted());
  Live(5);
  EXPECT_EQ(outcomes, Outcomes({Direct}));
  EXPECT_GT(Host().GroundDistanceTo(beast.Position()), 3);
}

TEST_F(TripsTest, WhatNeverComesIsGivenUpUnlessThePlayerIsInvincible) {
  Go(FromMonster(9, square));
  // The wait for a monster outlasts these 2.5 seconds but is over by 4.5, the walk to the square
  // included.
  Live(2.5);
  EXPECT_EQ(outcomes, Outcomes());
  Live(2);
  EXPECT_EQ(outcomes, Outcomes({Fail}));

  // While the player is invincible the wait does not run out.
  Host().InvincibleTime = 100'000;
  Go(FromMonster(9, square));
  Live(6);
  EXPECT_TRUE(trips.IsPlayerAutoPathingToTarget());
}

TEST_F(TripsTest, SomebodyOutOfSightIsSoughtAtTheFallbackArea) {
  // Object 90 is not in sight yet, so the walk begins towards the jetty. Once the object appears
  // the trip goes on to it, though it is ten units further.
  Go(FromGenericGameObj(90, jetty));
  Live(2);
  GivenMonster(90, {25, 0, 5});
  Live(4);
  EXPECT_EQ(outcomes, Outcomes({Direct}));
  EXPECT_NEAR(Host().GroundDistanceTo({25, 0, 5}), 1.5, 0.01);
}

TEST_F(TripsTest, APlayerWhoStandsStillIsClickedOnArrival) {
  const auto players = Heard(CommonEvent::On_ClickPlayer);
  PlayerParam other;
  other.Guid = 77;
  other.Position = {15, 0, 5};
  GamePlayerManager::Instance().CreateObj(other)->SetDirection(Vec3::right);
  // The jetty is the fallback for a player out of sight. This one is in sight, and the click must
  // come once, on arrival.
  CommonMethod::AutoGoToPlayerAndClick(77, town, jetty);
  Live(4);
  EXPECT_EQ(players->size(), 1u);
}

TEST_F(TripsTest, AResourceIsReachedByItsGuid) {
  // The guid 50 is what the trip asks for, and the table id 3 plays no part in it.
  Appear<GamePickManager>(50, {22, 0, 8}, &ResourceParam::ResourceDetailId, 3);
  AutoPathHelper::PlayerAutoGotoGameObj(50, Noted());
  Live(5);
  EXPECT_EQ(outcomes, Outcomes({Direct}));
}

TEST_F(TripsTest, TasksSendThePlayerToTalkFightGatherAndWork) {
  const auto npcs = Heard(CommonEvent::On_ClickNpc);
  Appear<GameNpcManager>(70, {9, 0, 5}, &NpcParam::npcId, mayor);
  EventManager::TriggerEvent(CommonEvent::ON_TASK_ACTION_GOTO_NPC, TaskEventArgs_TASK_ACTION_GOTO_NPC{.npcId = mayor});
  Live(3);
  EXPECT_EQ(npcs->size(), 1u);

  const auto monsters = Heard(CommonEvent::On_ClickMonster);
  GivenMonster(90, {2, 0, 2});
  EventManager::TriggerEvent(CommonEvent::ON_TASK_ACTION_GOTO_MONSTER,
                             TaskEventArgs_TASK_ACTION_GOTO_MONSTER{.monsterId = -1, .sceneAreaId = square});
  Live(3);
  EXPECT_EQ(monsters->size(), 1u);

  const auto resources = Heard(CommonEvent::On_ClickResource);
  Appear<GamePickManager>(50, {8, 0, 8}, &ResourceParam::ResourceDetailId, 3);
  EventManager::TriggerEvent(CommonEvent::ON_TASK_ACTION_GO_COLLECT_RESOURCE,
                             TaskEventArgs_TASK_ACTION_GO_COLLECT_RESOURCE{.sceneAreaId = square, .resDetailId = 3});
  Live(3);
  EXPECT_EQ(resources->size(), 1u);

  const auto countdowns = Heard(CommonEvent::ON_StartCountdown);
  EventManager::TriggerEvent(
      CommonEvent::ON_TASK_ACTION_GO_TO_DO,
      TaskEventArgs_TASK_ACTION_GO_TO_DO{.sceneAreaId = jetty, .timeMillis = 9000, .actionText = "digging"});
  Live(3);
  ASSERT_EQ(countdowns->size(), 1u);
  EXPECT_EQ(countdowns->front().customContentText, "Digging");
  EXPECT_TRUE(Host().InState(PostureState_Story));
  // Called by hand in place of waiting nine seconds. The player is kept in the story state until
  // this callback runs.
  countdowns->front().onFinishCallback();
  EXPECT_FALSE(Host().InState(PostureState_Story));
}
