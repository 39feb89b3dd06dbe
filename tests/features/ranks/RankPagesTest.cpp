/*
 * Checks which ranks a page asks the server for and what it then shows: which tab opens first,
 * where the list begins, how a ladder moves between seasons, and how the pages cope with very
 * short replies. The tests open a page or press something on it, then read the last CSGetRankData,
 * the tabs or the visible texts.
 */
#include "data/player/StaticData.h"
#include "engine/lists/InfiniteList.h"
#include "features/player/CaptainTest.h"
#include "features/ranks/UIRankPageParams.h"
#include "protocol/ranking.h"
#include "ui/tabs/TabSelectItem.h"

namespace {
using enum msg::RankType;

struct Ranks : CaptainTest {
  // Dereferences the newest request, so a page must have asked for ranks before this is called.
  int Asked() { return server.Last<msg::CSGetRankData>()->rankType; }
  static auto Tabs() { return FindShown("PageManager")->GetAllBelow<TabSelectItem>(); }
};
}

TEST_F(Ranks, OfTheLastSeasonHaveNoTabAndARememberedOneOpensFirst) {
  Root().choices.rankType = LEVEL_RANK;
  server.Reply(msg::SCGetRankTabs{{INTEGRAL_NOLIMIT_NOW, INTEGRAL_NOLIMIT_LAST, LEVEL_RANK}});
  Open("NewFightPowerRankPage");
  EXPECT_EQ(Tabs().size(), 2u);
  EXPECT_EQ(Asked(), LEVEL_RANK);
  // The remembered type serves one opening. After that the page starts at its first tab again,
  // here INTEGRAL_NOLIMIT_NOW.
  ClosePage("NewFightPowerRankPage");
  Open("NewFightPowerRankPage");
  EXPECT_EQ(Asked(), INTEGRAL_NOLIMIT_NOW);
  Press(*Tabs()[1]);
  Frames(2);
  EXPECT_EQ(Asked(), LEVEL_RANK);
}

TEST_F(Ranks, BeginWithTheirFirstPlace) {
  Open("NewFightPowerRankPage");
  FindShown("NewFightPowerRankPage/.body/.panel/scroll")->Get<InfiniteList>()->ScrollTo(20);
  Frames(2);
  // The first place has been scrolled out of sight, so seeing it after the change of tab proves
  // that the list went back to its top.
  EXPECT_THAT(Texts(), testing::Not(testing::Contains("Red Coral")));
  Press(*Tabs()[1]);
  Frames(2);
  EXPECT_THAT(Texts(), testing::Contains("Red Coral"));
}

TEST_F(Ranks, OfALadderLeadToTheLastSeasonAndBack) {
  Open("UIRankPage", UIRankPageParams{.rankType = INTEGRAL_AMEND_NOW});
  KeepPicture("ladder_rank");
  EXPECT_TRUE(Tabs().empty());
  Tap("lastSeasonBtn");
  EXPECT_EQ(Asked(), INTEGRAL_AMEND_LAST);
  EXPECT_FALSE(FindShown("lastSeasonBtn"));
  Tap("thisSeasonBtn");
  EXPECT_EQ(Asked(), INTEGRAL_AMEND_NOW);
  server.Answer([](const msg::CSGetRankData&) { return msg::SCGetRankData{.eachParams = {"1"}}; });
  ClosePage("UIRankPage");
  Open("UIRankPage", UIRankPageParams{.rankType = INTEGRAL_AMEND_NOW});
  EXPECT_FALSE(FindShown("lastSeasonBtn")) << "nothing came before the first season";
}

TEST_F(Ranks, PutUpWithShortReplies) {
  server.Answer([](const msg::CSGetRankData&) {
    return msg::SCGetRankData{.list = {msg::RankInfo{.rank = 1, .name = "Alone"}}};
  });
  for (const auto* page : {"NewFightPowerRankPage", "UIArenaRankPage", "FightPowerRankPage"}) {
    Open(page);
    EXPECT_THAT(Texts(), testing::Contains("Alone")) << page;
    ClosePage(page);
  }
  // With no tabs and no remembered type the page must still open and say so.
  server.Reply(msg::SCGetRankTabs{});
  Root().choices.rankType = 0;
  Open("NewFightPowerRankPage");
  EXPECT_THAT(Texts(), testing::Contains("None"));
}
