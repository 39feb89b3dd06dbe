/*
 * Opens task pages, taps them as a player would, and checks both what is shown and which request
 * goes out. Cases on TaskPagesInTown read sent messages from game, those on TaskPages from server.
 * Steps within a case build on each other, since open pages and recorded messages carry over from
 * one step to the next. The waits matter as much as the taps, because pages open, move and close
 * over time. The last case calls a static parser without a page.
 */
#include <gmock/gmock.h>

#include "data/player/StaticData.h"
#include "engine/text/Text.h"
#include "features/home_land/Events.h"
#include "features/tasks/DailyActivityManager.h"
#include "features/tasks/DispatchPageParams.h"
#include "features/tasks/Events.h"
#include "features/tasks/pages/book/UITaskListItem.h"
#include "features/tasks/pages/crusade/TasksPageReputationRewardItem.h"
#include "features/tasks/pages/crusade/TeamTaskAcceptance.h"
#include "features/tasks/pages/daily/DailyActivityItem.h"
#include "features/tasks/pages/hand_over/TaskHandOverObjectScrollViewItem.h"
#include "features/tasks/TaskHandOverObjectPageParam.h"
#include "features/tasks/TaskPageParam.h"
#include "framework/events/EventManager.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/InGame.h"
#include "kit/game/Paged.h"
#include "kit/game/TapAndRead.h"
#include "protocol/player.h"
#include "protocol/task.h"
#include "protocol/team.h"
#include "scene/objects/GamePlayerManager.h"
#include "tables/TableTextBlo.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

struct TaskPages : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
};

struct TaskPagesInTown : InGame {
  // Bubble listeners write the player ids here in the order of the events. As fixture members the
  // lists live on after the test body has returned.
  std::vector<int64_t> spoke, ended;
};
}

TEST_F(TaskPagesInTown, ErrandsAreTakenAndAGoodNameIsPaid) {
  OpenPage("TasksPage", std::string("type=0"));
  Advance(1.5);
  EXPECT_THAT(Texts(), Contains("1200/2000"));
  const auto chests = FindShown("reputationUI")->GetAllBelow<TasksPageReputationRewardItem>();
  const auto herbs = [] { return Root().GetItemCountById(212001, msg::ItemBaseType::ITEM); };
  const int64_t before = herbs();
  // Clears the record, so that the check after the first chest can only find a request sent by
  // that tap.
  game.Forget();
  Tap(chests[3]->node);  // not yet
  EXPECT_THAT(Texts(), Contains("Good oak"));
  EXPECT_FALSE(game.Last<msg::CSGetReputationReward>());
  // Chests count from 0 and reward ids from 1, so the chest at index 1 asks for reward 2.
  Tap(chests[1]->node);
  EXPECT_EQ(game.Last<msg::CSGetReputationReward>()->rewardId, 2);
  EXPECT_EQ(herbs(), before + 10);
  ClosePage("GetPage");
  Advance(1);

  Tap(*FindShown("allTabButtons")->Children()[1]);
  Advance(1);
  EXPECT_THAT(Texts(), Contains(HasSubstr("The leader takes them for everybody.")));
  Tap("teamTab/acceptButton");
  ASSERT_TRUE(game.Last<msg::CSAcceptDailyLoopTask>());
  EXPECT_EQ(game.Last<msg::CSAcceptDailyLoopTask>()->taskType, 2);
  EXPECT_FALSE(PageManager::Instance().IsOpen("TasksPage"));
}

TEST_F(TaskPagesInTown, ATabOnItsWayArrivesAfterTheStoryThatHidIt) {
  OpenPage("TasksPage", std::string("type=0"));
  Advance(1.5);
  // Only a short time passes after this tap, so the tab is still on its way when the pages are
  // hidden. The accept button below lies in that tab, so reaching it shows that the change was not
  // lost.
  Tap(*FindShown("allTabButtons")->Children()[1], 0.1);
  PageManager::Instance().HideUI();
  Advance(1);
  PageManager::Instance().ShowUI();
  Advance(1.5);
  Tap("teamTab/acceptButton");
  EXPECT_TRUE(game.Last<msg::CSAcceptDailyLoopTask>());
}

TEST_F(TaskPagesInTown, TheTaskBookOpensAtATaskAndLetsItGo) {
  OpenPage("UITaskPage", TaskPageParam{.taskId = 2003});
  Advance(0.5);
  EXPECT_THAT(Texts(), Contains("Something shiny"));
  // The title is on a label inside the row, so the search climbs from it to the list item. Without
  // a match row stays null, and the ASSERT ends the test before it is used.
  const Node* row = nullptr;
  for (const auto* label : FindShown("sideTab")->GetAllBelow<Text>()) {
    if (label->GetText() == "Something shiny") row = &label->node.GetAbove<UITaskListItem>()->node;
  }
  ASSERT_TRUE(row);
  Tap(*row->FindDeep("detailButton"));
  Tap(*row->FindDeep("giveUpButton"));
  EXPECT_THAT(Texts(), Contains(T("task_fail_promt_desc")));
  Tap("Btns/BtnOK");
  EXPECT_EQ(game.Last<msg::CSTaskInfoUpdate>()->toState, msg::TaskState::TASK_GIVEUP);
  EXPECT_THAT(Texts(), testing::Not(Contains("Something shiny")));

  EventManager::TriggerEvent(CommonEvent::On_TaskPageShouldClose);
  Advance(0.5);
  EXPECT_FALSE(PageManager::Instance().IsOpen("UITaskPage"));
}

TEST_F(TaskPagesInTown, ATaskThatNoTabListsOpensTheStory) {
  // The task has to be known before the page opens with its id. The page then falls back to the
  // main tab and shows no side tab.
  const msg::TaskInfo task{.taskId = 9001, .type = msg::TaskType::LOOPTWO, .state = msg::TaskState::TASK_DOING};
  game.Push(msg::SCTaskInfoUpdate{.taskInfo = {task}});
  Advance(0.5);
  OpenPage("UITaskPage", TaskPageParam{.taskId = 9001});
  Advance(0.5);
  EXPECT_TRUE(FindShown("mainTab"));
  EXPECT_FALSE(FindShown("sideTab"));
}

TEST_F(TaskPagesInTown, HiredHandsTalkUntilTheyLeaveTheTeam) {
  constexpr int64_t first = 7001, second = 7002;
  const auto robot = [](int64_t id) { return msg::TeamMember{.playerId = id, .isSuccorRobot = true}; };
  EventManager::AddEventListener(CommonEvent::On_Call_PlayUI_Bubble,
                                 Callback<void(int64_t, const std::string&, bool)>(
                                     [&](int64_t guid, const std::string&, bool) { spoke.push_back(guid); }));
  EventManager::AddEventListener(CommonEvent::On_Call_PlayUI_Bubble_End,
                                 Callback<void(int64_t)>([&](int64_t guid) { ended.push_back(guid); }));
  for (const int64_t id : {first, second}) {
    PlayerParam param;
    param.Guid = id;
    GamePlayerManager::Instance().CreateObj(param);
  }
  game.Push(msg::SCTeamInfo{.team = msg::Team{.teamId = 7, .members = {robot(first), robot(second)}}});
  Frames(4);
  EXPECT_THAT(spoke, ElementsAre(first, second));
  // The same team without its first member: only 7001 may end, and the size check below shows that
  // 7002 was not made to talk a second time.
  game.Push(msg::SCTeamInfo{.team = msg::Team{.teamId = 7, .members = {robot(second)}}});
  Frames(4);
  EXPECT_THAT(ended, ElementsAre(first));
  EXPECT_EQ(spoke.size(), 2);
}

TEST_F(TaskPages, WhatIsOpenNowComesFirst) {
  // Expected order: open modules by rising index, 3, 5, 7, then 19, which can still open today,
  // then 18, which cannot. The entries are sent in another order, so a page that merely kept it
  // would fail.
  const auto entry = [](int module, int isOpen, int today) {
    return msg::DailyActivityInfo{.moduleIndex = module, .moduleTitle = "A", .isOpen = isOpen, .canOpenToday = today};
  };
  // The answer is set before the page opens, so that it is ready when the page asks for its list.
  server.Answer([&](const msg::CSGetDailyActivityList&) {
    return msg::SCGetDailyActivityList{
        {entry(18, 0, 0), entry(7, 1, 0), entry(19, 0, 1), entry(3, 1, 0), entry(5, 1, 0)}};
  });
  OpenPage("ActivityDailyPage");
  Frames(3);
  std::vector<std::string> names;
  // sizeof counts the closing zero, so 19 - 1 = 18 characters are cut and DailyActivityItem_19
  // becomes 19.
  for (const auto* card : FindShown("ActivityDailyPage")->GetAllBelow<DailyActivityItem>())
    names.push_back(card->node.Name().substr(sizeof("DailyActivityItem_") - 1));
  EXPECT_THAT(names, ElementsAre("3", "5", "7", "19", "18"));
}

TEST_F(TaskPages, TheBookOpensAndAnErrandIsTaken) {
  OpenPage("ActivityDailyTaskPersonDetailPage");
  Advance(2.5);
  Draw("book_of_errands");
  Press("acceptButton");
  Frames(2);
  ASSERT_TRUE(server.Last<msg::CSAcceptDailyLoopTask>());
  EXPECT_EQ(server.Last<msg::CSAcceptDailyLoopTask>()->taskType, 1);
  EXPECT_FALSE(PageManager::Instance().IsOpen("ActivityDailyTaskPersonDetailPage"));
}

TEST_F(TaskPages, TheCrewSailsOnlyWhenItMay) {
  // A refusal is the key of the text shown, and nullptr means that the crew may go. The allowed
  // case must stay last, because the start page below opens on the numbers it leaves behind.
  const struct {
    int errands, trips;
    const char* refusal;
  } cases[] = {
      {0, 2, "TaskCountDepletedCannotDisPatch"}, {3, 0, "DisPatchCountDepletedCannotDisPatch"}, {3, 2, nullptr}};
  auto& activities = DailyActivityManager::Instance();
  for (const auto& [errands, trips, refusal] : cases) {
    Push(msg::SCGetSpecialDailyActivityInfo{
        .info = msg::DailyActivityInfo{.activityType = msg::DailyActivityModuleType::DAILY_PERSON_TASK,
                                       .leftTimes = errands},
        .spInfo = msg::SpecialInformation{.leftSweepTimes = trips}});
    EXPECT_EQ(activities.CheckCanDoDailyTaskSweep(true), !refusal);
    Advance(1);
    if (refusal) EXPECT_THAT(Texts(), Contains(T(refusal)));
    Advance(4);  // until the tip has gone
  }

  OpenPage("DisPatchStartPage", DisPatchStartPageParam{.taskType = msg::TaskType::LOOPONE});
  // The request leaves by itself between 5.4 and 5.9 seconds into these waits, with no button
  // pressed.
  Advance(5.4);
  EXPECT_FALSE(server.Last<msg::CSDailyTaskSweep>());
  Advance(0.5);
  EXPECT_TRUE(server.Last<msg::CSDailyTaskSweep>());
  EXPECT_FALSE(PageManager::Instance().IsOpen("DisPatchStartPage"));
  Advance(1);
  EXPECT_TRUE(PageManager::Instance().IsOpen("DisPatchSuccessPage"));
}

TEST_F(TaskPagesInTown, OnlyWhatWasChosenIsHandedOver) {
  constexpr int recruitOrder = 214011;
  auto& me = sample::PlayerOf(game);
  // Three stacks of the same item differ only in their cell and last argument. The request
  // therefore has to name cell 2, which belongs to the third entry pressed below.
  for (const int cell : {0, 1, 2})
    me.bags[msg::BagType::COMMON_TASK_BAG].at(cell) = sample::Stack(recruitOrder, 1, 900'000 + cell);
  me.SyncBag(msg::BagType::COMMON_TASK_BAG);
  Frames(2);
  OpenPage("TaskHandOverObjectPage", TaskHandOverObjectPageParam{2003, 20030});
  Advance(0.5);
  Tap("handOverButton");
  EXPECT_THAT(Texts(), Contains(T("PleaseChooseHandOverObject")));
  EXPECT_FALSE(game.Last<msg::CSTaskHandOverBagItem>());
  Press(*FindShown("objScrollView")->GetAllBelow<TaskHandOverObjectScrollViewItem>()[2]->node.FindDeep("icon"));
  Frames(3);
  Tap("handOverButton");
  const auto* asked = game.Last<msg::CSTaskHandOverBagItem>();
  ASSERT_TRUE(asked);
  EXPECT_EQ(std::tuple(asked->taskId, asked->targetId, asked->bagType, asked->cellIndex),
            std::tuple(2003, 20030, int{msg::BagType::COMMON_TASK_BAG}, 2));
  EXPECT_FALSE(PageManager::Instance().IsOpen("TaskHandOverObjectPage"));
}

TEST(TeamTaskLevels, TheLowestIsReadOfAPairOnly) {
  // The first element names the pair type and the braced ones take it over. Only two parts with a
  // number in front give a level: 30-40 yields 30, while one part, three parts, a letter or an
  // empty text yield 0.
  for (const auto& [region, level] : {std::pair{"30-40", 30}, {"30", 0}, {"30-40-50", 0}, {"x-40", 0}, {"", 0}})
    EXPECT_EQ(TeamTaskAcceptance::ParseMinLevelFromLevelRegion(region), level) << region;
}
