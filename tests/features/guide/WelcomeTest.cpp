/*
 * Walks a new player through the guided first steps, and checks that a known player is not led.
 * WelcomeTest asks the login for a newcomer; KnownPlayerTest keeps the default. A step waits with
 * Shows until the guide's words are there, then presses and waits for the page or message that
 * follows. The order of the lessons matters: the sea test has to skip the two in the harbour
 * before it sails.
 */
#include "common/Walks.h"
#include "data/player/PlayerData.h"
#include "engine/widgets/InputField.h"
#include "features/guide/GuideManagerBase.h"
#include "features/tasks/TaskLogic.h"
#include "kit/FindShown.h"
#include "kit/game/InGame.h"
#include "kit/game/Pictured.h"
#include "protocol/guide.h"
#include "protocol/player.h"
#include "story/PlotManager.h"
#include "ui/pages/PageManager.h"

namespace {
// Somebody who has just made their first role.
struct WelcomeTest : InGame {
  // The constructor runs before SetUp, so the flag is set by the time SetUp begins.
  WelcomeTest() { logins.leadsNewcomers = true; }

  testing::AssertionResult Shows(std::string_view words) {
    // Words behind the loading screen don't count. The picture is kept on failure too, so it shows
    // what stood there instead.
    const bool isShown = Until([&] { return !FindShown("Loading/loading") && Started::Shows(words); }, 20);
    Advance(1);
    KeepPicture("guide_" + std::to_string(++pictures));
    return isShown ? testing::AssertionSuccess() : testing::AssertionFailure() << "nobody says: " << words;
  }
  // Presses the point at the node's centre, so that something lying over the node can catch the
  // press, as the shade does with bar/Bag.
  void Tap(std::string_view path) {
    Node* target = FindShown(path);
    ASSERT_TRUE(target) << path;
    InGame::Press(CenterOf(*target));
  }
  static std::string CurrentPage() { return PageManager::Instance().CurrentPage()->Name(); }
  int pictures = 0;
};

TEST_F(WelcomeTest, ANewPlayerIsLedThroughTheFirstPresses) {
  ASSERT_TRUE(Shows("Welcome ashore"));
  EXPECT_TRUE(GuideManagerBase::Running());
  Tap("bar/Team");
  ASSERT_TRUE(Until([] { return CurrentPage() == "TeamNamePage"; })) << "the first tap only ends the greeting";
  Advance(1);
  KeepPicture("guide_name");
  FindShown("TeamNamePage/InputField")->Get<InputField>()->SetText("Saltbeard");
  Press("TeamNamePage/okBtn");
  ASSERT_TRUE(Until([&] { return bool(game.Last<msg::CSUploadSubmitFlag>()); }));
  EXPECT_EQ(Me().playerName, "Saltbeard");

  ASSERT_TRUE(Shows("meet yours"));
  Tap("bar/Bag");
  // Gives a wrongly accepted press time to open its page; without it the check could pass too
  // early.
  Frames(5);
  EXPECT_EQ(CurrentPage(), "TownPage") << "what lies in the shade can't be pressed";
  Tap("bar/Team");
  ASSERT_TRUE(Shows("back to the harbour"));
  EXPECT_EQ(CurrentPage(), "UIFormationPage");
  Tap("UIFormationPage/closeBtn");
  ASSERT_TRUE(Shows("Fair winds"));
  EXPECT_EQ(game.Last<msg::CSCompleteGuide>()->guideID, 2);

  Tap("TownLeftBar/taskItem_1001");
  EXPECT_TRUE(Until([] { return !GuideManagerBase::Running(); }));
  EXPECT_TRUE(GuideManagerBase::IsGuideComplete(2));
  EXPECT_EQ(TaskLogic::Instance().FocusingTaskId, 1001);
  EXPECT_FALSE(FindShown("GuildMask"));
}

TEST_F(WelcomeTest, WhoKnowsTheHarbourSkipsIt) {
  ASSERT_TRUE(Shows("Welcome ashore"));
  Press("skipButton_Up");
  ASSERT_TRUE(Shows("meet yours")) << "the next lesson";
  Press("skipButton_Up");
  // Checked without a wait: the second skip has to end the guide at once.
  EXPECT_FALSE(GuideManagerBase::Running());
  EXPECT_FALSE(FindShown("GuildMask"));
  Advance(1);
  EXPECT_FALSE(GuideManagerBase::Running()) << "it does not begin again";
}

TEST_F(WelcomeTest, TheFirstTimeAtSeaThePlayerIsShownTheChart) {
  for (const char* words : {"Welcome ashore", "meet yours"}) {
    ASSERT_TRUE(Shows(words));
    Press("skipButton_Up");
  }
  CommonMethod::AutoGotoSeaAreaScene(14001, [] {});
  ASSERT_TRUE(Shows("The open sea"));
  Tap("SeaAreaPage/cannon");
  ASSERT_TRUE(Shows("Whom to hunt"));
  Tap("MiniMapModule/mapButton");
  EXPECT_TRUE(Until([] { return CurrentPage() == "SeaAreaBigMapPage"; }));
}

struct KnownPlayerTest : InGame {};

TEST_F(KnownPlayerTest, IsLeftAlone) {
  // A guide that starts a little late would be missed without this wait.
  Advance(2);
  EXPECT_FALSE(GuideManagerBase::Running());
  EXPECT_TRUE(GuideManagerBase::IsGuideComplete(1));
}

TEST_F(KnownPlayerTest, WhoLeavesOutTheBeginningIsWelcomedBehindIt) {
  game.Push(msg::SCHaveSkipNewUser{1});
  Advance(1);
  Press("oldUser");
  Advance(0.5);
  Press("BtnOK");
  ASSERT_TRUE(Until([] { return PlotManager::Instance().IsPlayingPlotSequences(); }, 30)) << "in Saffron Bay";
  Advance(3);
  KeepPicture("guide_missed");
  // The words with closeBtn are waited for once the scene is skipped, and the reward page is
  // current after they are closed.
  PlotManager::Instance().SkipCurrentPlotSequences(true);
  ASSERT_TRUE(Until([] { return FindShown("closeBtn"); }));
  Advance(1);
  KeepPicture("guide_missed_words");
  Press("closeBtn");
  Advance(1);
  EXPECT_EQ(PageManager::Instance().CurrentPage()->Name(), "SkipNewUser/SkipNewUserRewardGetPage");
}
}
