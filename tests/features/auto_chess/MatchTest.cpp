// A match against the sample server's seven players, from the search for them to the way home.
#include "engine/cameras/Camera.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/field/FieldMap.h"
#include "features/auto_chess/views/AutoChessCamera.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "kit/FindShown.h"
#include "kit/game/InGame.h"
#include "kit/game/Nonsense.h"
#include "kit/game/Pictured.h"
#include "kit/GivenRows.h"
#include "local_servers/state/Things.h"
#include "render/cameras/CameraTools.h"
#include "scene/SceneManager.h"
#include "startup/loading/LoadingPanel.h"
#include "tables/TableAutoChessHero.h"
#include "tables/TableConfig.h"
#include "ui/pages/PageManager.h"

using enum msg::AutoChessStateType;

namespace {
// Plays whole matches through the real pages, from the button in the town to the board, the fights
// and the way back, with the sample server leading. GivenMatch brings a test onto the board; there
// UntilShopOpens, Tap and Carry act for the player, and the cells' pieces and the cached data tell
// what came of it. Waiting must go through this struct's own Until and Advance, because they also
// move the servers on; the phases of a match would otherwise stand still. LoseTheLineAndComeBack
// needs a match that is under way.
struct MatchTest : InGame {
  static AutoChessManager& Mode() { return AutoChessManager::Ins(); }
  static ACPlayerData& Own() { return *Mode().cacheData.GetSelfPlayerData(); }
  static GridUnit& Cell(GridType area, int index) { return *FieldMap::Ins().GetGridPos(area, index); }
  static HeroUnit* PieceOn(GridType area, int index) { return Cell(area, index).heroUnit; }
  // The state alone is not enough: the scene must be set up and the server in its adjusting phase,
  // or a purchase or move would come too early.
  static bool IsOnBoard() {
    return Mode().IsEnterSceneInit && Mode().GetCurrentStateType() == AutoChessModeState::GameFieldtate &&
           Mode().cacheData.curServerDataState == AUTO_CHESS_STATE_ADJUST;
  }

  // With the game server at work, which leads the match.
  bool Until(const std::function<bool()>& test, double limit = 10) {
    // Hides the inherited Until. A limit of 10 means at most about 200 frames, and both servers
    // take a step after each. The test is asked before a frame, so nothing moves if it already
    // holds, and once more after the last.
    constexpr double frame = 0.05;
    for (double passed = 0; passed < limit && !test(); passed += frame) {
      Frames(1, frame);
      game.Step(1);
      logins.Step();
    }
    return test();
  }
  void Advance(double seconds) {
    // The condition cannot come true, so the full time passes with the servers at work.
    Until([] { return false; }, seconds);
  }

  // Where the finger finds a cell.
  static Vec2 PointOf(const GridUnit& cell) {
    // Shop cells lie on a page and are seen by the UI camera, with the finger aimed at the offset
    // of their box. All other cells are seen by the board's camera.
    const bool isOnPage = cell.gridType == GridType::ShopGrid;
    const Camera& camera = isOnPage ? *CameraTools::Instance()._uiCamera : *AutoChessCamera::Ins()->acCamera;
    const Vec3 point = camera.WorldToScreen(cell.gridUnitRender->node.ToWorld(isOnPage ? cell.boxOffset : Vec3()));
    return {point.x, point.y};
  }
  void Tap(const GridUnit& cell) {
    Press(PointOf(cell));
    // The request, its answer and the change on the board need a few frames; the tests read the
    // cells right afterwards.
    Frames(3);
  }
  void Carry(const GridUnit& from, const GridUnit& to) {
    Drag(PointOf(from), PointOf(to));
    Frames(3);
  }

  void GivenMatch(const std::string& pageMeanwhile = "") {
    Advance(1);
    // The button may be on another part of the town's menu, so it is turned on up to eight times.
    // If the button still does not show, the wait for the mode's page fails.
    for (int turns = 0; turns < 8 && !FindShown("AutoChessBtn"); ++turns) {
      Press("TownPage/more");
      Advance(0.5);
    }
    Press("AutoChessBtn");
    ASSERT_TRUE(Until([] { return FindShown("AutoChessModePage/StartBtn"); }));
    Advance(3);
    KeepPicture("chess_1_mode");
    Press("AutoChessModePage/StartBtn");
    // The page opens while the search is running, so the match begins from a place other than the
    // town.
    if (!pageMeanwhile.empty()) OpenPage(pageMeanwhile);
    ASSERT_TRUE(Until([] { return FindShown("ChessMatchSuccessPage"); }, 20));
    Advance(1);
    KeepPicture("chess_2_found");
    ASSERT_TRUE(Until([] { return Mode().GetCurrentStateType() == AutoChessModeState::ResLoadState; }, 20));
    Advance(2);
    KeepPicture("chess_3_loading");
    ASSERT_TRUE(Until(&IsOnBoard, 60));
    EXPECT_FALSE(CameraTools::Instance()._sceneCamera->IsActive()) << "it would film the world over the board";
  }
  void LoseTheLineAndComeBack() {
    // The server drops the connection; the client has to notice this by itself and lead back to
    // the choice of servers.
    game.Reset();
    ASSERT_TRUE(WaitFor("The connection was lost."));
    Confirm();
    ASSERT_TRUE(WaitForServerPage());
    // The old board has to be gone before the login, so that the wait at the end can only be met
    // by a new one.
    EXPECT_FALSE(FieldRootRenderer::Ins());
    // Four frames of 15 seconds make a minute away.
    Frames(4, 15);  // longer than a round
    Press("normalStart");
    ASSERT_TRUE(Wait([] { return FieldRootRenderer::Ins() != nullptr; }));
  }
  void CloseShop() {
    Press("AutoChessMainPage/closeBtn");
    Advance(0.5);
  }
  bool UntilShopOpens() {
    // The flag belongs to the stage, so this may be called only while there is a board.
    const bool isOpen = Until([] { return FieldRootRenderer::Ins()->SwitchCameraToUI; });
    Advance(1);  // it slides in
    return isOpen;
  }
};

TEST_F(MatchTest, PiecesAreBoughtMovedMergedAndSold) {
  // A copy, because the next line replaces the rows that a reference would point into.
  const TableAutoChessHero only = *tableAutoChessHeroDao.CacheList().front();  // so that all are alike
  GivenRows(tableAutoChessHeroDao, {only});
  ASSERT_NO_FATAL_FAILURE(GivenMatch());
  ASSERT_TRUE(UntilShopOpens());
  KeepPicture("chess_4_shop");

  const int64_t gold = Own().gold;
  Tap(Cell(GridType::ShopGrid, 0));
  Tap(Cell(GridType::ShopGrid, 1));
  // Bought pieces go to the first free places of the bench, here 0 and 1.
  ASSERT_TRUE(PieceOn(GridType::PreChooseGrid, 0) && PieceOn(GridType::PreChooseGrid, 1));
  EXPECT_FALSE(PieceOn(GridType::ShopGrid, 0));
  EXPECT_LT(Own().gold, gold);

  CloseShop();
  // The first Escape brings up the question, the second takes it away again, so the test goes on
  // with the board free.
  for (const bool isAsking : {true, false}) {
    The<Input>().KeyUp(Key::Escape);
    Frames(1);
    EXPECT_EQ(Shows("Do you want to leave the game?"), isAsking) << "the shop's own way out has left the screen";
  }
  Carry(Cell(GridType::PreChooseGrid, 0), Cell(GridType::FightGrid, 1));
  ASSERT_TRUE(PieceOn(GridType::FightGrid, 1));
  EXPECT_FALSE(PieceOn(GridType::PreChooseGrid, 0));
  Advance(1);
  KeepPicture("chess_5_board");

  Press("AutoChessMainPage/addHeroBtn");
  ASSERT_TRUE(UntilShopOpens());
  // The drag buys the piece as well and puts it where it is dropped instead of on the first free
  // place. With one in the fight and one on the bench, it is the third.
  Carry(Cell(GridType::ShopGrid, 2), Cell(GridType::PreChooseGrid, 4));
  ASSERT_TRUE(PieceOn(GridType::PreChooseGrid, 4)) << "a piece can be dragged out of the shop";
  EXPECT_TRUE(PieceOn(GridType::PreChooseGrid, 4)->isShowUpStar) << "three alike";
  Advance(1);
  KeepPicture("chess_6_three_alike");
  Press(CenterOf(*FindShown("upStarBtn")));  // through the page that lies over it
  Frames(4);
  const auto& pieces = EntityManager::Ins().currentPlayer->HeroUnits;
  // The next star of a hero has the chess id one higher.
  const auto grown = std::ranges::find_if(pieces, [&](const auto& hero) { return hero->ChessId == only.chessId + 1; });
  ASSERT_NE(grown, pieces.end());
  // The shop's pieces are in the same list, so only those on cells where a piece can stand are
  // counted: three have become one.
  EXPECT_EQ(std::ranges::count_if(pieces, [](const auto& hero) { return hero->mapGrid->CanStand(); }), 1);

  Advance(2);
  const int64_t before = Own().gold;
  // `grown` points into the live list, so it is used before the sale takes the piece out.
  Tap(*(*grown)->mapGrid);
  KeepPicture("chess_7_selected");
  Press("AutoChessMainPage/sellBtn");
  Frames(4);
  EXPECT_GT(Own().gold, before);
  EXPECT_EQ(std::ranges::count_if(pieces, [](const auto& hero) { return hero->mapGrid->CanStand(); }), 0);
}

TEST_F(MatchTest, RoundsAreFoughtUntilTheSettlementAndTheTownIsAsItWas) {
  const std::string town = SceneManager::CurrentSceneName();
  Given(TableConfig::autoChessRoundMax, 3);
  ASSERT_NO_FATAL_FAILURE(GivenMatch());
  const auto isOver = [] { return FindShown("AutoChessDuanPage") != nullptr; };
  // The match may be over before the third round if somebody is beaten early, so each wait in the
  // loop also accepts the end.
  for (int round = 1; round <= 3 && !isOver(); ++round) {
    ASSERT_TRUE(UntilShopOpens()) << round;
    for (int slot = 0; slot < 2; ++slot) Tap(Cell(GridType::ShopGrid, slot));
    CloseShop();
    for (int i = 0; i < 8; ++i) {
      // Spreads the pieces over the 12 cells, differently in each round: round 1 tries 1, 5 and 9,
      // round 2 tries 2, 6 and 10. From the fourth piece on the cells repeat, and those already
      // taken are passed over.
      GridUnit& place = Cell(GridType::FightGrid, (i * 4 + round) % 12);
      // Both sides of the rule are kept here, the limit of fighters and the free cell, since a
      // drop on a piece would swap the two.
      const bool hasRoom = std::ssize(Own().herosFight) < Own().fightLimit && !place.heroUnit;
      if (hasRoom && PieceOn(GridType::PreChooseGrid, i)) Carry(Cell(GridType::PreChooseGrid, i), place);
    }
    EXPECT_FALSE(Own().herosFight.empty());
    if (round == 2) KeepPicture("chess_8_round_2");
    ASSERT_TRUE(Until([] { return Mode().GetCurrentStateType() == AutoChessModeState::ShowFightState; }, 60));
    if (round == 1) {
      Advance(3.6);
      KeepPicture("chess_9_opponent");
      ASSERT_TRUE(Until([] { return Mode().EnterFightFlag; }, 20));
      Advance(8);
      KeepPicture("chess_10_fight");
    }
    const auto result = [] { return FindShown("ChessResultPage") != nullptr; };
    // The result page may be missed or not come at all, so the wait also ends with the board or
    // the end of the match. The picture is taken only if the page is really there.
    if (Until([&] { return result() || IsOnBoard() || isOver(); }, 120) && result() && round == 1) {
      Advance(1);
      KeepPicture("chess_11_result");
    }
    ASSERT_TRUE(Until([&] { return IsOnBoard() || isOver(); }, 120)) << round;
  }
  ASSERT_TRUE(isOver());
  Advance(3);
  KeepPicture("chess_12_grade");
  // Closing the grade opens the settlement, and only after that is the match left by its button.
  ClosePage("AutoChessDuanPage");
  ASSERT_TRUE(Until([] { return FindShown("AutoChessBillingInfoPage"); }));
  Advance(2);
  KeepPicture("chess_13_settlement");
  ClosePage("AutoChessBillingInfoPage");
  Frames(2);
  Press("AutoChessMainPage/existBtn");
  Advance(0.5);
  Confirm();
  ASSERT_TRUE(Until([] { return FindShown("TownPage"); }, 60));
  EXPECT_EQ(SceneManager::CurrentSceneName(), town);
  EXPECT_FALSE(FieldRootRenderer::Ins());
  EXPECT_FALSE(Mode().IsAutoChessLogicRun());
  Advance(2);
  KeepPicture("chess_14_home");
  // Pages of the match must not come up again once the player is home.
  EXPECT_FALSE(FindShown("ChessMatchSuccessPage"));
}

TEST_F(MatchTest, OthersAreWatchedOnTheirBoardsAndInTheirFights) {
  ASSERT_NO_FATAL_FAILURE(GivenMatch());
  ASSERT_TRUE(UntilShopOpens());
  CloseShop();
  const int64_t self = Own().guid, other = sample::Other(1).playerId;  // whose board lies elsewhere
  const auto watches = [](int64_t guid) {
    // There may be no player at all during a switch, and the clouds cover the board until it is
    // ready, so both are asked.
    const auto& shown = EntityManager::Ins().currentPlayer;
    return shown && shown->playerGuid == guid && !LoadingPanel::Instance()->IsCloudMaskShow();
  };
  Mode().SwitchToPlayer(other);
  ASSERT_TRUE(Until([&] { return watches(other); }));
  // On another's board the fighters alone are shown, without a bench or a shop.
  EXPECT_EQ(EntityManager::Ins().currentPlayer->HeroUnits.size(),
            Mode().cacheData.GetPlayerData(other)->herosFight.size());
  Advance(1);
  KeepPicture("chess_16_other");

  ASSERT_TRUE(Until([] { return Mode().EnterFightFlag; }, 80)) << "it is the other's fight that is shown";
  Advance(3);
  KeepPicture("chess_17_other_fights");
  // The switch comes in the middle of the other's fight; the next round has to bring the own board
  // and its shop back.
  Mode().SwitchToPlayer(self);
  ASSERT_TRUE(Until([&] { return watches(self); }, 20));
  Advance(2);
  KeepPicture("chess_18_own_fight");
  ASSERT_TRUE(Until(&IsOnBoard, 120));
  ASSERT_TRUE(UntilShopOpens());
  KeepPicture("chess_19_next_round");
}

TEST_F(MatchTest, NonsenseOfTheServerLeavesAWayHome) {
  ASSERT_NO_FATAL_FAILURE(GivenMatch("TitlePage"));  // which has a scene of its own
  // Errors in the log are to be expected from such messages; what counts is that the game can
  // still be left.
  AllowErrors();
  Nonsense nonsense(3);
  using namespace msg;
  const MessageClass* const kinds[] = {
      &SCAutoChessBegin::Class,       &SCAutoChessReconnect::Class,      &SCAutoChessPlayerEnter::Class,
      &SCAutoChessStateChange::Class, &SCAutoChessInfo::Class,           &SCAutoChessLoadingProgress::Class,
      &SCAutoChessGoldIncome::Class,  &SCAutoChessMatchRes::Class,       &SCAutoChessFightRes::Class,
      &SCAutoChessRefreshShip::Class, &SCAutoChessRefreshChesses::Class, &SCAutoChessRoundFightResult::Class,
      &SCAutoChessScoreChange::Class, &SCAutoChessMatchSucess::Class,    &SCAutoChessLockShop::Class};
  for (size_t i = 0; i < 30; ++i) {
    // 7 and the 15 kinds have no common divisor, so 30 messages bring each kind twice in a mixed
    // order: 0, 7, 14, 6, 13 and so on.
    game.Push(nonsense.Make(*kinds[i * 7 % std::size(kinds)]));
    Advance(0.2);
  }
  // A proper message again: after all the nonsense it must still end the match.
  game.Push(SCAutoChessPlayerQuit{});
  ASSERT_TRUE(Until([] { return FindShown("TownPage"); }, 60));
  EXPECT_FALSE(FieldRootRenderer::Ins());
}

// Over the login, after which the server tells of the match.
TEST_F(MatchTest, ALostConnectionLeadsBackOntoTheBoard) {
  ASSERT_NO_FATAL_FAILURE(GivenMatch());
  ASSERT_TRUE(UntilShopOpens());
  // The purchase is the proof later on: a piece on the bench after the return can only come from
  // the server's memory of this match.
  Tap(Cell(GridType::ShopGrid, 0));
  ASSERT_TRUE(PieceOn(GridType::PreChooseGrid, 0));
  ASSERT_NO_FATAL_FAILURE(LoseTheLineAndComeBack());
  ASSERT_TRUE(Until(&IsOnBoard, 60));
  // The round must not be over as soon as the board is back.
  Advance(6);
  EXPECT_TRUE(IsOnBoard()) << "there is time to look around";
  EXPECT_TRUE(PieceOn(GridType::PreChooseGrid, 0));
  EXPECT_TRUE(UntilShopOpens());
  KeepPicture("chess_15_back");
  AutoChessManager::SendCSAutoChessPlayerQuit();
  ASSERT_TRUE(Until([] { return FindShown("TownPage"); }, 60));
  EXPECT_FALSE(FieldRootRenderer::Ins());
}

TEST_F(MatchTest, WhoeverLosesTheLineInTheLastFightIsToldHowItEnded) {
  // With a single round the first fight is also the last, and the match ends while the player is
  // away or coming back.
  Given(TableConfig::autoChessRoundMax, 1);
  ASSERT_NO_FATAL_FAILURE(GivenMatch());
  ASSERT_TRUE(Until([] { return Mode().GetCurrentStateType() == AutoChessModeState::ShowFightState; }, 60));
  ASSERT_NO_FATAL_FAILURE(LoseTheLineAndComeBack());
  ASSERT_TRUE(Until([] { return FindShown("AutoChessDuanPage"); }, 60));
}
}
