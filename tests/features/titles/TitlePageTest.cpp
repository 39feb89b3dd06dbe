/*
 * Opens the title page with titles given by the test and checks wearing, hiding, the texts for
 * time and progress, and that stage and curtain are cleared away. OpenTitles sets the server's
 * answer before the page opens, because the page fills its list from it. Other tests open and
 * close the page in the middle of loading.
 */
#include "assets/AssetManager.h"
#include "data/player/PlayerData.h"
#include "engine/bundles/FindAsset.h"
#include "engine/scenes/Scenes.h"
#include "features/player/CaptainTest.h"
#include "features/titles/InfinityTitleItem.h"
#include "protocol/titles.h"
#include "startup/loading/LoadingPanel.h"

namespace {
using testing::Contains;
using testing::Not;

struct Titles : CaptainTest {
  void OpenTitles(std::vector<msg::TitleDetail> all) {
    msg::SCTitleInfo info{.curTitleId = 1, .isShow = 1};
    for (const auto& title : all) info.titles.emplace_back(title);
    // The answer is captured by value, since the handler stays with the server after this function
    // has returned.
    server.Answer([info](const msg::CSTitleInfo&) { return info; });
    Open("TitlePage");
    ASSERT_TRUE(Until([] { return FindShown("titleList"); }));
    Advance(1);
  }
  void PressTitle(std::string_view name) {
    for (const auto* label : FindShown("titleList")->GetAllBelow<Text>()) {
      // Presses the entry around the label, lets three frames pass and leaves before the failure
      // below.
      if (label->GetText() == name) return Press(*label->node.GetAbove<InfinityTitleItem>()), Frames(3);
    }
    ADD_FAILURE() << name << " is not listed";
  }
};
}

TEST_F(Titles, AreWornHiddenAndShownAgain) {
  // Titles 1 and 3 are owned and 1 is worn; 2 is not owned, so pressing it must send nothing.
  OpenTitles({{.titleId = 1, .isOwn = 1, .deadTime = -1}, {.titleId = 3, .isOwn = 1, .deadTime = -1}, {.titleId = 2}});
  PressTitle("King of the reef");
  EXPECT_FALSE(server.Last<msg::CSSwitchTitle>()) << "it is not the player's";
  PressTitle("Old hand");
  EXPECT_EQ(server.Last<msg::CSSwitchTitle>()->selectTitleId, 3);
  EXPECT_EQ(Me().playerTitleData.CurTitleName(), "Old hand");
  EXPECT_TRUE(FindShown("wornTitle"));
  // A press on the title already worn does not switch but hides it, and the next one shows it
  // again.
  PressTitle("Old hand");
  EXPECT_EQ(server.Last<msg::CSChangeTitleState>()->isShow, 0);
  EXPECT_FALSE(FindShown("wornTitle"));
  PressTitle("Old hand");
  EXPECT_EQ(server.Last<msg::CSChangeTitleState>()->isShow, 1);
  EXPECT_TRUE(FindShown("wornTitle"));
  ClosePage("TitlePage");
  Frames(5);
  EXPECT_FALSE(Find("/800_chenghao_001"));
}

TEST_F(Titles, LeaveNoCurtainBehindWhenTheyAreClosedAtOnce) {
  auto* curtain = Copy(*AssetManager::Instance().LoadAssetImmediately<Template>(LoadingPanel::TemplatePath),
                       Find("/GameMain/Canvas"))
                      .Get<LoadingPanel>();
  OpenPage("TitlePage");
  // Closed in the same breath as it was opened, before loading can finish; the curtain must be up
  // no longer afterwards.
  ClosePage("TitlePage");
  Advance(2);
  EXPECT_FALSE(curtain->IsSweepMarkShow());
  curtain->DestroyInstance();
}

TEST_F(Titles, ComeAfterAStoryThatBeginsWhileTheirStageLoads) {
  // The two delays hide the pages at an early and a later point of the loading.
  for (const double after : {0.1, 0.6}) {
    Open("TitlePage");
    Advance(after);
    PageManager::Instance().HideUI();
    Advance(3);
    PageManager::Instance().ShowUI();
    EXPECT_TRUE(Until([] { return FindShown("titleList"); }, 5)) << after;
    ClosePage("TitlePage");
    Advance(1);
    // A second scene would be a stage left behind by the closed page.
    EXPECT_EQ(Scenes().size(), 1u);
  }
}

TEST_F(Titles, TellHowLongTheyLastAndWhatIsMissing) {
  const int64_t now = TheClock().UnixMilliseconds();
  // 91'800'000 ms are 25.5 hours, so 1 day and 1 hour; the half hour is dropped. Likewise 12500
  // becomes 12K, in red because 20000 are needed.
  OpenTitles({{.titleId = 1, .isOwn = 1, .deadTime = now + 91'800'000},
              {.titleId = 2, .current = 12500, .total = 20000, .deadTime = 50}});
  EXPECT_EQ(TextOf("leftTimeText"), "1 d 1 h");
  PressTitle("King of the reef");
  EXPECT_EQ(TextOf("coinProcess"), "<color=red>(12K/20K)</color>");
  Press("tips/1");
  Frames(2);
  EXPECT_THAT(Texts(), Contains("+400"));
  EXPECT_THAT(Texts(), Not(Contains("Win a season of the ladder.")));
}
