/*
 * Edits the idle fleets on their management page and compares three things: the client's fleets,
 * the request last sent and the number on the screen. An edit is first sent with isSet false,
 * which changes the fighting power without keeping anything; saving sends it with isSet true.
 * Leaving an unsaved fleet raises a question, and the tests follow both of its answers. Fleets 51
 * and 52 are the first and second tab.
 */
#include "data/player/PlayerRoleData.h"
#include "features/formations/trees/ArrayLeftTabTree.h"
#include "features/idle_sailing/KRAHangUpDataManager.h"
#include "features/player/CaptainTest.h"
#include "framework/audio/AudioTool.h"

namespace {
using testing::Contains;
using testing::Not;

struct FleetsTest : CaptainTest {
  void SetUp() override {
    CaptainTest::SetUp();
    AudioTool::Instance().InitAudio();
    // The manager registers before the two requests go out, so that it is ready for their answers.
    // The two frames let these arrive before the page opens.
    Fleets().Initialize();
    Fleets().Register();
    Fleets().SendCSKraPlaceGetInfo();
    Fleets().SendCSKraPlaceGetFormation();
    Frames(2);
    Open("KRAHangUpFormationManagementPage");
  }
  void TearDown() override {
    // The manager is reached through Instance() and does not belong to the fixture, so it is
    // unregistered while the game around it still stands.
    Fleets().UnRegister();
    CaptainTest::TearDown();
  }
  static KRAHangUpDataManager& Fleets() { return KRAHangUpDataManager::Instance(); }
  // Valid once a formation has been sent; with no such message there is nothing to refer to.
  const msg::CSKraPlaceSetFormation& Sent() { return *server.Last<msg::CSKraPlaceSetFormation>(); }
  // The waits before and after the press leave the message box time to come and go.
  void Answer(const char* button) {
    Advance(0.5);
    Press(fmt::format("MessageBoxWindow/Btns/{}", button));
    Advance(0.5);
  }
};

TEST_F(FleetsTest, AnEditLastsOnlyOnceItIsSaved) {
  const int64_t power = Fleets().FightPower();
  EXPECT_GT(power, 0);
  Tap("shipSolts/1/soltBtn");
  Tap("downShipBtnObj");
  EXPECT_FALSE(Sent().isSet);
  // Slots count from 0, so the emptied slot 1 is shipGuid1, and 0 stands for no ship.
  EXPECT_EQ(Sent().formationData->shipGuid1, 0);
  EXPECT_LT(Fleets().FightPower(), power);
  const auto shown = [] {
    return text::Parse<int64_t>(FindShown("fightPowerTxt")->Get<Text>()->GetText()).value_or(0);
  };
  Advance(0.5);
  // The number on the screen runs down to the new power. Half a second later it is between the old
  // and the new value, and after 1.1 seconds in all it has arrived.
  EXPECT_LT(shown(), power);
  EXPECT_GT(shown(), Fleets().FightPower());
  Advance(0.6);
  EXPECT_EQ(shown(), Fleets().FightPower());

  Tap("fleetTabs/1/fleetBtn");
  Answer("BtnCancel");
  // Cancelling keeps the player with the edited fleet; agreeing moves on and drops the edit.
  EXPECT_EQ(Fleets().curFormationType, 51);
  Tap("fleetTabs/1/fleetBtn");
  Answer("BtnOK");
  EXPECT_EQ(Fleets().curFormationType, 52);
  EXPECT_EQ(Fleets().FightPower(), power) << "as it was saved";

  Tap("saveBtn");
  EXPECT_FALSE(Fleets().CurFleet().CanFleetBattle());
  // The save of an empty fleet stops at a question, so the last request is still the earlier
  // trial.
  EXPECT_FALSE(Sent().isSet) << "nobody is aboard";
  Answer("BtnOK");
  Tap("shipSolts/1/soltBtn");
  // The second ship has to wait until the fleet has a main ship.
  EXPECT_THAT(Texts(), Contains(T("SeaHangUpMainShipFirst")));
  Answer("BtnOK");
}

TEST_F(FleetsTest, HeroesAndShipsSailWithOneFleetOnly) {
  const int aboard = Fleets().CurFleet().formationData->battleHeros[0]->GetHeroId();
  EXPECT_EQ(Fleets().FleetOf(aboard), 51);
  Tap("fleetTabs/1/fleetBtn");
  Tap("shipSolts/0/soltBtn");
  EXPECT_FALSE(FindShown("UISwitchShipPage/shipReady")) << "the first fleet has both ships";
  EXPECT_THAT(Texts(), Contains(T("SeaHangHasExisted", "1")));
  PageManager::Instance().ClosePage("UISwitchShipPage");

  Tap("oneKeyBtn");
  // Filling by one key finds five heroes without taking the one who already sails with fleet 51.
  EXPECT_EQ(Fleets().CurFleet().formationData->GetBattleHeroCount(), 5);
  EXPECT_FALSE(Fleets().CurFleet().ContainHero(aboard));
  EXPECT_FALSE(Fleets().hasSave);
  Tap("closeBtn");
  // When the page is being closed, BtnCancel does not hold it back: the page goes and the five
  // heroes are dropped again.
  Answer("BtnCancel");
  EXPECT_FALSE(PageManager::Instance().IsOpen("KRAHangUpFormationManagementPage"));
  EXPECT_EQ(Fleets().fleetManagement.GetFleet(52)->formationData->GetBattleHeroCount(), 0);
}

TEST_F(FleetsTest, ALookAtAnotherLayoutMovesNobody) {
  Open("FormationGNHangUpOperatePage");
  // This copies the pointers and not the heroes, so the swap below changes the fleet itself.
  const auto slots = Fleets().CurFleet().formationData->battleHeros;
  std::swap(slots[0]->battlePos, slots[1]->battlePos);  // as by a drag
  const int place = slots[0]->battlePos;
  FindShown("FormationGNHangUpOperatePage/arrayLeftTabTree")->Get<ArrayLeftTabTree>()->SelectTab(2);
  // Looking at layout 2 must leave the swapped places alone; arrayOnBtn is what sends the layout.
  EXPECT_EQ(slots[0]->battlePos, place);
  Tap("FormationGNHangUpOperatePage/arrayOnBtn");
  EXPECT_EQ(Sent().formationData->playerFormation->formationId, 2);
}

TEST_F(FleetsTest, TheLineUpIsSavedWithoutAWordAlsoAfterAFight) {
  Open("FormationGNHangUpOperatePage");
  // Marking and restoring the history brings the page back as a return from a fight does.
  PageManager::Instance().MarkHistory();
  Frames(3);
  PageManager::Instance().RestoreHistory();
  Advance(0.5);
  FindShown("FormationGNHangUpOperatePage/arrayLeftTabTree")->Get<ArrayLeftTabTree>()->SelectTab(2);
  Tap("FormationGNHangUpOperatePage/arrayOnBtn");
  EXPECT_TRUE(Sent().isSet);
  EXPECT_THAT(Texts(), Not(Contains(T("SaveSuccess"))));
}

TEST_F(FleetsTest, ARefusedSaveLeavesTheFleetUnsaved) {
  server.Answer([](const msg::CSKraPlaceSetFormation&) -> msg::SCKraPlaceSetFormation { throw Refusal{"No."}; });
  Tap("saveBtn");
  EXPECT_TRUE(Sent().isSet);
  // The request went out, but a refusal must not count as saved, so formationBtn still asks for a
  // save first.
  EXPECT_FALSE(Fleets().hasSave);
  Tap("formationBtn");
  EXPECT_THAT(Texts(), Contains(T("SeaHangSaveFormationFirst")));
}

// What another message, or nonsense, says of fleets that do not exist changes nothing.
TEST_F(FleetsTest, UnknownFleetsAreIgnored) {
  const int64_t power = Fleets().FightPower();
  // Three cases in turn: a fleet of type 54, where these tests sail 51 and 52, a message with
  // nothing filled in, and a list whose one entry is empty.
  Push(msg::SCKraPlaceSetFormation{msg::KraPlaceFormationData{msg::CommonFormationData{.formationType = 54}, 999}});
  Push(msg::SCKraPlaceSetFormation{});
  Push(msg::SCKraPlaceGetFormation{{msg::KraPlaceFormationData{}}});
  EXPECT_EQ(Fleets().FightPower(), power);
}
}
