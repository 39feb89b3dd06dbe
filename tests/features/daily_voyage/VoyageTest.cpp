/*
 * Plays the daily voyage pages against the sample server: the activity list with its filter and
 * reward chests, and the adventure with its groups of chapters. A test sets the server's answers,
 * opens a page, taps, and then reads what is shown and which request was sent last. Answers that a
 * page needs while it opens have to be set before that.
 */
#include <gmock/gmock.h>

#include "features/daily_voyage/ActiveRewardMark.h"
#include "features/daily_voyage/adventure/PlotChallengePage.h"
#include "features/daily_voyage/VoyageProjectItem.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskLogic.h"
#include "kit/game/InScene.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/state/Attempts.h"
#include "protocol/activity.h"
#include "protocol/daily.h"
#include "scene/auto_path/AutoPathManager.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using Module = msg::DailyActivityModuleType;

struct VoyageTest : InScene {
  // The assertion ends just this helper, so callers wrap it in ASSERT_NO_FATAL_FAILURE to stop the
  // test as well.
  void Open(const std::string& page, double seconds = 1.5) {
    OpenPage(page);
    Advance(seconds);
    ASSERT_TRUE(FindShown(page));
  }
  // Taps the first button with that caption and returns; buttons without a label are passed over.
  // If none matches, the failure is noted and the test goes on.
  void PressLabelled(std::string_view where, std::string_view caption) {
    for (const auto* button : FindShown(where)->GetAllBelow<Button>()) {
      if (button->Label() && button->Label()->GetText() == caption) return Tap(button->node);
    }
    ADD_FAILURE() << "nothing says " << caption;
  }
  static int Chapters() {
    return static_cast<int>(FindShown("chaptItem")->GetAllBelow<PlotChallengePageItem>().size());
  }
  static std::vector<std::string> Titles() {
    std::vector<std::string> titles;
    for (const auto* item : FindShown("activityTypes")->GetAllBelow<VoyageProjectItem>())
      titles.push_back(item->node.FindDeep("titleText")->Get<Text>()->GetText());
    return titles;
  }
};

TEST_F(VoyageTest, ActivitiesAreFilteredByWhatTheyPayAndLeadThere) {
  // Five modules are answered, but three titles are expected: the others get no row in the list.
  server.Answer([](const msg::CSGetDailyActiveBriefInfoList&) {
    return msg::SCGetDailyActiveBriefInfoList{{msg::DailyActiveBriefInfo{Module::DAILY_TEAM_TASK, 3, 0, 15},
                                               msg::DailyActiveBriefInfo{Module::ARENA_TYPE, 5, 3, 4},
                                               msg::DailyActiveBriefInfo{Module::SOLO_SWEEP_TYPE, 0, 0, 0},
                                               msg::DailyActiveBriefInfo{.moduleIndex = Module::WILD_BOT},
                                               msg::DailyActiveBriefInfo{.moduleIndex = 999}}};
  });
  ASSERT_NO_FATAL_FAILURE(Open("VoyageProjectPage"));
  EXPECT_THAT(Titles(), ElementsAre("Old adventures", "Arena", "Team errands")) << "what is done comes last";
  Tap("filterButton");
  PressLabelled("allFilterTypes", "Diamonds");
  EXPECT_THAT(Titles(), ElementsAre("Arena"));
  Tap("invisibleBtn");
  EXPECT_FALSE(FindShown("allFilterTypes"));
  // The filter outlasts its closed list, so the first button belongs to the Arena.
  Tap("activityTypes/button", 0.5);
  EXPECT_TRUE(FindShown("ArenaPage"));
}

TEST_F(VoyageTest, AChestIsOpenedOnceAndOnlyWhenItIsEarned) {
  // With no attempts left these two count as played, which earns enough points for chests[1] but
  // not for chests[2] and chests[3].
  for (const int played : {Module::DAILY_PERSON_TASK, Module::SAIL_LOG_TYPE})
    server.Shared<sample::Attempts>().left[played] = [] { return 0; };
  ASSERT_NO_FATAL_FAILURE(Open("VoyageProjectPage"));
  const auto chests = FindShown("activeProgress")->GetAllBelow<ActiveRewardMark>();
  ASSERT_EQ(chests.size(), 4u);
  for (const int closed : {2, 3}) Tap(*chests[closed]->node.FindDeep("button"));  // they need more points
  EXPECT_FALSE(server.Last<msg::CSGetDailyActiveReward>());
  Tap(*chests[1]->node.FindDeep("button"), 0.5);
  // Reward ids start at 1, so chests[1] asks for 2.
  EXPECT_EQ(server.Last<msg::CSGetDailyActiveReward>()->rewardId, 2);
  ASSERT_TRUE(FindShown("GetPage"));
  EXPECT_FALSE(chests[1]->node.FindDeep("openedBox")->Active());
}

// Nine chapters come in groups of seven: 7 in the first, 2 in the second, which begins with
// chapter 8.
TEST_F(VoyageTest, TheAdventureShowsItsChaptersInGroups) {
  ASSERT_NO_FATAL_FAILURE(Open("VoyageAdventurePage"));
  EXPECT_EQ(Chapters(), 7);
  EXPECT_FALSE(FindShown("leftArrow"));
  Tap("rightArrow", 2);
  EXPECT_EQ(Chapters(), 2) << "the last group is not full";
  EXPECT_FALSE(FindShown("rightArrow"));
  EXPECT_THAT(Texts(), Contains(T("Plot_Challenge_Prev_Not_Finished", 7)));
  EXPECT_EQ(server.Last<msg::CSTimeLimitAdventureChapter>()->chapterId, 8);
  Tap("leftArrow", 2);
  EXPECT_EQ(Chapters(), 7);
  EXPECT_THAT(Texts(), Contains("Chapter 1"));
}

TEST_F(VoyageTest, ARefusedChapterLeavesTheBookAsItWas) {
  ASSERT_NO_FATAL_FAILURE(Open("VoyageAdventurePage"));
  // Set after the page has opened, so that the first group loads as usual. The return type is
  // written out because a body that just throws would give void.
  server.Answer(
      [](const msg::CSTimeLimitAdventureChapter&) -> msg::SCTimeLimitAdventureChapter { throw Refusal{"Not now."}; });
  Tap("rightArrow", 2);
  EXPECT_EQ(Chapters(), 7);
  EXPECT_TRUE(FindShown("rightArrow"));
}

TEST_F(VoyageTest, AnAcceptedChapterIsHandedToTheTaskAutomation) {
  ASSERT_NO_FATAL_FAILURE(Open("VoyageAdventurePage"));
  Tap("acceptGotoBtn", 1);
  const int taskId = server.Last<msg::CSAcceptAdventureTask>()->taskId;
  EXPECT_TRUE(TaskData::Instance().GetTask(taskId));
  EXPECT_EQ(TaskLogic::Instance().FocusingTownLeftBarItemType, TownLeftBarTaskListItemType::Task);
  EXPECT_TRUE(Until([] { return AutoPathManager::Instance().IsPlayerAutoPathingToTarget(); }));
  EXPECT_FALSE(FindShown("VoyageAdventurePage"));
}
}
