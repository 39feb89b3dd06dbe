/*
 * Walks through two small event pages as a player would, with taps, waits and a look at texts and
 * requests. The find-back page hands out missed rewards, and the road page leads to two modes
 * while they are open.
 */
#include "features/player/CaptainTest.h"
#include "kit/game/InScene.h"
#include "local_servers/state/Things.h"
#include "protocol/activity.h"
#include "protocol/welfare.h"

namespace {
struct FindBack : CaptainTest {};

TEST_F(FindBack, GivesWhatWasMissedOnce) {
  Open("ResFindBackPage");
  Advance(0.5);
  EXPECT_EQ(TextOf("title"), "Errands of your own") << "what was taken back lies below";
  Tap("allBtn");
  Advance(0.5);
  EXPECT_TRUE(server.Last<msg::CSGetResourceBack>()->isAllBack);
  EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
  PageManager::Instance().ClosePage("GetPage");
  Advance(1);
  EXPECT_TRUE(FindShown("backed"));
  // Entry 1 was just taken back, so the part button must now ask for another entry.
  Tap("partBtn");
  EXPECT_EQ(server.Last<msg::CSGetResourceBack>()->playId, 3) << "the first is done with";
  EXPECT_FALSE(server.Last<msg::CSGetResourceBack>()->isAllBack);
}

struct StrongRoad : InScene {
  void Visit() {
    OpenPage("RoadToTheStrongPage");
    Advance(1);
  }
};

TEST_F(StrongRoad, LeadsToBothWaysWhileTheyAreOpen) {
  for (const auto& [button, page] :
       {std::pair{"voyageAdventureBtn", "VoyageAdventurePage"}, {"dominateSeaBtn", "BloodyFight2Page"}}) {
    Visit();
    EXPECT_THAT(FindShown("remainTime")->Get<Text>()->GetText(), testing::StartsWith("6 d "));
    Press(button);
    Advance(1.5);
    EXPECT_TRUE(PageManager::Instance().IsOpen(page));
    PageManager::Instance().ClosePage(page);
    Advance(1);
  }
}

TEST_F(StrongRoad, EndsByItself) {
  server.Answer([](const msg::CSRequestNauticaladventure&) {
    // The end lies 90'000 ms ahead, which shows as 1 min since seconds are cut off. The other mode
    // is left out of the answer and counts as over.
    return msg::SCRequestNauticaladventure{.adventureIsOpen = true, .adventureEndTime = sample::Now() + 90'000};
  });
  Visit();
  EXPECT_EQ(FindShown("remainTime")->Get<Text>()->GetText(), "0 d 0 h 1 min");
  Press("dominateSeaBtn");
  Advance(1);
  EXPECT_THAT(Texts(), testing::Contains("This adventure is over"));
  // 95 more seconds pass the 90, so the clock turns to dashes and the first button stops working
  // too.
  Advance(95);
  EXPECT_EQ(FindShown("remainTime")->Get<Text>()->GetText(), "--:--:--");
  Press("voyageAdventureBtn");
  Advance(1);
  EXPECT_FALSE(PageManager::Instance().IsOpen("VoyageAdventurePage"));
}
}
