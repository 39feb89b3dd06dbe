/*
 * Checks the pages around a treasure hunt in two ways. TreasurePagesTest opens single pages on
 * given data, writes to the controller or the tables directly and compares the texts shown and the
 * messages sent. TreasureTrip plays longer ways through the game, from the yard or the choice of
 * rewards out to sea and back, with the sample server answering. Both reach the state behind the
 * pages through the SeaTreasureCtrl singleton, and a page may need an event or a frame before it
 * shows what was written there.
 */
#include <gmock/gmock.h>

#include "battle/flow/BattleViewCtrl.h"
#include "engine/cameras/Camera.h"
#include "features/sea_treasure/Events.h"
#include "features/sea_treasure/map/SeaTreasureManager.h"
#include "features/sea_treasure/pages/SeaFormationHero.h"
#include "features/sea_treasure/pages/SeaFormationPage.h"
#include "features/sea_treasure/pages/SeaMysteryPage.h"
#include "features/sea_treasure/pages/STEquipInfoPage.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/FindShown.h"
#include "kit/game/InBattle.h"
#include "kit/game/InGame.h"
#include "kit/game/InScene.h"
#include "kit/game/Pictured.h"
#include "kit/GivenRows.h"
#include "queries/TableSeaTreasureBlo.h"
#include "tables/Positions.h"
#include "tables/TableConfig.h"
#include "tables/TableCostDiamondByPlayTimes.h"
#include "tables/TableHideTreasureShipPool.h"
#include "ui/pages/PageManager.h"

// The pages before, beside and after a treasure hunt.
namespace {
using testing::ElementsAre;
using testing::HasSubstr;

struct TreasurePagesTest : InScene {
  // A missing node gives a text of its own, so a failed comparison says what was wrong instead of
  // reading through null. A node that is found has to carry a Text.
  static std::string Words(std::string_view path) {
    const Node* node = FindShown(path);
    return node ? node->Get<Text>()->GetText() : "(not shown)";
  }
  static SeaTreasureCtrl& Hunt() { return SeaTreasureCtrl::Instance(); }
  // Waits for a part of the page and not just the page, since the yard around it has to load
  // first.
  bool OpensYard(const char* page, const char* part) {
    OpenPage(page);
    return Until([part] { return FindShown(part); }, 30);
  }
};

TEST_F(TreasurePagesTest, AHerosPowerIsBodyTimesLuck) {
  // The chances and the damage are quarters and halves, which a double holds exactly, so the
  // expected power can be compared without a tolerance of its own.
  const TableHideTreasureHeroPool row{
      .atk = 100, .def = 50, .hp = 1000, .speed = 20, .cri = 0.25, .anticri = 0.25, .cridamage = 1.5, .antiwhole = 10};
  EXPECT_DOUBLE_EQ(SeaFormationHero::CalculateFightPower(row), 1560);
}

TEST_F(TreasurePagesTest, WhatEquipmentAddsIsRoundedByItsKind) {
  // The flag marks a percentage: 0.1234 becomes 12.34 and is cut to 12.3.
  EXPECT_DOUBLE_EQ(STEquipInfoPage::GetPropValue(true, 9, 0.1234), 12.3);
  // Cut and not rounded to the nearest, which would give 3.5.
  EXPECT_DOUBLE_EQ(STEquipInfoPage::GetPropValue(false, 4, 3.49), 3.4);
  // This kind keeps whole numbers, so 2.5 becomes 2.
  EXPECT_DOUBLE_EQ(STEquipInfoPage::GetPropValue(false, 1, 2.5), 2);
}

TEST_F(TreasurePagesTest, TheFirstTripsAreFreeAndTheLastPriceStays) {
  GivenRows(tableCostDiamondByPlayTimesDao, {{.id = 1, .type = 1, .playTimes = 1, .needDiamond = 20},
                                             {.id = 2, .type = 1, .playTimes = 2, .needDiamond = 50}});
  // With two free trips, the price row is the number of trips made minus 2 plus 1: after 2 trips
  // row 1 costs 20, after 3 trips row 2 costs 50. After 9 it would be row 8, which doesn't exist,
  // so the last price holds.
  Given(TableConfig::treasureSeaFreeShipOutTimes, 2);
  ASSERT_TRUE(OpensYard("SeaMysteryPage", "SeaMysteryPage/goCost"));
  for (const auto& [times, cost] : {std::pair(1, "0"), {2, "20"}, {3, "50"}, {9, "50"}}) {
    Hunt().shipOutTimes = times;
    // The count is written straight into the controller, so the page needs this event to work out
    // its price again.
    EventManager::TriggerEvent(CommonEvent::ST_SELECT_ITEMS);
    EXPECT_EQ(Words("SeaMysteryPage/goCost"), cost) << times;
  }
}

TEST_F(TreasurePagesTest, OneOfThreeComesAlongAndTheServerHearsWhich) {
  SeaMysteryPage::Sample();
  // A second group with a single candidate joins the sample. The three cards counted below all
  // come from the first group, so this one adds none.
  Hunt().selectItems.push_back(msg::SelectItemModel{5, {"1001,211002,5"}});  // one is no choice
  ASSERT_TRUE(OpensYard("SeaMysteryPage", "SeaMysteryPage/goCost"));
  EXPECT_EQ(FindShown("SeaMysteryPage")->GetAllBelow<SeaMysteryReward>().size(), 3u);
  Press("SeaMysteryPage/toggle");
  Advance(0.3);
  Draw("treasure_choice");
  Press("SeaMysteryPage/candidates/2/card");
  // The press is stored in the controller first. Shipping out then sends that stored choice, which
  // is why the same index is expected in the message.
  EXPECT_EQ(Hunt().selectItems[0]->index, 2);
  Press("SeaMysteryPage/shipOutBtn");
  Advance(0.2);
  ASSERT_TRUE(server.Last<msg::CSShipOut>());
  EXPECT_EQ(server.Last<msg::CSShipOut>()->itemModels[0]->index, 2);
}

TEST_F(TreasurePagesTest, AnotherHeroTakesThePlaceAndKeepsWhatWasWorn) {
  SeaFormationPage::Sample();
  ASSERT_TRUE(OpensYard("SeaFormationPage", "SeaFormationPage/choseBtn"));
  // Remembered to tell the old hero from the new one after the replacement.
  const int first = Hunt().Formation()->formationItemList[0]->heroId;
  Draw("treasure_yard");
  Press("SeaFormationPage/choseBtn");
  Advance(1);
  Draw("treasure_hero");
  Press("SeaFormationPage/equipBtn");
  Advance(0.5);
  Press("SeaFormationPage/equipInfo/card");
  Advance(0.5);
  Draw("treasure_equipment");
  Press("STEquipInfoPage/canFitOutBtn");
  Advance(0.5);
  // Has to hold before the next line, which reads the first piece of equipment.
  ASSERT_EQ(Hunt().Formation()->formationItemList[0]->equipIdList.size(), 1u);
  const int worn = Hunt().Formation()->formationItemList[0]->equipIdList[0]->equipId;

  Press("SeaFormationPage/replaceBtn");
  Advance(0.5);
  Press("UISeaPlayerPage/stPrefabCell(Clone)/card");
  Advance(0.5);
  // Read again after the replacement. Equipment belongs to the place in the formation, so the new
  // hero wears what the old one wore.
  const auto entry = Hunt().Formation()->formationItemList[0];
  EXPECT_NE(entry->heroId, first);
  EXPECT_EQ(entry->equipIdList[0]->equipId, worn);

  // The braces copy the id out as a plain int, so the two values below stay as they were when the
  // formation changes.
  const auto heroAt = [](size_t slot) { return int{Hunt().Formation()->formationItemList[slot]->heroId}; };
  const int ours = heroAt(0), next = heroAt(1);
  // The hero asked for already sails in the second place. The two change places, as a plain
  // replacement would have put the same hero in both.
  EventManager::TriggerEvent(CommonEvent::ST_FORMATION_UPDATE, next);
  EXPECT_EQ(heroAt(0), next);
  EXPECT_EQ(heroAt(1), ours) << "nobody sails twice";
  // As a float, 2.8 is really about 2.79999995, so the page has to round it for display. The table
  // is changed before the press that makes the page show the ship.
  tableHideTreasureShipPoolDao.GetById(Hunt().Formation()->shipId)->speed = 2.8f;
  Press("SeaFormationPage/shipCell/card");
  Advance(1);
  EXPECT_EQ(Words("SeaFormationPage/shipSpeed"), "2.8");
  Draw("treasure_ship");
}

TEST_F(TreasurePagesTest, AMissionCountsDownWithItsDaysInTheHours) {
  // Sets a start in the past so that the given time is left of a mission of 48 hours. For 3:05:08
  // that is 11108 seconds, so the start lies 172800 - 11108 = 161692 seconds back, in
  // milliseconds.
  const auto left = [&](int hours, int minutes, int seconds) {
    const int64_t all = (hours * 60 + minutes) * 60 + seconds;
    Hunt().SetAreaInfo(
        msg::WholeSeaAreaInfo{.missionState = 1,
                              .missionType = 48,
                              .missionTime = ServerTimerTool::CurrentUTCJavaTime() - (48 * 3600 - all) * 1000});
    Frames(1);
    return Words("SeaExploringPage/remainTime");
  };
  OpenPage("SeaExploringPage");
  // The last digit is left out, because the clock may go on between setting the time and reading
  // it.
  EXPECT_THAT(left(3, 5, 8), HasSubstr("03:05:0"));
  // 26 hours are shown as one day and also in full as hours, not as the 2 that remain beyond the
  // day.
  EXPECT_THAT(left(26, 5, 8), testing::AllOf(HasSubstr("1"), HasSubstr("26:05:0")));
  // A mission that ended five hours ago stays at zero and doesn't count below it.
  EXPECT_THAT(left(-5, 0, 0), HasSubstr("00:00:00"));
  Press("SeaExploringPage/confirmBtn");
  Advance(0.2);
  ASSERT_TRUE(server.Last<msg::CSGetMissionReward>());
  // The request alone changes nothing here; it is the server's reply that sets the mission back to
  // 0.
  Push(msg::SCGetMissionReward{.missionState = 0, .missionType = 48});
  EXPECT_EQ(Hunt().areaInfo()->missionState, 0) << "others can be sent";
}

// By presses, with what the sample server says.
struct TreasureTrip : InGame {
  static bool Shows(const char* part) { return FindShown(part) != nullptr; }
};

TEST_F(TreasureTrip, TheCrewSailsFromTheYardForAPrice) {
  SeaTreasureCtrl::SendEnterHideTreasure();
  ASSERT_TRUE(Until([] { return Shows("SeaFormationPage/sailBtn"); }, 40));
  EXPECT_EQ(SeaTreasureCtrl::Instance().Formation()->formationItemList.size(), 5u);
  Advance(1);
  KeepPicture("trip_yard");
  Press("SeaFormationPage/shopBtn");
  Advance(0.5);
  KeepPicture("trip_shop");
  // The shop lies over the yard, so it is closed before the button to sail is pressed.
  PageManager::Instance().ClosePage("SeaShopPage");
  Advance(0.5);
  Press("SeaFormationPage/sailBtn");
  EXPECT_TRUE(Until([] { return Shows("SeaMysteryMainPage/cannonade"); }, 40));
  PageManager::Instance().OpenPage("STBigMapPage", {}, PageLayer::UI_Normal);
  Advance(1);
  KeepPicture("trip_map");
}

TEST_F(TreasureTrip, WhoIsRefusedTheWayIntoTheWorldIsNotAskedToReconnect) {
  game.Answer([](const msg::CSScenePreEnter&) -> msg::SCScenePreEnter { throw Refusal{"Not now."}; });
  SeaTreasureCtrl::SendEnterHideTreasure();
  ASSERT_TRUE(Until([] { return Shows("SeaFormationPage/closeBtn1"); }, 40));
  Advance(1);
  // Closing the yard leads back into the world, and that is the request the server refuses.
  Press("SeaFormationPage/closeBtn1");
  Advance(16);
  // Shows that the world was really asked for. Without it, the missing question below would prove
  // nothing.
  EXPECT_TRUE(game.Last<msg::CSScenePreEnter>());
  EXPECT_THAT(Texts(), testing::Not(testing::Contains(HasSubstr("Try again"))));
}

TEST_F(TreasureTrip, ASearchBeginsWithAChoiceAndSendsABoatOut) {
  SeaTreasureCtrl::SendEnterSeaArea();
  ASSERT_TRUE(Until([] { return Shows("SeaMysteryPage/shipOutBtn"); }, 40));
  Advance(1);
  KeepPicture("trip_choice");
  Press("SeaMysteryPage/shipOutBtn");
  ASSERT_TRUE(Until([] { return Shows("SeaMysteryMainPage/areas"); }, 40));
  Advance(1);
  KeepPicture("trip_areas");
  PageManager::Instance().OpenPage("SeaExplorePage", {}, PageLayer::UI_Normal);
  Advance(1);
  KeepPicture("trip_missions");
  Press("SeaExplorePage/dispatchBtn");
  // The state changes with the server's reply and not with the press, so the test waits for it.
  EXPECT_TRUE(Until([] { return SeaTreasureCtrl::Instance().areaInfo()->missionState == 1; }, 5));
  PageManager::Instance().OpenPage("SeaExploringPage", {}, PageLayer::UI_Normal);
  Advance(1);
  KeepPicture("trip_mission");
  // Both pages lie over the main page, whose button is pressed next.
  for (const char* page : {"SeaExploringPage", "SeaExplorePage"}) PageManager::Instance().ClosePage(page);
  Advance(0.5);
  Press("SeaMysteryMainPage/giveUpBtn");
  ASSERT_TRUE(Until([] { return Shows("SeaMysteryPage/shipOutBtn"); }, 40));
  // Asks the server once more after giving up. If it still took the ship to be out, its reply
  // would set the flag again.
  SeaTreasureCtrl::SendEnterSeaArea();
  Advance(1);
  EXPECT_FALSE(SeaTreasureCtrl::Instance().isShipOut) << "the server knows that she is home";
}

TEST_F(TreasureTrip, InASearchATapBringsTheShipToAChestOrAShipAndAsks) {
  SeaTreasureCtrl::SendEnterSeaArea();
  ASSERT_TRUE(Until([] { return Shows("SeaMysteryPage/shipOutBtn"); }, 40));
  Advance(1);
  Press("SeaMysteryPage/shipOutBtn");
  ASSERT_TRUE(Until([] { return Shows("SeaMysteryMainPage/areas"); }, 40));
  Advance(1);
  KeepPicture("search_map");
  // Counts afresh at every call, since the list shrinks as things are collected.
  const auto left = [] { return SeaTreasureCtrl::Instance().areaInfo()->areaInfos[0]->boxs.size(); };
  // Finds the place in the table, turns it into a point on the screen and taps there. The ship has
  // to sail to it first, so the question may take up to 20 to appear.
  const auto reach = [this](int position) {
    const auto* row = TableSeaTreasureBlo::GetAreaPositionByAreaPos(1, position);
    const Vec3 seen = MainCamera()->WorldToScreen(CommonMethod::GetPosition(row->positionValue));
    SeaTreasureManager::Instance().Click({seen.x, seen.y});
    return Until([] { return Shows("BtnOK"); }, 20);
  };
  constexpr int chest = 1, ship = 3;
  const size_t before = left();
  ASSERT_TRUE(reach(chest));
  KeepPicture("search_question");
  Press("BtnOK");
  ASSERT_TRUE(Until([] { return PageManager::Instance().IsOpen("GetPage"); }, 8));
  EXPECT_EQ(left(), before - 1);
  PageManager::Instance().ClosePage("GetPage");
  Advance(0.5);

  ASSERT_TRUE(reach(ship));
  Press("BtnOK");
  // Without a current battle the second half must not run, and >= also accepts a state the battle
  // has already passed.
  const auto isAt = [](BattleStateEnum state) { return CurrentBattle() && TheBattle().GetCurrentStateType() >= state; };
  ASSERT_TRUE(Until([&] { return isAt(BattleStateEnum::HeroAttackWait); }, 90));
  constexpr int automaticAndQuickest = 15;
  TheBattle().OnAutoButtonClick(automaticAndQuickest);
  ASSERT_TRUE(Until([&] { return isAt(BattleStateEnum::Result); }, 600));
  ASSERT_TRUE(Until(
      [this] {
        if (FindShown("nextObj")) Press("nextObj");
        return !CurrentBattle() && Shows("SeaMysteryMainPage/areas");
      },
      60));
  // The beaten ship counts among the boxes as well, so with the chest two are missing.
  EXPECT_EQ(left(), before - 2);
  Advance(1);
  KeepPicture("search_after_the_fight");
}
}
