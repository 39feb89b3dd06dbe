/*
 * Plays the treasure hunt through the running game, with a sample server whose state the tests can
 * change, whose answers they can replace and whose messages they can push. The fixture sails out
 * and waits until the sea page is up, so a test body starts at sea. From there the tests set the
 * ship down next to another unit, press buttons or push messages, let time pass, and then look at
 * unit states, open pages and what the server received. Units come and go with fights and scene
 * changes, so the helpers look them up anew at every call.
 */
#include <gmock/gmock.h>

#include "battle/BattleManager.h"
#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "engine/cameras/Camera.h"
#include "engine/device/Screen.h"
#include "engine/input/Presses.h"
#include "features/sea_treasure/map/SeaTreasureManager.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "features/sea_treasure/units/STUnitManager.h"
#include "features/sea_treasure/views/STShipBehaviour.h"
#include "features/town/buttons/TownAction.h"
#include "framework/events/EventManager.h"
#include "kit/FindShown.h"
#include "kit/game/InBattle.h"
#include "kit/game/InGame.h"
#include "kit/game/Pictured.h"
#include "local_servers/state/TreasureMap.h"
#include "protocol/scene.h"
#include "render/cameras/CameraTools.h"
#include "scene/objects/GameObjManager.h"
#include "startup/loading/LoadingPanel.h"
#include "ui/pages/PageManager.h"

// The treasure hunt by presses, from the town on.
namespace {
using enum MonsterShipState;

struct TreasureHunt : InGame {
  // The chest is looked up among the box units and the other three among the monster units, so
  // these numbers belong to two separate lookups.
  static constexpr int chest = 1, corsair = 4, patrol = 5, treasureShip = 6;

  void SetUp() override {
    InGame::SetUp();
    Hunt().SailOut();
    TownAction::Press("SeaTreasure");
    // When this fails, SetUp returns at once and GoogleTest skips the test body, so nothing below
    // touches units that were never made.
    ASSERT_TRUE(UntilAtSea());
    // Tests that sail up to the patrol expect it to follow within 0.3 seconds or to open a battle
    // soon after, so no truce may be left over from the start.
    Monster(patrol)->truce = 0;
  }
  // Waits for the content of the sea page and not merely for the page to be open, since a page
  // counts as open while its map is still loading. The extra second passes on success and failure
  // alike; the result is taken before it.
  bool UntilAtSea() {
    const bool isThere = Until([] { return FindShown("SeaMysteryMainPage/content") != nullptr; }, 60);
    Advance(1);
    return isThere;
  }
  sample::TreasureHunt& Hunt() { return sample::TreasureHuntOf(game); }
  static STUnitManager& Units() { return STUnitManager::Instance(); }
  // Needs a player unit to exist. There is none during a battle or back in the town, so don't call
  // this there and don't keep the reference across a fight.
  static STPlayerUnit& Ship() { return *Units().GetPlayerUnit(); }
  // Gives null once the monster is gone, which tests use as the sign that it was beaten or
  // plundered.
  static STMonsterUnit* Monster(int place) { return Units().GetMonsterUnitById(place); }
  // Puts the ship down at once, without sailing, on the x axis of the other unit: at distance 6
  // from a unit with x = 10 she lies at x = 16, at -2 she lies at x = 8. The other unit may sail
  // on afterwards, so tests call this again before they act at close range.
  static void SailBeside(const STUnitBase& other, float distance) {
    Ship().behaviourUnit->SetPosition(other.Position() + Vec3{distance, 0, 0});
  }
  static bool IsOpen(std::string_view page) { return PageManager::Instance().IsOpen(page); }
  static void CloseReceived() { PageManager::Instance().ClosePage("GetPage"); }
  // Half a second lets the question appear before it is confirmed. This doesn't wait for the town;
  // the caller has to.
  void Leave() {
    InGame::Press("leaveBtn");
    Advance(0.5);
    Confirm();
  }
  // Hides the Press overloads of InGame, which is why calls without a duration name InGame::Press
  // in full.
  void Press(std::string_view path, double seconds) {
    InGame::Press(path);
    Advance(seconds);
  }
};

TEST_F(TreasureHunt, TheStickSteersAndTheServerHearsWhere) {
  KeepPicture("treasure_map");
  const Vec3 start = Ship().Position();
  // From here on the server's list holds just what the steering causes, so the count below isn't
  // mixed with messages from sailing out.
  game.Forget();
  Ship().Steer({1, 0, 0.3f});
  Advance(4);
  Ship().LetGo();
  EXPECT_NEAR(Distance(start, Ship().Position()), 4 * Ship().MoveSpeed, 1);
  const auto reports = std::ranges::count_if(
      game.Received(), [](const Message& message) { return message.Id() == msg::CSUpdateHideTreasurePosition::Id; });
  // Three reports at 5, 10 and 15 units mean a way of at least 15 and less than 20 in four
  // seconds. A MoveSpeed outside roughly 3.75 to 5 would change this number.
  EXPECT_EQ(reports, 3) << "one for each five units";
  // She glides on after the stick is let go: still moving after 1.5 seconds, at rest by 2.5.
  Advance(1.5);
  EXPECT_EQ(Ship().State(), PlayerShipState::Moving);
  Advance(1);
  EXPECT_EQ(Ship().State(), PlayerShipState::Motionless);
}

TEST_F(TreasureHunt, ACorsairThatIsShelledComesCloserUntilItSinks) {
  // Six units is near enough to shell the corsair, yet nearness alone doesn't provoke it; the
  // patrol, by contrast, already follows at eight.
  SailBeside(*Monster(corsair), 6);
  Advance(3);
  EXPECT_EQ(Monster(corsair)->State(), Cruise) << "it minds its own business";
  for (int hit = 1; hit <= 4; ++hit) {
    // A corsair that was hit starts to follow, so the distance is set afresh before the next shot.
    SailBeside(*Monster(corsair), 6);
    Advance(0.1);
    Press("cannonade", 0.5);
    if (hit == 1) KeepPicture("treasure_shell");
    // With the half second of the press this leaves 2.1 seconds for the shell to land and the new
    // health to arrive.
    Advance(1.6);
    ASSERT_TRUE(Monster(corsair));
    if (hit == 1) EXPECT_EQ(Monster(corsair)->State(), Follow);
    // A hit takes a quarter: 0.75, 0.5 and 0.25 are left after the first three. The fourth sinks
    // the ship, which is checked after the loop.
    if (hit < 4) EXPECT_NEAR(Monster(corsair)->HpPercentage, 1 - hit * 0.25f, 0.01f);
  }
  EXPECT_TRUE(Monster(corsair)->IsSunk());
  EXPECT_FALSE(FindShown("topModule")) << "nobody aims at a wreck";
  KeepPicture("treasure_wreck");
  EXPECT_TRUE(IsOpen("GetPage"));
  CloseReceived();
  // The wreck stays for a while after the sinking and is then removed, so the lookup goes from a
  // sunk unit to null.
  Advance(3.5);
  EXPECT_FALSE(Monster(corsair));
}

TEST_F(TreasureHunt, APatrolThatComesCloseIsFoughtAndIsGoneAfterwards) {
  SailBeside(*Monster(patrol), 8);
  Advance(0.3);
  EXPECT_EQ(Monster(patrol)->State(), Follow);
  KeepPicture("treasure_patrol");
  // Kept by value, because the player unit is gone during the battle and a new one is made
  // afterwards.
  const Vec3 place = Ship().Position();
  // Steering reports a place just once in five units, so the exact one is told here. The end of
  // the test expects the ship back within one unit of it.
  SeaTreasureCtrl::Instance().TellPosition(place);
  ASSERT_TRUE(Until([] { return CurrentBattle() != nullptr; }, 30));
  EXPECT_FALSE(Units().GetPlayerUnit());
  // Compares with >= because the battle may run past a state between two looks. The check for a
  // current battle comes first, as TheBattle() needs one.
  const auto isAt = [](BattleStateEnum state) { return CurrentBattle() && TheBattle().GetCurrentStateType() >= state; };
  ASSERT_TRUE(Until([&] { return isAt(BattleStateEnum::HeroAttackWait); }, 90));
  constexpr int automaticAndQuickest = 15;
  TheBattle().OnAutoButtonClick(automaticAndQuickest);
  ASSERT_TRUE(Until([&] { return isAt(BattleStateEnum::Result); }, 600));
  Advance(4);
  KeepPicture("treasure_battle_won");
  // The way out of a battle can take several presses, so the button is pressed whenever it is
  // shown, until the battle is gone and the sea page is back.
  ASSERT_TRUE(Until(
      [this] {
        if (FindShown("nextObj")) InGame::Press("nextObj");
        return !CurrentBattle() && FindShown("SeaMysteryMainPage/content");
      },
      60));
  Advance(1);
  EXPECT_FALSE(Monster(patrol));
  EXPECT_TRUE(Monster(corsair));
  EXPECT_LT(Distance(Ship().Position(), place), 1);
}

TEST_F(TreasureHunt, WhoRetreatsIsAtSeaAgainAndTheNextFightHasTheWholeScreen) {
  // The second round shows that the first fight and the retreat left nothing behind that would
  // stop a new battle or cover its screen.
  for (int fight = 0; fight < 2; ++fight) {
    SailBeside(*Monster(patrol), 8);
    ASSERT_TRUE(Until([] { return CurrentBattle() != nullptr; }, 30));
    ASSERT_TRUE(Until([] { return TheBattle().GetCurrentStateType() >= BattleStateEnum::HeroAttackWait; }, 90));
    EXPECT_FALSE(FindShown("MiniMapModule"));
    EventManager::TriggerEvent(CommonEvent::ON_FIGHT_EXIT_REQUEST);
    ASSERT_TRUE(UntilAtSea());
    // Right beside the patrol, three seconds pass without a battle, though it attacks from eight
    // units otherwise. The next round then waits up to 30 for the patrol to attack again.
    SailBeside(*Monster(patrol), 1);
    Advance(3);
    ASSERT_FALSE(CurrentBattle()) << "there is time to get away";
  }
  // The map module has its line button in the town but not at sea, so both sides of the change are
  // checked.
  EXPECT_FALSE(FindShown("MiniMapModule/lineButton"));
  Leave();
  ASSERT_TRUE(Until([] { return FindShown("TownPage") != nullptr; }, 60));
  EXPECT_TRUE(FindShown("MiniMapModule/lineButton")) << "the town has its name, place and line";
}

TEST_F(TreasureHunt, WhoseTimeEndsDuringAFightGoesHomeFromThereWithTheGains) {
  SailBeside(*Monster(patrol), 8);
  ASSERT_TRUE(Until([] { return CurrentBattle() != nullptr; }, 30));
  // The end of the hunt arrives in the middle of a battle. The page with the gains has to wait
  // until the battle is over and the town has loaded.
  game.Push(msg::SCHideTreasureOver{.getResources = sample::Rewards(1)});
  Advance(3);
  EXPECT_FALSE(IsOpen("SeaSetSailPage")) << "the fight goes on";
  // The fight is ended by hand on both sides: first in the server's record, then in the client's
  // resolver, as if it had been won.
  game.Shared<sample::Fights>().isRunning = false;
  BattleManager::Instance().GetCurResolve()->OnBattleOver(true, {});
  ASSERT_TRUE(Until([] { return FindShown("TownPage") && GameObjManager::GetHostPlayer(); }, 60));
  // Looked for with Find, not FindShown, since the sea must be gone from the town and not just out
  // of sight.
  EXPECT_FALSE(Find("/401_yuanhang_003"));
  EXPECT_TRUE(Until([] { return FindShown("SeaSetSailPage/itemIcon") != nullptr; }, 10));
}

TEST_F(TreasureHunt, ATapAimsAtAShipOrMarksThePlace) {
  // Turns a place in the world into a point on the screen and presses there, so the tap takes the
  // same way as a finger.
  const auto tap = [this](const Vec3& place) {
    const Vec3 seen = MainCamera()->WorldToScreen(place);
    InGame::Press({seen.x, seen.y});
    Advance(0.3);
  };
  SailBeside(*Monster(corsair), 5);
  Advance(0.5);
  // Half a unit above the corsair's own position, so that the tap meets the ship and not the water
  // at her foot.
  tap(Monster(corsair)->Position() + Vec3{0, 0.5f, 0});
  EXPECT_EQ(Ship().targetUnit(), Monster(corsair));
  EXPECT_TRUE(FindShown("topModule"));
  tap(Ship().Position() + Vec3{3, 0, -1});
  const Node* marker = FindShown("STActorRoot/goal");
  ASSERT_TRUE(marker);
  // The place is worked out again from where the ship is now, so the half unit of tolerance also
  // covers what she moved during the tap.
  EXPECT_LT(Distance(marker->Position(), Ship().Position() + Vec3{3, 0, -1}), 0.5f);
  KeepPicture("treasure_marked");
}

TEST_F(TreasureHunt, ATreasureShipFleesAndIsPlundered) {
  SailBeside(*Monster(treasureShip), 6);
  Advance(0.5);
  EXPECT_EQ(Monster(treasureShip)->State(), Escape);
  // It has been fleeing for half a second, so the ship is set down again, this time close enough
  // to plunder.
  SailBeside(*Monster(treasureShip), 2);
  Advance(0.1);
  Press("plunder", 1);
  EXPECT_EQ(Monster(treasureShip)->State(), Battling);
  KeepPicture("treasure_plunder");
  // The plundering talks in dialogues that wait for a press. They are pressed away as they come,
  // until the treasure ship has been removed.
  ASSERT_TRUE(Until(
      [this] {
        if (Node* talk = FindShown("ComplexDialog")) InGame::Press(*talk);
        return !Monster(treasureShip);
      },
      20));
  EXPECT_EQ(Ship().State(), PlayerShipState::Motionless);
  EXPECT_TRUE(IsOpen("SeaMysteryMainPage"));
}

TEST_F(TreasureHunt, AChestIsHauledAboardByAShipThatLiesStill) {
  // This reference holds as long as the chest is at sea. It must not be used after the chest has
  // been hauled aboard at the end.
  const auto& box = *Units().GetBoxUnitById(chest);
  EXPECT_FALSE(FindShown("SeaMysterySearch"));
  SailBeside(box, -2);
  Advance(0.5);
  KeepPicture("treasure_chest");
  PressAt(CenterOf(*FindShown("SeaMysterySearch/searchBtn")));  // whatever lies over it
  Advance(0.1);
  EXPECT_TRUE(FindShown("CountDown/Work"));
  // Steering for a moment breaks the work off. The four seconds that follow would otherwise be
  // enough, as the second attempt shows with 1 + 3 seconds.
  Ship().Steer({0, 0, 1});
  Advance(0.2);
  Ship().LetGo();
  Advance(4);
  // Has to be an ASSERT: the next line reads the chest through the reference.
  ASSERT_TRUE(Units().GetBoxUnitById(chest)) << "she has moved";
  SailBeside(box, 2);
  Advance(0.2);
  Press("SeaMysterySearch/searchBtn", 1);
  KeepPicture("treasure_search");
  Advance(3);
  EXPECT_FALSE(Units().GetBoxUnitById(chest));
  EXPECT_TRUE(IsOpen("GetPage"));
  EXPECT_FALSE(FindShown("SeaMysterySearch"));
}

TEST_F(TreasureHunt, ATapOnAFarChestBringsTheShipThere) {
  const auto& box = *Units().GetBoxUnitById(chest);
  // Twelve units is too far for the search button to show, so its later appearance proves that the
  // ship sailed there by herself.
  SailBeside(box, -12);
  Advance(1);
  const Vec3 seen = MainCamera()->WorldToScreen(box.Position());
  // Hands the point straight to the map's manager, so no button or page that lies over it can take
  // the tap.
  SeaTreasureManager::Instance().Click({seen.x, seen.y});
  Advance(0.2);
  EXPECT_FALSE(FindShown("SeaMysterySearch"));
  EXPECT_TRUE(Until([] { return FindShown("SeaMysterySearch") != nullptr; }, 20));
}

TEST_F(TreasureHunt, ADragOnTheRightLooksAroundWithinTheMapUntilTheShipIsSteered) {
  const Node& camera = *CameraTools::Instance().GetCurrentCameraObj();
  const Vec3 before = camera.Position();
  // The drag goes from 90 to 65 percent of the width, on a screen 1000 wide from x = 900 to x =
  // 650, so it starts well away from the stick on the left.
  const Vec2 right{TheScreen().width * 0.9f, TheScreen().height / 2.f}, middle{TheScreen().width * 0.65f, right.y};
  Drag(right, middle);
  EXPECT_GT(camera.Position().x - before.x, 25);
  EXPECT_EQ(camera.Position().y, before.y);
  // The first drag moved the camera by more than 25 units. Four more would carry it far out, but
  // it stops at exactly 70, where the map ends for it.
  for (int i = 0; i < 4; ++i) Drag(right, middle);
  EXPECT_EQ(camera.Position().x, 70);
  Drag({200, 300}, {260, 300});  // the stick
  Advance(0.5);
  // Steering gives the camera back to the ship, however far it had been dragged away.
  EXPECT_LT(std::abs(camera.Position().x - Ship().Position().x), 1);
}

TEST_F(TreasureHunt, RepliesThatComeTwiceOrEmptyChangeNothing) {
  // Watches the very unit that exists now. Ship() would also find a new one, and so couldn't tell
  // whether the second entry had replaced her.
  const Handle<STPlayerUnit> ship(Ship());
  SeaTreasureCtrl::SendEnterHideTreasure();
  Advance(2);
  game.Push(msg::SCHideTreasurePlunder{});
  game.Push(msg::SCHideTreasureFightSettle{});
  // The second value is the health in percent, so this reports the corsair at zero although nobody
  // has fired. It must not sink from that.
  game.Push(msg::SCHideTreasureFire{.stateUpdates = {msg::HideTreasureStateUpdate{corsair, 0, true}}});
  game.Push(msg::SCAddOneBox{});
  Advance(1);
  EXPECT_TRUE(ship);
  EXPECT_FALSE(Monster(corsair)->IsSunk());
  EXPECT_FALSE(LoadingPanel::Instance()->IsSweepMarkShow());
  Press("SeaMysteryMainPage/rewardsBtn", 1);
  EXPECT_TRUE(IsOpen("SeaTreasurePreviewPage"));
}

TEST_F(TreasureHunt, ASunkShipIsRaisedAgain) {
  Hunt().HitPlayer(100);
  Advance(1);
  EXPECT_TRUE(Ship().IsSunk());
  KeepPicture("treasure_sunk");
  Press("SeaMysteryMainPage/cannonade", 1);
  EXPECT_TRUE(Ship().IsSunk());
  // At this distance the patrol would attack a ship that is afloat.
  SailBeside(*Monster(patrol), 1);
  Advance(3);
  EXPECT_TRUE(Ship().IsSunk()) << "nobody fights a wreck";
  EXPECT_FALSE(Ship().behaviourUnit->IsVisible());
  // The place travels as text. The ship is raised there and not where she sank.
  game.Push(msg::SCHideTreasureRes{"-34,0,-34", 60, 100});
  Advance(1);
  EXPECT_EQ(Ship().State(), PlayerShipState::Motionless);
  EXPECT_TRUE(Ship().behaviourUnit->IsVisible());
  EXPECT_LT(Distance(Ship().Position(), {-34, 0, -34}), 1);
}

TEST_F(TreasureHunt, WhoLeavesOpensNoChestAndAWreckIsStillOneLater) {
  const auto isInTown = [] { return FindShown("TownPage") && GameObjManager::GetHostPlayer(); };
  SailBeside(*Units().GetBoxUnitById(chest), 2);
  Advance(0.5);
  // The search is under way when the ship leaves. The four seconds in the town are long enough for
  // it to have finished, and still no message to open the chest may go out.
  Press("SeaMysterySearch/searchBtn", 0.5);
  Leave();
  ASSERT_TRUE(Until(isInTown, 60));
  Advance(4);
  EXPECT_FALSE(game.Last<msg::CSOpenBox>());

  // The ship is sunk on the server while the player is in the town, so the client can learn of it
  // only by entering again.
  Hunt().HitPlayer(100);
  Hunt().Pay({sample::Money(msg::ItemBaseType::COIN2, 4321)});  // as on another evening
  TownAction::Press("SeaTreasure");
  ASSERT_TRUE(UntilAtSea());
  EXPECT_TRUE(Ship().IsSunk());
  // The cast to a reference throws when the behaviour is of another kind, which fails the test
  // instead of reading through null.
  EXPECT_TRUE(dynamic_cast<STShipBehaviour&>(*Ship().behaviourUnit).ships.wreck->GetModel());
  InGame::Press("leaveBtn");
  Advance(0.5);
  // The question asked on leaving names what the hunt has brought. 4321 is an amount that other
  // texts are unlikely to contain.
  EXPECT_THAT(Texts(), testing::Contains(testing::HasSubstr("4321 × ")));
}

TEST_F(TreasureHunt, TheEndThatComesWhileTheMapIsLoadingAsksForTheWorldOnce) {
  const auto isInTown = [] { return FindShown("TownPage") && GameObjManager::GetHostPlayer(); };
  Leave();
  ASSERT_TRUE(Until(isInTown, 60));
  TownAction::Press("SeaTreasure");
  // Waits for the open page and not for its content, because the end has to arrive while the map
  // is still loading.
  ASSERT_TRUE(Until([] { return IsOpen("SeaMysteryMainPage"); }, 10));
  game.Forget();
  game.Push(msg::SCHideTreasureOver{});
  ASSERT_TRUE(Until([] { return !IsOpen("SeaMysteryMainPage"); }, 5));
  ASSERT_TRUE(Until(isInTown, 60));
  // The end of the hunt and the closing page both lead back to the town, but the world may be
  // asked for just once.
  EXPECT_EQ(std::ranges::count(game.Received(), int{msg::CSScenePreEnter::Id}, &Message::Id), 1);
}

TEST_F(TreasureHunt, ARefusedFightLetsBothShipsSailOn) {
  // A thrown Refusal is how the sample server says no. The return type has to be written out,
  // since a lambda that only throws would be taken to return void.
  game.Answer([](const msg::CSHideTreasureFight&) -> msg::SCHideTreasureFight { throw Refusal{"Not today."}; });
  SailBeside(*Monster(corsair), 2);
  Advance(0.1);
  Press("battle", 1.5);
  EXPECT_EQ(Ship().State(), PlayerShipState::Motionless);
  EXPECT_EQ(Monster(corsair)->State(), Cruise);
  // Replaces the refusal. The empty reply accepts the fight without starting a battle, so both
  // ships stay engaged until the settlement is pushed.
  game.Answer([](const msg::CSHideTreasureFight&) { return msg::SCHideTreasureFight{}; });
  SailBeside(*Monster(corsair), 2);
  Advance(0.1);
  Press("battle", 1);
  EXPECT_EQ(Ship().State(), PlayerShipState::Battling);
  // The corsair comes out with 40 percent, shown as 0.4 on the unit, and the player's ship is free
  // again.
  game.Push(msg::SCHideTreasureFightSettle{0, {}, {msg::HideTreasureStateUpdate{corsair, 40, false}}});
  Advance(0.3);
  EXPECT_EQ(Ship().State(), PlayerShipState::Motionless);
  EXPECT_NEAR(Monster(corsair)->HpPercentage, 0.4f, 0.01f);
}

TEST_F(TreasureHunt, APatrolWhoseFightIsRefusedLetsThePlayerGetAway) {
  int asked = 0;
  game.Answer([&asked](const msg::CSHideTreasureFight&) -> msg::SCHideTreasureFight {
    ++asked;
    throw Refusal{"Not today."};
  });
  SailBeside(*Monster(patrol), 1);
  Advance(4);
  // Four seconds beside the patrol bring one request and no more: after a refusal it must not ask
  // again at once, or the player could never sail off.
  EXPECT_EQ(asked, 1);
  EXPECT_EQ(Ship().State(), PlayerShipState::Motionless);
}

TEST_F(TreasureHunt, TheEndOfTheGameLeadsBackToTheTownAndSaysWhatItHasBrought) {
  InGame::Press("holdBtn");
  // Nothing has been gained yet, so the page shows its note for an empty hold.
  EXPECT_TRUE(Until([] { return FindShown("SeaGetRewardPage/nothing") != nullptr; }));
  PageManager::Instance().ClosePage("SeaGetRewardPage");
  game.Push(msg::SCHideTreasureOver{.getResources = sample::Rewards(1)});
  ASSERT_TRUE(Until([] { return FindShown("TownPage") && GameObjManager::GetHostPlayer(); }, 60));
  EXPECT_FALSE(Units().GetPlayerUnit());
  EXPECT_FALSE(Find("/401_yuanhang_003"));
  // The harbour is switched off while at sea, so it has to be active again and not merely present.
  EXPECT_TRUE(Find("/harbour")->Active());
  EXPECT_TRUE(Until([] { return FindShown("SeaSetSailPage/itemIcon") != nullptr; }, 10));
  EXPECT_FALSE(FindShown("SeaSetSailPage/losses"));
  KeepPicture("treasure_gains");
}

TEST_F(TreasureHunt, ALostLineLeadsToTheTownAndFromThereBackToSea) {
  // Cuts the connection. The way back leads to the town and not to the sea, and the hunt can be
  // entered again from there.
  game.Reset();
  ASSERT_TRUE(WaitFor("The connection was lost."));
  Confirm();
  ASSERT_TRUE(Until([] { return FindShown("TownPage") && GameObjManager::GetHostPlayer(); }, 60));
  EXPECT_FALSE(IsOpen("SeaMysteryMainPage"));
  EXPECT_FALSE(Find("/401_yuanhang_003"));
  TownAction::Press("SeaTreasure");
  EXPECT_TRUE(UntilAtSea());
}

TEST_F(TreasureHunt, APageThatClosesWhileItsSeaIsLoadingLeavesNothing) {
  Leave();
  ASSERT_TRUE(Until([] { return FindShown("TownPage") && GameObjManager::GetHostPlayer(); }, 60));
  Advance(2);
  // The three delays close the page at different moments of loading. Whenever that happens, no sea
  // may turn up later and the town has to stay as it was.
  for (const double after : {0.1, 0.5, 0.6}) {
    PageManager::Instance().OpenPage("SeaMysteryMainPage");
    Advance(after);
    PageManager::Instance().ClosePage("SeaMysteryMainPage");
    Advance(3);
    EXPECT_FALSE(Find("/401_yuanhang_003"));
    EXPECT_TRUE(FindShown("TownPage"));
    EXPECT_TRUE(Find("/harbour")->Active());
  }
}
}
