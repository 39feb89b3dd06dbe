/*
 * Puts the player and others into movement and posture states and checks what they do, which
 * events they raise and what they tell the server. WalkTo starts a walk and adds a letter to
 * arrivals when it gets there, so that string shows which walks arrived, how often and in what
 * order. PushState speaks for the server, which can hold the player in a state, end it or tie two
 * players together. The player covers 6 units a second, from which the waiting times follow.
 */
#include "kit/game/HeardEvents.h"
#include "kit/game/InScene.h"
#include "protocol/contacts.h"
#include "protocol/team.h"
#include "render/models/looks/ModelTransparentKit.h"
#include "scene/Events.h"
#include "scene/navigation/RectShape.h"
#include "scene/objects/GameTpManager.h"
#include "scene/states/ActionStates.h"
#include "startup/notices/ForceWindowManager.h"
#include "tables/TableConfig.h"
#include "tables/TableSceneTransformPoint.h"

using namespace CommonEvent;
using testing::ElementsAre;
using ToldAs = msg::SceneObjectState;

namespace {
struct StatesTest : InScene {
  static constexpr Vec3 start{100, 0, 40};
  HeardEvents events;
  std::string arrivals;

  // The offset counts from start, not from where the player is at the moment.
  void WalkTo(Vec3 offset, char name) {
    GamePlayerManager::Instance().SetPlayerAutoPath(TInt3(start + offset), [this, name] { arrivals += name; });
  }
  static void Follow(GameObj& follower, const GameObj& followed) {
    const auto data = std::make_shared<FollowStateData>();
    data->Guid = followed.GUID;
    data->SendServer = true;
    follower.AddState(MoveState_Follow, data);
  }
};
}

TEST_F(StatesTest, AWalkIsReportedAndArrivesOnce) {
  events.Hear(On_PlayerAutoPathStart, On_PlayerAutoPathEnd, ON_PlayerEnterRunState);
  WalkTo({12, 0, 0}, 'a');
  Advance(1);
  EXPECT_NEAR(TheHost().Position().x, 106, 0.05);
  // The message names the goal at 112 while the player is still at 106.
  EXPECT_NEAR(server.Last<msg::CSSceneOperateMove>()->prePos->x, 112, 0.01);
  Advance(1.5);
  EXPECT_EQ(arrivals, "a");
  EXPECT_NEAR(server.Last<msg::CSSceneOperateMoveStop>()->pos->x, 112, 0.01);
  EXPECT_THAT(events.Take(), ElementsAre(ON_PlayerEnterRunState, On_PlayerAutoPathStart, On_PlayerAutoPathEnd));
}

TEST_F(StatesTest, ANewGoalCountsFromOneUnitOn) {
  WalkTo({6, 0, 0}, 'a');
  // Goal b lies 0.9 from goal a and is ignored, so the walk goes on to a. Goal d lies a full unit
  // from c and replaces it, which leaves "ad".
  WalkTo({6, 0, 0.9}, 'b');
  Advance(2);
  WalkTo({0, 0, 0}, 'c');
  WalkTo({0, 0, 1}, 'd');
  Advance(2);
  EXPECT_EQ(arrivals, "ad");
}

TEST_F(StatesTest, AWalkThatIsStoppedWithinOneUnitHasArrived) {
  WalkTo({1, 0, 0}, 'a');
  GamePlayerManager::Instance().PlayerStopMovement();
  WalkTo({0.999, 0, 0}, 'b');
  GamePlayerManager::Instance().PlayerStopMovement();
  EXPECT_EQ(arrivals, "b");
}

TEST_F(StatesTest, AnArrivalMaySetOffAgainOrEndTheScene) {
  TheHost().AutoPathTo(TInt3(start + Vec3{2, 0, 0}), [&] {
    // The callback of the second walk destroys the scene while that walk's arrival is still being
    // handled, so arriving has to survive the player's own end.
    TheHost().AutoPathTo(TInt3(start), [&] {
      arrivals += 'b';
      TheScene().Destroy();
    });
  });
  Advance(2);
  EXPECT_EQ(arrivals, "b");
  EXPECT_FALSE(GameObjManager::GetHostPlayer());
}

TEST_F(StatesTest, TheStickSlidesAlongTheEdgeAndStopsAtAirWalls) {
  TheHost().SetPosition({1, 0, 40});
  // The stick drops this walk without an arrival, hence the empty string at the end.
  WalkTo({}, 'a');
  TheScene().OnJoystickMove({-1, 1});
  Advance(1);
  EXPECT_NEAR(TheHost().Position().x, 0, 0.01);
  EXPECT_GT(TheHost().Position().z, 44);

  // The wall lies across the way from z 50 to 51, so the player must come to rest just short of
  // 50.
  const auto wall =
      std::make_shared<RectShape>("gate", Vec3{-5, 0, 50}, Vec3{-5, 0, 51}, Vec3{5, 0, 51}, Vec3{5, 0, 50});
  EventManager::TriggerEvent(On_AirWallChange, wall, true);
  Advance(2);
  EXPECT_NEAR(TheHost().Position().z, 49.8, 0.2);
  EXPECT_GE(std::ranges::count(server.Received(), msg::CSSceneOperateMove::Id, &Message::Id), 6);
  TheScene().OnJoystickMoveEnd();
  Frames(2);
  EXPECT_EQ(server.Last<msg::CSSceneOperateMoveStop>()->pos->z, TheHost().Position().z);
  EXPECT_EQ(arrivals, "");
}

TEST_F(StatesTest, SomeStatesHoldThePlayerUntilTheServerLetsGo) {
  const std::pair<ToldAs, bool> holds[] = {{ToldAs::STATE_GATHER, true},    {ToldAs::STATE_BATTLE, true},
                                           {ToldAs::STATE_DEATH, true},     {ToldAs::STATE_TRANSFER, true},
                                           {ToldAs::STATE_BE_CONVOY, true}, {ToldAs::STATE_OPEN_CHEST, true},
                                           {ToldAs::STATE_CONVOY, false},   {ToldAs::STATE_TEAM_LEADER, false}};
  for (const auto& [state, isHeld] : holds) {
    WalkTo({50, 0, 0}, 'a');
    ASSERT_TRUE(TheHost().IsMoving());
    PushState(TheHost().GUID, state);
    WalkTo({-50, 0, 0}, 'b');
    TheScene().OnJoystickMove({1, 0});
    EXPECT_NE(TheHost().IsMoving(), isHeld) << int{state};
    // Standing releases the hold, without which the next round could not start its walk.
    PushState(TheHost().GUID, ToldAs::STATE_STAND);
  }
}

TEST_F(StatesTest, TheFallenPlayerGetsUpAndIsAskedAboutTheFriendWhoDidIt) {
  PushState(TheHost().GUID, ToldAs::STATE_DEATH, Codec::Write(msg::SceneObjectDeathData{.time = 3}));
  Push(msg::SCfriendToEnemyConfirm{.msg = "Still friends?", .playerIds = {77}});
  // After the revival the notice is shown first, and the friend question appears once it is
  // answered.
  ForceWindowManager::Instance().AddWindow({.windowId = 1, .title = "The harbour asks", .options = {{"Aye", 1}}});
  // Death outranks a show, so this request changes nothing.
  TheHost().AddState(PostureState_Display);
  EXPECT_TRUE(TheHost().InState(PostureState_Death));
  EXPECT_THAT(Texts(), testing::Not(testing::Contains("Still friends?")));
  ASSERT_TRUE(Until([] { return TheHost().InState(PostureState_Idle); }));
  EXPECT_EQ(server.Last<msg::CSSceneRevive>()->reviveType, msg::ReviveType::SAFE_AREA);
  Frames(2);
  EXPECT_THAT(Texts(), testing::Contains("The harbour asks")) << "it has not been answered";
  Press("MessageBoxWindowMultiOpts/Btns/Btn1");
  Frames(2);
  Press("BtnOK");
  Frames(2);
  EXPECT_THAT(server.Last<msg::CSfriendToEnemyConfirm>()->playerIds, ElementsAre(77));
}

TEST_F(StatesTest, WhoIsRefusedARevivalOrHearsNothingOfItIsAskedAgain) {
  PushState(TheHost().GUID, ToldAs::STATE_DEATH, Codec::Write(msg::SceneObjectDeathData{.time = 60}));
  AllowErrors();  // a time-out
  for (const bool isSilent : {false, true}) {
    // One round refuses, the other sends back an empty message; either way the box has to come
    // back.
    server.Answer([=](const msg::CSSceneRevive&) -> Message {
      if (!isSilent) throw Refusal{"Not here."};
      return {};
    });
    Press("ReviveCueBox/no");
    EXPECT_FALSE(Find("ReviveCueBox"));
    if (isSilent) {
      Advance(15.1);
      NetworkDriver::Instance().ReSendSocketBlock();
      Push(msg::SCSceneObjectDisappear{});  // which lets the player go on
    }
    ASSERT_TRUE(Until([] { return Find("ReviveCueBox"); }, 16)) << isSilent;
  }
}

TEST_F(StatesTest, TheFallenFadeAndAreSolidAgainWhenTheyRise) {
  Player& other = PlayerAppears(77, start);
  for (const bool isProtected :
       {false, true, true}) {  // by the server, a moment before they rise, and still at the next fall
    PushState(77, ToldAs::STATE_DEATH);
    ASSERT_TRUE(Until([&] { return other.GetModelRenderKit(); }));
    const auto& look = *other.GetModelRenderKit()->GetModelInVisibleKit();
    Advance(2);
    // Despite its name the value is 1 for a solid model and 0 for one that has faded away.
    EXPECT_EQ(look.GetTransparentValue(), 1);
    Advance(3.5);
    EXPECT_EQ(look.GetTransparentValue(), 0);
    if (isProtected) other.InvincibleTime = 100;
    Frames(2);
    PushState(77, ToldAs::STATE_STAND);
    EXPECT_EQ(look.GetTransparentValue(), 1);
    Frames(2);
    EXPECT_EQ(look.IsWudiShaderEffecting(), isProtected);
  }
}

TEST_F(StatesTest, AnArrestBecomesAConvoy) {
  Player& prisoner = PlayerAppears(77, start);
  events.Hear(On_PlayerArrestStart);
  events.Hear(On_PlayerArrestEnd);
  const int64_t me = TheHost().GUID;
  PushState(me, ToldAs::STATE_ARREST, Codec::Write(msg::SceneObjectArrestData{.time = 5, .beArrestedId = 77}));
  // No stand comes between, so the change to the convoy itself has to end the arrest.
  PushState(me, ToldAs::STATE_CONVOY, Codec::Write(msg::SceneObjectConvoyData{.beConvoyGuid = 77}));
  EXPECT_THAT(events.Take(), ElementsAre(On_PlayerArrestStart, On_PlayerArrestEnd));
  // The prisoner holds the guard's guid in ConvoyGuid and their own in BeConvoyGuid, where the
  // guard holds the prisoner's too.
  EXPECT_EQ(std::tie(prisoner.ConvoyGuid, prisoner.BeConvoyGuid, TheHost().BeConvoyGuid), std::tuple(me, 77, 77));
  PushState(me, ToldAs::STATE_STAND);
  EXPECT_EQ(prisoner.ConvoyGuid, 0);
}

TEST_F(StatesTest, ATeamWalksInLineAndFollowsThroughAJump) {
  Player &second = PlayerAppears(77, start), &third = PlayerAppears(78, start);
  Follow(second, TheHost());
  // The third follows the second, not the player, so the gaps add up to twice FollowDistance.
  Follow(third, second);
  WalkTo({12, 0, 0}, 'a');
  Advance(3);
  EXPECT_NEAR(second.Position().x, 112 - TableConfig::FollowDistance, 0.05);
  EXPECT_NEAR(third.Position().x, 112 - 2 * TableConfig::FollowDistance, 0.05);
  EXPECT_TRUE(server.Last<msg::CSSceneTeamMove>() && !third.IsMoving());

  // The row is changed in place, so the transfer point has to be used after this, not before.
  TableSceneTransformPoint& point = *tableSceneTransformPointDao.GetById(1);
  point.targetSceneId = town;
  point.targetPositionId = 3;
  point.transferType = 1;
  GameTpManager::Instance().FindByTransferId(1)->Use();
  Advance(0.5);
  EXPECT_GT(TheHost().Position().y, 1);
  Advance(6);
  EXPECT_NEAR(Distance(TheHost().Position(), {120, 0, 60}), 0, 0.01);
  EXPECT_NEAR(second.GroundDistanceTo(TheHost().Position()), TableConfig::FollowDistance, 0.05);
}

TEST_F(StatesTest, APausedWalkStandsAndAShowEndsByItself) {
  const auto bow = std::make_shared<DisplayStateData>();
  bow->animeName = "display01";
  TheHost().AddState(PostureState_Display, bow);
  EXPECT_TRUE(Until([] { return TheHost().InState(PostureState_Idle); }, 5));
  // The same data serves a second show, which the walk breaks off at once.
  TheHost().AddState(PostureState_Display, bow);
  WalkTo({6, 0, 0}, 'a');
  EXPECT_TRUE(TheHost().InState(PostureState_Idle));
  // Pausing keeps the goal and its callback: two seconds pass without a step, and after
  // ResumeState the walk still arrives.
  TheHost().PauseState(MoveState_AutoPath);
  Advance(2);
  EXPECT_EQ(TheHost().TPosition(), TInt3(start));
  TheHost().ResumeState(MoveState_AutoPath);
  Advance(2);
  EXPECT_EQ(arrivals, "a");
}
