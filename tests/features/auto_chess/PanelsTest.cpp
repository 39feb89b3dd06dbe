// What lies over the board of a match, on a board that stands still.
#include <gmock/gmock.h>

#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/field/FieldMap.h"
#include "features/auto_chess/panels/GradeScoreSlider.h"
#include "features/auto_chess/panels/players/PlayerInfoItemEx.h"
#include "features/auto_chess/panels/SampleBoard.h"
#include "framework/audio/AudioTool.h"
#include "framework/events/EventManager.h"
#include "kit/FindShown.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/Sent.h"
#include "tables/TableTextBlo.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::Not;

// Twelve gold and a ship of level 4. Five pieces fight, two each of harbour folk, stargazers and gunners. On the bench
// stand two deckhands, of whom the shop offers a third.
struct PanelsTest : Paged {
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(Paged::SetUp());
    GivenSamples();
    AudioTool::Instance().InitAudio();
    // The board is laid before the page opens, so that the panels find a complete match when they
    // are built.
    LaySampleBoard();
    OpenPage("AutoChessMainPage");
    Advance(0.5);
  }
  void TearDown() override {
    // The page goes first, while the units on the field still exist, and the base fixture is taken
    // down last.
    ClosePage("AutoChessMainPage");
    EntityManager::Ins().Release();
    Paged::TearDown();
  }

  static AutoChessCacheData& Match() { return AutoChessManager::Ins().cacheData; }
  static ACPlayerData& Own() { return *Match().GetSelfPlayerData(); }
  // An update carries the whole ship, so the message is filled with the present values and the
  // caller changes only what matters. Setting gold to 1, for instance, keeps level, experience and
  // health as they were. The two frames let the panels take it up.
  void GivenShip(const std::function<void(msg::AutoChessShipInfo&)>& change) {
    msg::AutoChessShipInfo ship{.shipId = Own().shipId,
                                .shipLevel = Own().shipLevel,
                                .shipExp = Own().shipExp,
                                .hp = Own().hp,
                                .fightChessNumLimit = Own().fightLimit,
                                .gold = Own().gold,
                                .rank = Own().rank};
    change(ship);
    Own().UpdateShipInfo(ship);
    Frames(2);
  }
  // Selects by area and index instead of by a point on the screen, so it does not matter whether a
  // panel covers the place.
  void Select(GridType area, int index) {
    FieldMap::Ins().RunAction(SelectGridMsg{FieldMap::Ins().GetGridPos(area, index)});
    Frames(2);
  }
};

TEST_F(PanelsTest, TheShopIsFilledAnewAndLockedForGold) {
  Press("addHeroBtn");
  Advance(0.5);
  EXPECT_TRUE(FindShown("redTipEff")) << "a third of a kind is on offer";
  server.Answer([](const msg::CSAutoChessRefreshBuyChesses&) -> msg::SCAutoChessRefreshBuyChesses {
    throw Refusal{"The round is over"};
  });
  Press("RefreshBtn");
  Frames(5);
  // The lock button doubles as a probe: its message can only arrive if the refused refresh has
  // given input back to the player.
  Press("LockBtn");
  Frames(5);
  EXPECT_EQ(Sent<msg::CSAutoChessLockShop>(server), 1) << "a refusal leaves no mask";

  GivenShip([](auto& ship) { ship.gold = 1; });
  Press("RefreshBtn");
  Frames(5);
  // The one request counted is the refused one from before. With a single gold left, the second
  // press is turned down on this side and only the hint appears.
  EXPECT_EQ(Sent<msg::CSAutoChessRefreshBuyChesses>(server), 1);
  EXPECT_TRUE(Until([this] { return std::ranges::count(Texts(), T("coin_lack")) > 0; }));

  Press("infoBtn");
  Frames(3);
  EXPECT_TRUE(FindShown("infoWindow"));
  Press("closeBtn");
  Advance(0.5);
  EXPECT_FALSE(FindShown("infoWindow"));
}

TEST_F(PanelsTest, OnlyOwnPiecesAreSold) {
  EXPECT_FALSE(FindShown("sellBtn"));
  Select(GridType::FightGrid, 0);
  EXPECT_THAT(Texts(), Contains("+2"));
  Press("sellBtn");
  Frames(3);
  ASSERT_TRUE(server.Last<msg::CSAutoChessSellChess>());
  // Index 0 on the board is sent as pos 1.
  EXPECT_EQ(server.Last<msg::CSAutoChessSellChess>()->pos, 1);
  Select(GridType::ShopGrid, 0);
  EXPECT_FALSE(FindShown("sellBtn"));

  const auto other = Match().GetAllPlayerList().front();
  // Makes sure the first in the list is somebody else; otherwise the checks below would say
  // nothing about foreign boards.
  ASSERT_FALSE(other->IsSeeSelf());
  Match().SwitchFieldPlayer(other->guid);
  // The old units are released before those of the other player are created, and the event comes
  // last, when both cache and field already show the new player.
  EntityManager::Ins().Release();
  EntityManager::Ins().currentPlayer = EntityManager::CreatePlayerData(*other);
  EventManager::TriggerEvent(CommonEvent::SWITCH_AUTO_CHESS_PLAYER, other->guid);
  Select(GridType::FightGrid, 0);
  EXPECT_FALSE(FindShown("sellBtn"));
  EXPECT_THAT(Texts(), Contains("Back to your board"));
  Press("addHeroBtn");
  Advance(0.5);
  EXPECT_FALSE(FindShown("RefreshBtn")) << "nobody buys for others";
}

TEST_F(PanelsTest, TheShipGrowsForGold) {
  Press("levelBtn");
  Frames(3);
  EXPECT_EQ(Sent<msg::CSAutoChessUpgradeShip>(server), 1);
  // Stands in for the server's news of the growth, as the press itself only sends the request.
  GivenShip([](auto& ship) {
    ship.shipLevel = 5;
    ship.shipExp = 1;
  });
  Advance(1);
  EXPECT_THAT(Texts(), Contains("Lv:5"));
  EXPECT_THAT(Texts(), Contains("1/20"));
  GivenShip([](auto& ship) {
    ship.shipLevel = 8;
    ship.shipExp = 0;
  });
  Advance(1);
  EXPECT_THAT(Texts(), Contains("Max"));
  Press("levelBtn");
  Frames(3);
  // Still one, from level 4. At level 8 the press gives a hint and sends nothing.
  EXPECT_EQ(Sent<msg::CSAutoChessUpgradeShip>(server), 1);
  EXPECT_THAT(Texts(), Contains("Your ship has reached its highest level"));
}

TEST_F(PanelsTest, AnotherPlayersExperienceShowsAtOnce) {
  // Gaining experience sets the bar in motion. The switch to another player then comes while it is
  // still growing.
  GivenShip([](auto& ship) { ship.shipExp = 9; });
  const auto shown = [] { return FindShown("levelSlider")->Get<Image>()->Fill(); };
  EventManager::TriggerEvent(CommonEvent::UPDATE_PLAYER_INFO, int64_t{Match().GetAllPlayerList().front()->guid});
  // Read without letting any time pass after the event, so a bar that slid to its new value would
  // differ a second later.
  const float atOnce = shown();
  Advance(1);
  EXPECT_EQ(shown(), atOnce) << "the bar still grew for the first one";
}

TEST_F(PanelsTest, GroupsCountDifferentHeroesOnTheBoard) {
  // Matches the beginning of a group's count, with the number reached in yellow and the next
  // threshold behind it, as in 2 of 4.
  const auto isShown = [](const std::string& count) { return Contains("<color=#FFF800>" + count); };
  EXPECT_THAT(Texts(), isShown("2</color>/4"));
  EXPECT_THAT(Texts(), Not(isShown("1</color>/2"))) << "those that give nothing yet";
  // Opens the full list, which adds the groups that have not reached their first threshold, such
  // as 1 of 2.
  Press("btn");
  Frames(3);
  EXPECT_THAT(Texts(), Contains("Harbour folk have 15% more health"));
  EXPECT_THAT(Texts(), isShown("1</color>/2")) << "all groups of the pieces";
  // Selecting a place on the field closes the list again, and the short form without those groups
  // remains.
  Select(GridType::PreChooseGrid, 7);
  EXPECT_THAT(Texts(), Not(Contains("Harbour folk have 15% more health")));
  EXPECT_THAT(Texts(), Not(isShown("1</color>/2")));
}

TEST_F(PanelsTest, APieceTellsWhatItIsWorth) {
  EventManager::TriggerEvent(CommonEvent::ON_AC_CHECK_CHESS_INFO, 1002);
  Advance(0.3);
  Draw("chess_info");
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"83", "43", "5.0%"}));
  Press("chessInfo/GroupSprites/0");
  Advance(0.3);
  Draw("chess_info_group");
  EXPECT_THAT(Texts(), Contains("Harbour folk have 15% more health"));
  Select(GridType::FightGrid, 11);
  EXPECT_FALSE(FindShown("chessInfo"));
}

TEST_F(PanelsTest, ARoundTellsWhatItBrought) {
  // Only two sources of income are set. The others stay at zero and must not appear as "+0".
  EventManager::TriggerEvent(CommonEvent::ON_AUTOCHESSS_INCOME,
                             msg::SCAutoChessGoldIncome{.Interest = 2, .winGold = 1});
  Advance(0.3);
  Draw("chess_income");
  EXPECT_THAT(Texts(), testing::AllOf(testing::IsSupersetOf({"Round 3", "+2", "+1"}), Not(Contains("+0"))));
  // The notice goes away by itself, without a touch.
  Advance(2);
  EXPECT_THAT(Texts(), Not(Contains("Round 3")));
  Own().seriesWin = 3;
  EventManager::TriggerEvent(CommonEvent::ON_SHIP_MULITY_KILL, Own());
  Advance(0.8);
  Draw("chess_series");
}

TEST_F(PanelsTest, TheLastSecondsOfTheRoundAreRed) {
  EXPECT_THAT(Texts(), Contains("On the board"));
  // With the half second from the setup, the checks fall at about 20.5, 24.5 and 30.5 seconds. The
  // red count has to begin between the first two, and by the third it has reached 0 and stays on
  // show.
  Advance(20);
  EXPECT_THAT(Texts(), Not(Contains("<color=red>5</color>")));
  Advance(4);
  EXPECT_THAT(Texts(), Contains(testing::StartsWith("<color=red>")));
  Advance(6);
  EXPECT_THAT(Texts(), Contains("<color=red>0</color>"));
}

TEST_F(PanelsTest, TheOddsCloseWithATouchThatReachesWhatLiesBelow) {
  Press("addHeroBtn");
  Advance(0.5);
  Press("probabilityBtn");
  Advance(0.5);
  Draw("chess_odds");
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"50%", "32%", "16%", "2%", "0%", "38%"}));
  // Presses a point on the screen and not the button itself, so the touch meets the odds window
  // lying above. One touch has to do both: close the window and refresh the shop.
  Press(CenterOf(*FindShown("RefreshBtn")));
  Advance(0.5);
  EXPECT_FALSE(PageManager::Instance().IsOpen("AutoChessProbability"));
  EXPECT_EQ(Sent<msg::CSAutoChessRefreshBuyChesses>(server), 1);
}

TEST_F(PanelsTest, WhoIsOutIsNotWatched) {
  Press("playerListInfo/openBtn");
  Advance(0.5);
  const auto items = FindShown("playerListInfo")->GetAllBelow<PlayerInfoItemEx>();
  ASSERT_EQ(items.size(), 8u);
  // The test relies on the last player in the list being out of the match, so this is checked
  // before the press.
  ASSERT_TRUE(Match().GetPlayerData(items.back()->playerGuid)->IsDeath());
  Press(*items.back()->node.GetBelow<Button>());
  Advance(0.3);
  EXPECT_THAT(Texts(), Contains("This player is out of the match"));
}

// Runs the slider alone, without a page, by ticking it by hand. From 120 down to 100 it moves one
// point per tick, which makes 20 values.
TEST(GradeScoreSlider, CountsPointByPoint) {
  GradeScoreSlider slider;
  std::vector<int> values;
  int ends = 0;
  slider.InitSlider(
      {.startExp = 120, .endExp = 100, .backExp = 150}, [&](float, int value, int, bool) { values.push_back(value); },
      [&](const TableAutoChessGrade*, int value, int) {
        EXPECT_EQ(value, 100);
        ++ends;
      });
  while (!slider.IsFinished()) slider.TickSlider();
  EXPECT_EQ(values.size(), 20u);
  // Goes on ticking after the end: the value callback has done its 20 calls by now, and the end
  // callback is expected to have been called twice once both ticks are through.
  slider.TickSlider();
  slider.TickSlider();
  EXPECT_EQ(ends, 2);
}
}
