/*
 * Checks two pages around the sailing log: the log, which fetches its records once and reopens on
 * a chosen tab, and the map, where a press on a sea either sails there or does nothing. Both are
 * judged by what the page shows and by the requests it sends.
 */
#include <gmock/gmock.h>

#include "data/player/StaticData.h"
#include "engine/text/Text.h"
#include "features/mini_games/MiniGameTest.h"
#include "features/open_sea/UISailingMapPage.h"
#include "kit/FindShown.h"
#include "protocol/kra.h"
#include "ui/pages/PageManager.h"
#include "ui/pages/SubContentTabPage.h"

namespace {
struct SailLogTest : MiniGameTest {
  static std::string Words(std::string_view path) { return FindShown(path)->Get<Text>()->GetText(); }
};

TEST_F(SailLogTest, TheLogOpensWhereItWasLeftAndAsksOnce) {
  server.Answer([](const msg::CSKraGetLog&) {
    return msg::SCKraGetLog{{{msg::KraLogInfo{1, 12.345f}}, {msg::KraLogInfo{2, 7.9f}}, {msg::KraLogInfo{999, 1}}}, {}};
  });
  OpenPage("SailLogPage");
  Advance(0.6);
  // The record of 12.345 is shown with one decimal.
  EXPECT_EQ(Words("record(Clone)/taskStatistics"), "12.3");
  // Clears the first request for the log, so that its absence after reopening proves that the
  // records were kept. The tab chosen then must still ask for its own data.
  server.Forget();
  Root().choices.seaAreaHandBookOpenId = 3;
  ClosePage("SailLogPage");
  OpenPage("SailLogPage", SubContentTabPageParam{.tabId = 3});
  Advance(0.6);
  EXPECT_TRUE(server.Last<msg::CSGetAllSceneTaskInfo>());
  EXPECT_FALSE(server.Last<msg::CSKraGetLog>());
}

TEST_F(SailLogTest, OnlyOpenSeasAreSailedTo) {
  OpenPage("UISailingMapPage");
  Advance(0.6);
  const auto seas = FindShown("UISailingMapPage")->GetAllBelow<SailingMapSea>();
  // Both entries are used below, and an index beyond the list would be undefined.
  ASSERT_GE(seas.size(), 2u);
  const auto isOpen = [] { return PageManager::Instance().IsOpen("UISailingMapPage"); };
  const auto sailTo = [this](const SailingMapSea& sea) {
    Press(sea.node.GetBelow<Button>()->node);
    Advance(1.7);
  };
  // The closed sea comes first: the press on the open one ends with the page gone, and nothing
  // more could be tried.
  sailTo(*seas[1]);
  EXPECT_TRUE(isOpen());
  sailTo(*seas[0]);  // where the ship lies: no question is asked
  EXPECT_FALSE(isOpen());
}
}
