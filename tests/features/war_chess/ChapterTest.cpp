/*
 * The chapter page is tested against a local server, whose set of passed chapters decides what the
 * client is told. A test changes that set, opens the page, which requests the chapters, and then
 * sails the ship on the map or reads the texts shown. The last two tests skip the page and feed
 * the chapter data directly, checking which chapter is current and which groups are open.
 */
#include <gmock/gmock.h>

#include "features/war_chess/chapters/WCChapterGroupData.h"
#include "features/war_chess/chapters/WCChapterMapPanel.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/FindShown.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "kit/GivenRows.h"
#include "local_servers/state/WarChessProgress.h"
#include "tables/TableWarChessChapter.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::Not;

struct WarChessChapterTest : Paged {
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(Paged::SetUp());
    GivenSamples();
  }
  // This is the server's own set. The client learns of a change only with its next request, so it
  // is made before the page opens.
  std::set<int>& Passed() { return server.Shared<sample::WarChessProgress>().passed; }
  void Open() {
    OpenPage("WarChessChapterPage");
    // The page is ready only once the server has had its request; the frames after that leave time
    // for the answer to be shown.
    ASSERT_TRUE(Until([this] { return server.Last<msg::CSWarChessInfo>(); }));
    Frames(3);
  }
  static WCChapterMapPanel& Map() { return *FindShown("WarChessChapterPage/mapPanel")->Get<WCChapterMapPanel>(); }
  // Looks among the cells now on the map, so a chapter of the other difficulty gives null.
  static WCMapPanelGrid* Chapter(int id) {
    const auto all = Map().node.GetAllBelow<WCMapPanelGrid>();
    const auto found = std::ranges::find(all, id, &WCMapPanelGrid::ChapterId);
    return found == all.end() ? nullptr : *found;
  }
  void SailTo(int id) {
    WCMapPanelGrid* chapter = Chapter(id);
    ASSERT_TRUE(chapter) << id;
    // Moving the map by the negated position of the chapter brings it to the middle, where its
    // button can be pressed.
    Map().SetMapPos(-chapter->node.LocalPosition().XY());
    Frames(1);
    Press(*chapter->node.GetBelow<Button>());
    Frames(2);
    // The ship needs time to cross the map, and a mission can open only when it has arrived.
    ASSERT_TRUE(Until([] { return !Map().IsSailing(); }, 30));
    Frames(3);
  }
  static bool IsMissionOpen(const char* page = "WarChessMissionPage") { return PageManager::Instance().IsOpen(page); }
};

TEST_F(WarChessChapterTest, TheShipSailsToAChapterAndItsMissionOpens) {
  ASSERT_NO_FATAL_FAILURE(Open());
  EXPECT_EQ(Map().CurChapterId(), 3);
  SailTo(1);
  EXPECT_EQ(Map().CurChapterId(), 1);
  EXPECT_FALSE(IsMissionOpen()) << "it was passed";
  EXPECT_THAT(Texts(), Contains(T("WarChess_AlreadyWon")));
  SailTo(4);
  // The ship set out from chapter 1, so it did sail, but only as far as 3.
  EXPECT_EQ(Map().CurChapterId(), 3) << "nobody sails beyond the chapter that is to be passed";
  EXPECT_TRUE(Until([this] { return std::ranges::count(Texts(), "Clear the chapters before it first.") > 0; }));
  SailTo(12);
  EXPECT_FALSE(IsMissionOpen()) << "this sparring ground is closed today";
  SailTo(3);
  EXPECT_TRUE(IsMissionOpen());
}

TEST_F(WarChessChapterTest, HardChaptersWantTheirNormalForm) {
  // A hard chapter has the number of its normal form plus 20. Hard 23 is next in line, but normal
  // 3 is not yet passed, and that alone holds it back.
  Passed() = {1, 2, 21, 22};
  ASSERT_NO_FATAL_FAILURE(Open());
  Press("hardButton");
  Frames(2);
  KeepPicture("war_chess_hard");
  EXPECT_FALSE(Chapter(3));
  SailTo(23);
  EXPECT_TRUE(Until([this] { return std::ranges::count(Texts(), "Pass its normal form first.") > 0; }));
  EXPECT_FALSE(IsMissionOpen("WarChessMissionHardPage"));
  ClosePage("WarChessChapterPage");
  Frames(2);
  Passed() = {1, 2, 3, 21, 22};
  // Without this the request of the first opening would still be found, and Open would not wait
  // for the new one.
  server.Forget();
  ASSERT_NO_FATAL_FAILURE(Open());
  EXPECT_TRUE(Chapter(4)) << "it opens with the normal ones";
  Press("hardButton");
  Frames(2);
  SailTo(23);
  EXPECT_TRUE(IsMissionOpen("WarChessMissionHardPage"));
}

TEST_F(WarChessChapterTest, BeginnersAreToldWhenHardChaptersBegin) {
  Passed().clear();
  ASSERT_NO_FATAL_FAILURE(Open());
  Press("hardButton");
  Frames(2);
  EXPECT_THAT(Texts(), Contains("Pass the first chapters: hard ones begin with chapter 3"));
  // The button is refused, so the flag that picks the difficulty must not have changed either.
  EXPECT_FALSE(WCChapterData::Instance().IsHard);
}

TEST_F(WarChessChapterTest, AtCertainHoursOtherTrainingOpens) {
  const Date midnight = ServerTimerTool::CurrentTime().Midnight();
  // The server clock is shifted by the distance to the wished time of the current day, so the test
  // does not depend on when it runs.
  const auto setClock = [&](int hour, int minute) {
    const auto ahead =
        (midnight + std::chrono::hours(hour) + std::chrono::minutes(minute)) - ServerTimerTool::CurrentTime();
    ServerTimerTool::CorrectTime(ServerTimerTool::CurrentUTCJavaTime() +
                                 static_cast<int64_t>(ahead.TotalMilliseconds()));
  };
  Passed().insert(11);
  setClock(13, 30);
  ASSERT_NO_FATAL_FAILURE(Open());
  // At 13:30 there are six and a half hours left until 20:00. A few seconds may pass before the
  // text is read, so 06:29:5x is accepted too.
  EXPECT_THAT(Texts(), Contains(testing::MatchesRegex("06:(30:00|29:5.)")));
  EXPECT_THAT(Texts(), Contains("2/3"));
  Passed().insert(13);
  // The old request is forgotten so that the wait below sees a new one. Nothing is pressed: the
  // open page asks again by itself once the clock has passed 20:00.
  server.Forget();
  setClock(20, 1);
  ASSERT_TRUE(Until([this] { return server.Last<msg::CSWarChessInfo>(); }));
  Frames(3);
  EXPECT_THAT(Texts(), Contains("1/3"));
  // Just under nine hours from 20:01 fit a change at 05:00 the next morning.
  EXPECT_THAT(Texts(), Contains(testing::MatchesRegex("08:5.*")));
}

TEST_F(WarChessChapterTest, ADragScrollsTheMapAndAMarkLeadsBackToTheShip) {
  ASSERT_NO_FATAL_FAILURE(Open());
  const Vec2 before = Map().mapRect->Anchored();
  EXPECT_FALSE(FindShown("shipMark"));
  Drag({300, 300}, {640, 300});
  // The map follows the finger by the same distance, 640 - 300 = 340, and a drag does not count as
  // a press that would send the ship off.
  EXPECT_NEAR(Map().mapRect->Anchored().x, before.x + 340, 1);
  EXPECT_FALSE(Map().IsSailing());
  for (int i = 0; i < 4; ++i) Drag({100, 300}, {1000, 300});
  // The map stops where its edge meets the edge of the canvas, which is half the difference of
  // their widths. By then the ship is out of view and its mark appears.
  EXPECT_FLOAT_EQ(Map().mapRect->Anchored().x, (Map().mapRect->Size().x - Map().canvasRect->Size().x) / 2);
  EXPECT_TRUE(FindShown("shipMark"));
  KeepPicture("war_chess_ship_mark");
}

TEST_F(WarChessChapterTest, WhatIsKnownOfTheChaptersEndsWithTheLogin) {
  auto& chapters = WCChapterData::Instance();
  using Info = msg::WarChessInfo;
  // The pairs are a chapter and whether it is passed, given out of order and with both
  // difficulties mixed. The lowest unpassed one is found separately for each, 5 and 22.
  Push(msg::SCWarChessInfo{.infos = {Info{5, 0}, Info{1, 1}, Info{22, 0}, Info{21, 1}}});
  EXPECT_EQ(chapters.GetMainMinUnpassChapterId(), 5);
  EXPECT_EQ(chapters.GetCurChapterId(), 5);
  chapters.IsHard = true;
  EXPECT_EQ(chapters.GetCurChapterId(), 22);
  // A win moves the current chapter on by one, from 5 to 6. Winning the training chapter 13 must
  // not move it.
  chapters.OnResultWin(5);
  chapters.OnResultWin(13);  // training
  EXPECT_EQ(chapters.GetEasyCurChapterId(), 6);
  chapters.OnResultWin(10);
  EXPECT_EQ(chapters.GetEasyCurChapterId(), 10) << "there is no eleventh";
  chapters.Reset();
  // After Reset no chapter of the old list is left to be found, and 41 is the answer that stands
  // for this.
  EXPECT_EQ(chapters.GetMainMinUnpassChapterId(), 41);
  EXPECT_FALSE(chapters.IsHard);
}

TEST_F(WarChessChapterTest, AGroupOpensWithTheOneBefore) {
  GivenRows(tableWarChessChapterDao, {{.chapterId = 1, .groupId = 1},
                                      {.chapterId = 2, .groupId = 1},
                                      {.chapterId = 3, .groupId = 2},
                                      {.chapterId = 9, .groupId = 1, .isTrainChapter = 1}});
  using Info = msg::WarChessInfo;
  const WCChapterGroupData begun({Info{1, 1}, Info{2, 0}, Info{3, 1}, Info{9, 0}});
  EXPECT_EQ(begun.GetGroupState(1), WCGroupState::Doing);
  // Chapter 3 is passed, yet its group stays closed, because group 1 before it still has chapter 2
  // to pass.
  EXPECT_EQ(begun.GetGroupState(2), WCGroupState::NotOpen);
  EXPECT_EQ(begun.GetCurChapter()->chapterId, 1);
  const WCChapterGroupData passed({Info{1, 1}, Info{2, 1}, Info{3, 0}, Info{9, 0}});
  // The training chapter 9 belongs to group 1 and is not passed, but it does not keep the group
  // from being finished. It does count among the three chapters of the group below.
  EXPECT_EQ(passed.GetGroupState(1), WCGroupState::Finished);
  EXPECT_EQ(passed.GetGroupState(2), WCGroupState::Doing);
  // A group without chapters counts as not open.
  EXPECT_EQ(passed.GetGroupState(3), WCGroupState::NotOpen);
  EXPECT_EQ(passed.GetChapterGroup(1).size(), 3u);
}
}
