/*
 * Plays what happens around the rounds: placing heroes by dragging, changing the team, and leaving
 * a fight through its pages. Enter brings a chapter to the point where its begin button shows. The
 * helpers read the copy's shared data, with heroGrids as the start cells and heroList as the team
 * slots. Drags go through screen points computed by the camera, so a cell has to be looked up
 * again after the view moves.
 */
#include <gmock/gmock.h>

#include "engine/text/Text.h"
#include "features/war_chess/pages/team/WCHeroSelectCell.h"
#include "features/war_chess/pages/team/WCTeam.h"
#include "features/war_chess/units/WCUnitManager.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WCCopyData.h"
#include "kit/FindShown.h"
#include "kit/game/InGame.h"
#include "kit/game/Pictured.h"
#include "render/cameras/CameraTools.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::Each;

// Onto a board, and what its pages do there.
struct WarChessCopyTest : InGame {
  void Enter(int chapterId) {
    WarChess().OnEnterWarChess(chapterId);
    ASSERT_TRUE(Until([] { return FindShown("WarChessMainPage/beginBtn"); }, 60));
    Advance(1);
  }
  static WCUnitGrid& Cell(int id) { return *WarChess().unitManager->GetGrid(id); }
  static std::string Placed(int count) {
    return fmt::format("{}/{}", count, WarChess().warChessData->heroGrids.size());
  }
  // Gives 0 for an empty cell, which the tests also use as "nobody" when they compare.
  static int HeroOn(int id) { return Cell(id).IsHaveHero() ? Cell(id).GetHero()->heroId : 0; }
  static std::vector<int>& Team() { return WarChess().warChessData->heroList; }
  static Vec2 Seen(int id) { return CameraTools::Instance()._warChessCamera->WorldToScreen(Cell(id).position).XY(); }
  static Node& Strip(int heroId) {
    for (auto* cell : FindShown("heroIds")->GetAllBelow<WCHeroSelectCell>()) {
      if (cell->HeroId() == heroId) return cell->node;
    }
    throw std::runtime_error("the hero is not in the strip");
  }
  void Tap(int id) {
    Press(Seen(id));
    Advance(0.3);
  }
};

TEST_F(WarChessCopyTest, HeroesAreDraggedOntoTheBoardAndOffIt) {
  ASSERT_NO_FATAL_FAILURE(Enter(3));
  KeepPicture("war_chess_ready");
  const std::vector<int> cells = WarChess().warChessData->heroGrids;
  const int first = HeroOn(cells[0]), second = HeroOn(cells[1]);
  // The rest of the test relies on this start: two heroes placed and the third cell free.
  ASSERT_TRUE(first && second && !HeroOn(cells[2])) << first << " " << second;
  EXPECT_THAT(Texts(), Contains(Placed(2)));

  Drag(CenterOf(Strip(112001)), Seen(cells[2]));
  Advance(0.5);
  EXPECT_EQ(HeroOn(cells[2]), 112001);
  EXPECT_THAT(Texts(), Contains(Placed(3)));

  Drag(Seen(cells[2]), Seen(cells[0]));  // they change places
  Advance(0.5);
  EXPECT_EQ(HeroOn(cells[0]), 112001);
  // Dropping on an occupied cell swaps the two: 112001 goes to the first cell and the hero from
  // there to the third.
  EXPECT_EQ(HeroOn(cells[2]), first);

  Drag(Seen(cells[2]), CenterOf(*FindShown("heorSelectPanel")));
  Advance(0.5);
  EXPECT_EQ(HeroOn(cells[2]), 0);
  EXPECT_THAT(Texts(), Contains(Placed(2)));

  const Vec3 camera = CameraTools::Instance()._warChessCamera->node.Position();
  Drag({640, 500}, {500, 450});
  EXPECT_NE(CameraTools::Instance()._warChessCamera->node.Position(), camera) << "an empty place moves the view";
}

TEST_F(WarChessCopyTest, ThePageOfTheTeamKeepsItsSlots) {
  ASSERT_NO_FATAL_FAILURE(Enter(3));
  Team() = {112002, 112003, 111001};
  WarChess().warChessData->heroGrids.resize(3);
  Press("formationBtn");
  Advance(0.5);
  KeepPicture("war_chess_team");
  // Leaving writes 0 into the slot rather than closing the gap, so the others keep their places.
  // Joining then fills that slot, and is refused when no 0 is left.
  war_chess::LeaveTeam(112003);
  EXPECT_EQ(Team(), (std::vector{112002, 0, 111001}));
  EXPECT_TRUE(war_chess::JoinTeam(112001));
  EXPECT_EQ(Team(), (std::vector{112002, 112001, 111001}));
  EXPECT_FALSE(war_chess::JoinTeam(113002));
  EXPECT_TRUE(Until([this] { return std::ranges::count(Texts(), "The team is full") > 0; }));
  // Heroes are counted, not positions: with three start cells 1, 2 and 3 stay, although 3 is in
  // the fourth slot, while 4 and 5 become 0.
  Team() = {1, 0, 2, 3, 4, 5};
  war_chess::ClearInvalidHeros();
  EXPECT_EQ(Team(), (std::vector{1, 0, 2, 3, 0, 0}));
  Team() = {112002, 112003, 111001};
  ClosePage("WarChessFightFormationPage");
  Advance(0.5);
  // Closing the page carries the team onto the board slot by slot, the third hero onto the third
  // cell.
  EXPECT_EQ(HeroOn(WarChess().warChessData->heroGrids[2]), 111001);
}

TEST_F(WarChessCopyTest, ARoundIsFoughtAndTheCopyLeft) {
  ASSERT_NO_FATAL_FAILURE(Enter(1));
  Press("beginBtn");
  Advance(0.5);
  // Answers however many questions come up, since the round does not begin while one is open.
  while (FindShown("BtnOK")) {  // free cells, and a beginner
    Press("BtnOK");
    Advance(0.5);
  }
  ASSERT_TRUE(Until([] { return WarChess().IsPlayerRound(); }, 60));
  Advance(4);
  KeepPicture("war_chess_round");
  EXPECT_THAT(Texts(), Contains("1/20"));
  EXPECT_TRUE(FindShown("playerRoundText"));
  Press("dangerBtn");
  Advance(0.5);
  KeepPicture("war_chess_danger");
  Press("dangerBtn");
  Press("winConditionBtn");
  Advance(0.5);
  KeepPicture("war_chess_mission_in_battle");
  EXPECT_FALSE(FindShown("WarChessMissionPage/fightBtn"));
  ClosePage("WarChessMissionPage");
  Advance(0.3);
  Press("quitBtn");
  Advance(0.5);
  Press("BtnOK");
  EXPECT_TRUE(Until([] { return FindShown("TownPage"); }, 60));
  EXPECT_FALSE(WarChess().IsInited());
}
}
