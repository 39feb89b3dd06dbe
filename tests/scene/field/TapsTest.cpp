/*
 * Drives the player by taps, by the stick and by clicks handed straight to JoyStickManager, and
 * checks where that leads: walks, talks, fights, gathering, chests and changes of scene. A click
 * on a distant thing starts a walk and acts on arrival, so the tests wait before they look at
 * messages, dialogs or scene ids. HarbourTapsTest and FieldTapsTest differ in the scene they start
 * from; the latter also edits the row of a transfer point in place.
 */
#include "Afield.h"
#include "data/common/Arguments.h"
#include "framework/input/Joystick.h"
#include "kit/GivenRows.h"
#include "render/cameras/CameraTools.h"
#include "scene/areas/SceneAreas.h"
#include "scene/auto_path/AutoPathHelper.h"
#include "scene/Events.h"
#include "scene/JoyStickManager.h"
#include "scene/objects/GameInteractiveObjManager.h"
#include "scene/objects/GameMonsterManager.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GameTpManager.h"
#include "scene/views/ResourceVisibility.h"
#include "story/dialogs/DialogManager.h"
#include "tables/TableSceneResourceDetail.h"
#include "tables/TableSceneTransformPoint.h"
#include "tables/TableSceneTriggerArea.h"

namespace {
struct HarbourTapsTest : InScene {};
struct FieldTapsTest : Afield {
  TableSceneTransformPoint& Gate() { return *tableSceneTransformPointDao.GetById(2); }
  void StepOnGate() {
    // The host is first put before the gate and then onto it. The gate reacts to stepping in, so
    // without the first place a second call would find him already there. The frames let each
    // position be noticed.
    for (const float z : {36.f, 44.f}) {
      TheHost().SetPosition({28, 0, z});
      Frames(3);
    }
  }
};
}

TEST_F(HarbourTapsTest, TheStickWalksAndEndsATripButATapDoesNot) {
  AutoPathHelper::PlayerAutoGotoTarget(AutoPathTargets::FromNpc(100103));
  Frames(2);
  // A press without movement is a tap and leaves the trip alone; the same spot with a drag of 80
  // ends it.
  Press(Vec2{300, 200});
  EXPECT_TRUE(AutoPathManager::Instance().IsPlayerAutoPathingToTarget());
  const Vec3 start = TheHost().Position();
  Down({300, 200});
  Move({380, 200});
  Advance(1);
  EXPECT_FALSE(AutoPathManager::Instance().IsPlayerAutoPathingToTarget());
  EXPECT_GT(TheHost().GroundDistanceTo(start), 4);
  // Old messages are dropped so that a stop found below can only come from letting go of the
  // stick.
  server.Forget();
  Up({380, 200});
  Frames(3);
  EXPECT_FALSE(TheHost().IsMoving());
  EXPECT_TRUE(server.Last<msg::CSSceneOperateMoveStop>());

  GivenScene(field);
  // A new scene must not leave the old stick or its listener behind, or each move would be handled
  // twice.
  EXPECT_EQ(Joystick::OnJoystickMove().Count(), 1);
  EXPECT_EQ(FindAll<Joystick>().size(), 1);
}

TEST_F(HarbourTapsTest, ATripThatBeginsWhileThePlayerSteersIsOver) {
  Down({300, 200});
  Move({380, 200});
  Frames(3);
  AutoPathHelper::PlayerAutoGotoTarget(AutoPathTargets::FromNpc(100103));
  Frames(2);
  // One pixel is enough: the next move of a held stick takes over from the trip that began in
  // between.
  Move({381, 200});
  Frames(2);
  EXPECT_FALSE(AutoPathManager::Instance().IsPlayerAutoPathingToTarget());
  EXPECT_TRUE(TheHost().InState(MoveState_Move));
  Up({381, 200});
}

TEST_F(HarbourTapsTest, ATripThatBeginsInTheIceWaitsForTheThaw) {
  // The frozen host cannot move, but the trip is kept and not dropped, so it runs to its end once
  // the state is stopped.
  TheHost().AddState(PostureState_Freeze);
  AutoPathHelper::PlayerAutoGotoTarget(AutoPathTargets::FromNpc(100103));
  Advance(1);
  EXPECT_FALSE(TheHost().IsMoving());
  TheHost().StopState(PostureState_Freeze);
  EXPECT_TRUE(Until([] { return !AutoPathManager::Instance().IsPlayerAutoPathingToTarget(); }, 60));
}

TEST_F(HarbourTapsTest, AThumbThatComesRightAfterATalkSteersAllTheSame) {
  for (const double pause : {0., 1.}) {  // before it moves; the cover goes meanwhile
    // The start is taken anew in each round, as the round before has moved the host.
    const Vec3 start = TheHost().Position();
    DialogManager::Instance().TakeLateTaps();
    Frames(1);
    Press(Vec2{300, 200});
    EXPECT_FALSE(AutoPathManager::Instance().IsPlayerAutoPathingToTarget());
    Down({300, 200});
    Advance(pause);
    Move({380, 200});
    Frames(1);
    // The thumb moves twice, with a frame between, so the stick may use the first move to take
    // hold and the second to steer.
    Move({390, 200});
    Advance(0.5);
    EXPECT_GT(TheHost().GroundDistanceTo(start), 1) << pause;
    Up({390, 200});
    Frames(2);
    EXPECT_FALSE(TheHost().IsMoving());
  }
}

TEST_F(HarbourTapsTest, ATapOnAnNpcWalksThereAndTalksOnce) {
  int talks = 0;
  EventManager::AddEventListener(CommonEvent::On_SE_ClickNpcOpenDialog,
                                 Callback<void(const SceneEventArgs&)>([&](const SceneEventArgs&) { ++talks; }));
  Advance(1);
  Npc& npc = *GameNpcManager::Instance().FindNpcByNpcId(100107);
  // The aim is one unit above the NPC's origin, so the tap meets its body and not the ground. The
  // disabled tap moves nobody, so the same screen point still fits the second one.
  const Vec3 seen = CameraTools::Instance().GetCurrentCamera()->WorldToScreen(npc.Position() + Vec3::up);
  JoyStickManager::Instance().DisableClick();
  Press(Vec2{seen.x, seen.y});
  EXPECT_FALSE(AutoPathManager::Instance().IsPlayerAutoPathingToTarget());
  JoyStickManager::Instance().EnableClick();
  Press(Vec2{seen.x, seen.y});
  // The talk waits for the walk; none may begin at the moment of the tap.
  EXPECT_EQ(talks, 0);
  Advance(3);
  EXPECT_EQ(talks, 1);
  EXPECT_LT(TheHost().GroundDistanceTo(npc.Position()), 3.5);
}

TEST_F(FieldTapsTest, ATapOnAMonsterLeadsToAFight) {
  Monster& crab = *GameMonsterManager::Instance().FindRandomMonsterInRange(200103, {55, 0, 45}, 20);
  JoyStickManager::NotifyClickObj(crab);
  ASSERT_TRUE(UntilSent<msg::CSScenePreBattle>());
  // The search may pick any matching monster, so the request is compared with the one picked. By
  // then the host has also walked up to it.
  EXPECT_EQ(server.Last<msg::CSScenePreBattle>()->guid, crab.GUID);
  EXPECT_LT(TheHost().GroundDistanceTo(crab.Position()), 4);
}

TEST_F(FieldTapsTest, OnlyAKillerGoesAfterAnotherPlayerAndOnlyOutsideTheSafeArea) {
  int looks = 0;
  EventManager::AddEventListener(CommonEvent::On_ClickPlayerLink2TownPage,
                                 Callback<void(Player*)>([&](Player*) { ++looks; }));
  // At z 30 the safe area ends between x 43.9 and 44.1, as the area test below shows, so x 32 lies
  // inside and x 50 outside.
  Player &safe = PlayerAppears(71, {32, 0, 30}), &outside = PlayerAppears(72, {50, 0, 30});
  Frames(1);
  JoyStickManager::NotifyClickObj(outside);
  TheHost().AttackMode = msg::AttackMode::KILLING;
  JoyStickManager::NotifyClickObj(safe);
  // Two clicks open the look at a player: one without the killing mode, one with it but on a
  // player in the safe area. Only the third, with both conditions met, asks for a battle.
  EXPECT_EQ(looks, 2);
  JoyStickManager::NotifyClickObj(outside);
  ASSERT_TRUE(UntilSent<msg::CSScenePreBattle>());
  EXPECT_EQ(server.Last<msg::CSScenePreBattle>()->guid, 72);
}

TEST_F(FieldTapsTest, AreasChangeTheStandingAndTellOfThePlayer) {
  std::vector<TriggerMsgId> heard;
  EventManager::AddEventListener(CommonEvent::On_TriggerMsg, Callback<void(const TriggerMsg&)>([&](const auto& told) {
                                   heard.push_back(told.msgId);
                                 }));
  GivenRows(tableSceneTriggerAreaDao, {{.id = 1, .sceneId = field, .positionId = 11, .triggerName = "beach"}});
  // Areas are built from the rows at this call, so the rows have to be in place first.
  SceneAreas::Instance().Load(field);
  for (const auto& [x, isSafe] : {std::pair{43.f, true}, {43.9f, true}, {44.1f, false}, {45.f, false}}) {
    TheHost().SetPosition({x, 0, 30});
    Frames(2);
    EXPECT_EQ(TheHost().isInSafeArea, isSafe);
    EXPECT_EQ(TheHost().isInFreedomArea, !isSafe);
  }
  // Four places with two frames each give a single Stay, so staying is told once per visit and not
  // in every frame.
  EXPECT_EQ(heard, (std::vector{TriggerMsgId::Enter, TriggerMsgId::Stay, TriggerMsgId::Exit}));
}

TEST_F(HarbourTapsTest, ThePierLeadsToTheSeaWhereTheStickSteersAShip) {
  TheHost().SetPosition({110, 0, 25});
  Frames(3);
  // The host comes from z 25 to z 17, so the pier sees him step in.
  TheHost().SetPosition({110, 0, 17});
  ASSERT_TRUE(UntilEntered());
  ASSERT_EQ(TheScene().SceneID, sea);

  // Looked up only after the sea has been entered, because the host there is a ship.
  GameObj& ship = *GameObjManager::GetHostPlayer();
  const Vec3 mooring = ship.Position();
  Down({300, 200});
  Move({300, 280});
  Advance(1);
  Up({300, 280});
  EXPECT_GT(ship.GroundDistanceTo(mooring), 3);

  ship.SetPosition({1014, 0, 186});
  ASSERT_TRUE(UntilEntered());
  EXPECT_EQ(TheScene().SceneID, town);
}

TEST_F(FieldTapsTest, ATransferPointRefusesAsksAndLeadsOn) {
  Gate().requiredPlayerLevel = 99;
  StepOnGate();
  EXPECT_TRUE(Shows("This way opens at level 99"));

  Gate().requiredPlayerLevel = 1;
  Gate().messageboxContent = "Back to town?";
  // The level is now sufficient, but a row with a question sends nothing before the OK.
  StepOnGate();
  EXPECT_TRUE(Shows("Back to town?"));
  EXPECT_EQ(Sent<msg::CSTransferPoint>(), 0);
  Press("BtnOK");
  ASSERT_TRUE(UntilEntered());
  EXPECT_EQ(Sent<msg::CSTransferPoint>(), 1);
  EXPECT_EQ(TheScene().SceneID, town);
}

TEST_F(FieldTapsTest, ATripCrossesATransferPointThatItDoesNotNeed) {
  // The straight way from z 38 to z 52 runs over the place where StepOnGate enters the gate, but
  // the target is in this same scene, so no transfer may be asked for.
  TheHost().SetPosition({28, 0, 38});
  AutoPathHelper::PlayerAutoGotoTarget(AutoPathTargets::FromPoint(field, {30, 0, 52}));
  Advance(3);
  EXPECT_GT(TheHost().Position().z, 48);
  EXPECT_EQ(Sent<msg::CSTransferPoint>(), 0);
}

TEST_F(FieldTapsTest, WhatIsGatheredToTheEndFadesAway) {
  const Handle<Resource> wood = Spot(nearWood);
  JoyStickManager::NotifyClickObj(*wood);
  ASSERT_TRUE(UntilWorkIsDone());
  Advance(1);
  ASSERT_TRUE(wood);
  // Half faded after one second means that the fade lasts about two; at 2.1 seconds the handle is
  // empty.
  EXPECT_NEAR(wood->Root().Get<ResourceVisibility>()->TransparentValue(), 0.5, 0.15);
  // The model outlives the resource because it goes back to a pool. It has to give up the fading
  // material, or its next user would start out transparent.
  const Handle<Renderer> pooled = wood->Model()->GetBelow<Renderer>(true);
  const auto fading = pooled->SharedMaterial();
  Advance(1.1);
  EXPECT_FALSE(wood);
  EXPECT_NE(pooled->SharedMaterial(), fading);
}

TEST_F(FieldTapsTest, GatheringTakesSkillAndEnergy) {
  auto& picks = GamePickManager::Instance();
  Spot(nearWood).Level = 9;
  picks.OnClickResource(Spot(nearWood));
  // The level is put back so that the second click fails on energy alone.
  Spot(nearWood).Level = 1;
  tableSceneResourceDetailDao.GetById(1)->costEnergy = 2'000'000'000;
  picks.OnClickResource(Spot(nearWood));
  EXPECT_TRUE(Until([&] { return Shows("This takes felling of level 9"); }));
  EXPECT_TRUE(Until([&] { return Shows("You are out of energy"); }));
  EXPECT_EQ(Sent<msg::CSSceneGather>(), 0);
}

TEST_F(FieldTapsTest, AChestOpensOnce) {
  InteractiveObj& chest = *GameInteractiveObjManager::Instance().FindFirstInteractiveObjByObjId(1);
  JoyStickManager::NotifyClickObj(chest);
  ASSERT_TRUE(UntilWorkIsDone());
  JoyStickManager::NotifyClickObj(chest);
  EXPECT_TRUE(Until([&] { return Shows("The chest is empty"); }));
  // The second click is answered by the client, without another request.
  EXPECT_EQ(Sent<msg::CSSceneOpenChest>(), 1);
}
