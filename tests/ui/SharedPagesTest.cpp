/*
 * Checks pages that serve many features, such as explanations, previews, a report, a download and
 * a countdown. Most tests open a page, change something from outside and read the nodes and texts
 * that are shown. Rows, server time and events are supplied by the test, so the results can be
 * compared exactly. The teardown then draws the screen under the name of the test.
 */
#include <gmock/gmock.h>

#include "engine/drawing/Display.h"
#include "engine/drawing/Surface.h"
#include "framework/events/Lifelong.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/FindShown.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "platform/Events.h"
#include "startup/telemetry/ServerDoPointManager.h"
#include "tables/TableBuffView.h"
#include "ui/shared_pages/CommonPreviewPage.h"
#include "ui/shared_pages/ExplainPage.h"
#include "ui/texts/TimeLeftLabel.h"

using testing::Contains;

namespace {
struct SharedPages : Paged {
  void SetUp() override {
    GivenTables();
    Paged::SetUp();
  }
  void TearDown() override {
    // The drawing has to come before the base class tears the pages down.
    Frames(2);
    Draw(testing::UnitTest::GetInstance()->current_test_info()->name());
    Paged::TearDown();
  }
  static auto ActiveIn(const Node& parent) { return std::ranges::count_if(parent.Children(), &Node::Active); }
};

struct Sale : QXPage {
  Ui<TimeLeftLabel> left{this, "left"};
  // The page closes itself when the count ends; its parameter is the end as a time of the server.
  void DoOpen() override { left->CountTo(Param<int64_t>(), {}, {this, &Sale::Close}); }
};
PageClass<Sale> sale{"SalePage"};
}

TEST_F(SharedPages, AnExplanationHasALineForEachPiece) {
  // The stars part the text into Sail, Fight, an empty piece and $Rest. The empty piece gets no
  // line. The dollar sign is not shown, but its line has no header icon.
  OpenPage<ExplainPage>({.explainText = "Sail*Fight**$Rest"});
  Frames(1);
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"Sail", "Fight", "Rest"}));
  const auto& lines = FindShown("lineItemRoot")->Children();
  ASSERT_EQ(lines.size(), 3u);
  EXPECT_TRUE(lines[1]->FindDeep("headerIcon")->Active() && !lines[2]->FindDeep("headerIcon")->Active());
}

TEST_F(SharedPages, NineItemsAreRowsOfFourFourAndOne) {
  OpenPage<CommonPreviewPage>(
      {CommonIconCreateTools::Items(9, msg::ItemBase{.type = msg::ItemBaseType::COIN1, .num = 5})});
  const auto& rows = FindShown("CommonPreviewPage/parent")->Children();
  ASSERT_EQ(rows.size(), 3u);
  EXPECT_EQ(ActiveIn(*rows[1]->Find("prevItem")), 4);
  EXPECT_EQ(ActiveIn(*rows[2]->Find("prevItem")), 1);
}

TEST_F(SharedPages, TheManualShowsTheBuffsThatAreMeantForIt) {
  // The description holds a backslash and an n, which the page must turn into a line break. The
  // second row leaves IsShowInManual unset and stays out.
  GivenRows(tableBuffViewDao,
            {{.BuffViewId = 1, .IsShowInManual = 1, .BuffName = "Tailwind", .BuffDesc = "Fast\\nFaster"},
             {.BuffViewId = 2, .BuffName = "Secret"}});
  OpenPage("BuffDescPage");
  EXPECT_THAT(Texts(), testing::AllOf(Contains("Fast\nFaster"), testing::Not(Contains("Secret"))));
}

TEST_F(SharedPages, AReportCanBeSentOnceTheServerTakesOne) {
  OpenPage("CauseOfDeathPage");
  Frames(1);
  const Button& send = *Find("CauseOfDeathPage/btn")->Get<Button>();
  const auto blue = [] { return PaintFrame().At(545, 572).b; };  // of that button
  // The colour tells whether the button also looks switched off. The pixel is tied to the layout
  // of the page and must move with the button.
  const int whileOff = blue();
  EXPECT_FALSE(send.Interactable());
  EventManager::TriggerEvent(CommonEvent::LOG_CAN_UPLOAD, 1);
  EXPECT_GT(blue(), whileOff);
  Press("CauseOfDeathPage/Kind1");
  EXPECT_TRUE(Find("Kind1/Box/Mark") && !Find("Kind3/Box/Mark"));
  Press(send);
  EXPECT_FALSE(send.Interactable());
  EXPECT_TRUE(Until([&] { return send.Interactable() && send.IsActive(); }));  // this server wants none
}

TEST_F(SharedPages, ADownloadThatFailedCanBeTriedAgain) {
  AllowErrors();
  auto& driver = AssetDownloadDriver::Instance();
  // Nothing is expected to answer at this local address, so the download fails and the page offers
  // another try.
  driver.Init(UpdateType::ResourceUpdate, "http://127.0.0.1:1", "AssetManifest_res.x", 2, ResMethedType::ForceUpdate);
  driver.Begin(true);
  OpenPage("ResDownloadPage");
  ASSERT_TRUE(Until([&] { return FindShown("ResDownloadPage/pauseStart"); }, 3000));
  EXPECT_THAT(Texts(), Contains("Try again"));
  EXPECT_FALSE(FindShown("ResDownloadPage/speed"));
  Press("ResDownloadPage/pauseStart");
  EXPECT_TRUE(FindShown("ResDownloadPage/speed") && driver.CurrentState() != AssetUpdateState::Error);
  // The driver is shared and outlives the test, so its state must not reach the next one.
  driver.Clear();
}

TEST_F(SharedPages, ALabelCountsDownToATimeOfTheServer) {
  // Times are in milliseconds: 61500 remain, shown rounded up as 62 seconds. After 61 seconds 500
  // are left, shown as 1, and 0.6 seconds later the count is over and the page closed.
  ServerTimerTool::CorrectTime(5'000'000);
  OpenPage("SalePage", int64_t{5'061'500});
  EXPECT_THAT(Texts(), Contains("00:01:02"));
  Frames(1, 61);
  EXPECT_THAT(Texts(), Contains("00:00:01"));
  Frames(1, 0.6);
  EXPECT_FALSE(PageManager::Instance().IsOpen("SalePage"));
}

TEST_F(SharedPages, StepsOfTheStartAreStillReportedAfterAReturnToTheLogin) {
  ServerDoPointManager::Instance().Send(NormalPointStepType::ChargeEntry, "AddDiamond");
  Lifelong::EndOthers();
  // A lower bound, since other listeners may outlive this too.
  EXPECT_GE(EventManager::ListenerCount(), 4u);
}
