/*
 * Gives the player a task, moves the player through scenes and fights, and checks when a goal is
 * reported and when the pages around it appear. Several cases start with Given, which pushes one
 * task with one goal and then clears the server's record, so that IsFinished tells only of what
 * came later. Until waits for something up to a limit, while Advance lets a fixed time pass, which
 * also serves to show that something has not happened yet.
 */
#include "data/items/BagData.h"
#include "features/tasks/TaskAutomationManager.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskLogic.h"
#include "features/tasks/TaskManager.h"
#include "features/team/TeamData.h"
#include "kit/FindShown.h"
#include "kit/game/InBattle.h"
#include "kit/game/Pictured.h"
#include "local_servers/state/Tasks.h"
#include "local_servers/state/Things.h"
#include "protocol/raid.h"
#include "protocol/task.h"
#include "startup/loading/CountDown.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/pages/PageManager.h"

using enum TargetState;

// Tasks that happen somewhere: the player stands in a scene, in the town at first.
struct TaskPlacesTest : InScene {
  const Vec3 center{42, 0, 30}, away{80, 0, 80};  // of the beach
  // Goals carry the beach's id as text, in param1 or in paramList depending on their type.
  static constexpr int errand = 77, beach = 200112;

  // Overwrites id, trust and state of the goal, so callers set only its type and parameters.
  // Clearing the record comes last: a goal met within the four frames would be forgotten too, so
  // for a goal of reaching a place the player is moved outside it first.
  void Given(msg::TaskTarget goal) {
    goal.targetId = 1, goal.trustClient = 1, goal.state = TARGET_DOING;
    Push(msg::SCTaskInfoUpdate{
        .taskInfo = {msg::TaskInfo{
            .taskId = errand, .type = TaskType::MAIN_LINE, .goals = {goal}, .state = TaskState::TASK_DOING}}});
    Frames(4);
    server.Forget();
  }
  // Writes straight into the client's team data, with no message from the server.
  static void GivenTeam() {  // led by the player
    msg::Team team;
    for (const int64_t id : {1001, 77}) team.members.push_back(msg::TeamMember{.playerId = id});
    Data<TeamData>().UpdateTeam(team);
  }
  bool IsFinished() const { return server.Last<msg::CSFinishTaskTarget>(); }
};

TEST_F(TaskPlacesTest, AnAreaIsReachedAtOnceAndPatrolledForAWhile) {
  GivenScene(field);
  TheHost().SetPosition(away);
  Frames(10);
  Given({.targetType = TargetType::GO_TO, .param1 = fmt::to_string(beach)});
  Frames(10);
  EXPECT_FALSE(IsFinished());
  TheHost().SetPosition(center);
  EXPECT_TRUE(Until([&] { return IsFinished(); }, 1));

  TheHost().SetPosition(away);
  Frames(10);
  Given({.targetType = TargetType::PATROL, .param1 = fmt::to_string(beach), .paramList = {"2000"}});
  TheHost().SetPosition(center);
  Advance(1);
  EXPECT_TRUE(CountDown::Instance()->IsRunning());
  TheHost().SetPosition(away);
  Frames(10);
  EXPECT_FALSE(CountDown::Instance()->IsRunning());
  TheHost().SetPosition(center);
  // A countdown that kept its first second would stand at 2.5 seconds here, while one that begins
  // anew stands at 1.5 and still has time to run.
  Advance(1.5);
  EXPECT_FALSE(IsFinished()) << "it begins anew";
  EXPECT_TRUE(Until([&] { return IsFinished(); }, 2));
}

TEST_F(TaskPlacesTest, OnlyWhatIsInProgressIsReachedAndOnlyInItsScene) {
  const auto reach = [&](int id, msg::TargetState state) {
    return msg::TaskTarget{.targetId = id,
                           .targetType = TargetType::GO_TO,
                           .param1 = fmt::to_string(beach),
                           .trustClient = 1,
                           .state = state};
  };
  GivenScene(field);
  TheHost().SetPosition(center);
  Frames(10);
  GivenScene(town);
  // Both goals name the same beach, one done and one in progress, so the reported id 2 shows that
  // the done one was passed over.
  Push(msg::SCTaskInfoUpdate{.taskInfo = {msg::TaskInfo{.taskId = errand,
                                                        .type = TaskType::MAIN_LINE,
                                                        .goals = {reach(1, TARGET_DONE), reach(2, TARGET_DOING)},
                                                        .state = TaskState::TASK_DOING}}});
  Advance(1);
  EXPECT_FALSE(IsFinished()) << "the beach is far away";
  GivenScene(field);
  TheHost().SetPosition(center);
  ASSERT_TRUE(Until([&] { return IsFinished(); }, 1));
  EXPECT_EQ(server.Last<msg::CSFinishTaskTarget>()->taskTargetId, 2);
}

TEST_F(TaskPlacesTest, ATaskItemIsUsedWhereTheTaskWantsIt) {
  const auto cell = Find(Bag().AllCells(), &BagCell::isFill, true);
  Given({.targetType = TargetType::USE_ITEM_SPECIAL,
         .param1 = fmt::to_string(cell->cellInfo->itemId),
         .paramList = {fmt::to_string(beach)}});
  GivenScene(field);
  TheHost().SetPosition(away);
  // Outside the beach, using the item starts no countdown; the same call inside leads to the
  // report.
  TaskLogic::UseTaskItem(cell);
  EXPECT_FALSE(CountDown::Instance()->IsRunning());
  TheHost().SetPosition(center);
  TaskLogic::UseTaskItem(cell);
  EXPECT_TRUE(Until([&] { return IsFinished(); }, 2));
}

TEST_F(TaskPlacesTest, ARaidIsEnteredFromItsPageButNotInATeam) {
  constexpr int hiddenShip = 2002, supper = 1001;
  auto& book = sample::TasksOf(server);
  // The server's book is prepared before anything is asked: supper goes from the open tasks to the
  // handed-in ones, and ShowNext runs on that state.
  book.tasks.erase(supper);
  book.handedIn.insert(supper);
  book.ShowNext();
  Ask(msg::CSTaskInfoUpdate{.taskId = hiddenShip, .toState = TaskState::TASK_DOING});
  ASSERT_TRUE(Until([] { return TaskData::Instance().GetTask(hiddenShip); }));
  TaskLogic::Instance().AutoCompleteTask(*TaskData::Instance().GetTask(hiddenShip));
  ASSERT_TRUE(Until([] { return PageManager::Instance().IsOpen("TaskFightEnterPage"); }, 60));
  Advance(0.5);
  // The team is set up only once the page is open, so it is the press on the button that has to be
  // refused.
  GivenTeam();
  Press("TaskFightEnterPage/gotoButton");
  Frames(3);
  EXPECT_FALSE(server.Last<msg::CSEnterMainStoryRaid>());

  // Leaving the team is not enough at once, since the press before has put the button to rest. The
  // three seconds further down let it recover.
  Data<TeamData>().ResetTeam();
  Press("TaskFightEnterPage/gotoButton");
  Frames(3);
  EXPECT_FALSE(server.Last<msg::CSEnterMainStoryRaid>()) << "the button rests";
  Advance(3);
  Press("TaskFightEnterPage/gotoButton");
  Advance(0.5);
  Press("BtnOK");  // not everybody may come along
  ASSERT_TRUE(Until([&] { return server.Last<msg::CSEnterMainStoryRaid>(); }, 2));
  ASSERT_TRUE(Until([] { return FindShown("FormationConditionOperatePage/fightBtn"); }, 5));
  Press("FormationConditionOperatePage/fightBtn");
  EXPECT_FALSE(PageManager::Instance().IsOpen("TaskFightEnterPage"));
  EXPECT_TRUE(UntilEntered());
  EXPECT_EQ(TheScene().SceneType, msg::SceneMapTypeEnum::MAP_TYPE_MAIN_RAID);
  Advance(1);
  Press("MiniMapModule/mapButton");
  Advance(0.5);
  KeepPicture("map_of_raid");
  EXPECT_TRUE(PageManager::Instance().IsOpen("BigMapPage"));
}

TEST_F(TaskPlacesTest, AStoryOfTheTownPlaysForItsGoalAndEndsIt) {
  Given({.targetType = TargetType::PASS_TOWN_RUN_MAP, .param1 = "1", .paramList = {"100108"}});
  TaskLogic::Instance().AutoCompleteTask(*TaskData::Instance().GetTask(errand));
  ASSERT_TRUE(Until([&] { return IsFinished(); }, 30));
  EXPECT_EQ(server.Last<msg::CSFinishTaskTarget>()->taskId, errand);
}

TEST_F(TaskPlacesTest, ATeamsRewardIsShownOnceTheFightIsOver) {
  const msg::SCPushDailyTaskRewardNotice notice{.taskReward = {sample::Money(msg::ItemBaseType::COIN2, 50)},
                                                .taskType = TaskType::TEAMONE};
  for (int i = 0; i < 2; ++i) {
    Push(notice);
    Advance(1);
    // In the first round the page opens between one and two seconds after the notice. Nothing here
    // closes it, so in the second round it is expected to be there already.
    EXPECT_EQ(PageManager::Instance().IsOpen("GetPage"), i > 0);
    Advance(1);
    EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
  }
}

TEST_F(TaskPlacesTest, WhatTasksBroughtDoesNotLieOverTheNextFight) {
  const msg::SCPushDailyTaskRewardNotice errands{.taskType = TaskType::LOOPONE};
  const msg::SCPushDailyTaskRewardNotice crews{.isSweep = 1, .taskType = TaskType::TEAMONE};
  // The notice with isSweep set leads to the dispatch page, the other to the rewards page.
  for (const auto& [notice, page] : {std::pair{errands, "DailyTaskRewardPageV2"}, {crews, "DisPatchSuccessPage"}}) {
    Push(notice);
    GivenFight();
    Advance(6);
    EXPECT_FALSE(PageManager::Instance().IsOpen(page));
    // The && leaves the result only when the fight was played to its end.
    EXPECT_TRUE(PlayToResult() && LeaveResult());
    EXPECT_TRUE(Until([&] { return PageManager::Instance().IsOpen(page); }, 7)) << page;
    ClosePage(page);
  }
}

TEST_F(TaskPlacesTest, TheRewardsPageWaitsForTheWordsThatItWouldLieBelow) {
  // Two queued effects hold the page back past 2.5 seconds, and it has to follow by 3.5.
  for (int i = 0; i < 2; ++i) UIEffectManager::PlayEffectQueue(UIEffectResId::EffectId_TaskFinished);
  Push(msg::SCPushDailyTaskRewardNotice{.taskType = TaskType::LOOPONE});
  Advance(2.5);
  EXPECT_FALSE(PageManager::Instance().IsOpen("DailyTaskRewardPageV2"));
  Advance(1);
  EXPECT_TRUE(PageManager::Instance().IsOpen("DailyTaskRewardPageV2"));
}

TEST_F(TaskPlacesTest, ATeamsTaskBeginsWhenTheTeamIsThere) {
  GivenTeam();
  // Given does not fit here, as it fixes the type to MAIN_LINE and the goal's id to 1, while the
  // hint below must carry id 3 of a team's task.
  msg::TaskInfo task{
      .taskId = errand,
      .type = TaskType::TEAMONE,
      .goals = {msg::TaskTarget{
          .targetId = 3, .targetType = TargetType::CHAT_WITH_NPC, .param1 = "100106", .state = TARGET_DOING}},
      .state = TaskState::TASK_DOING};
  Push(msg::SCTaskInfoUpdate{.taskInfo = {task}});
  Frames(3);
  TaskLogic::Instance().AutoCompleteTask(*TaskData::Instance().GetTask(errand));
  Frames(2);
  EXPECT_EQ(server.Last<msg::CSTaskTeamHintTeleport>()->taskTargetId, 3);
  // The task stays marked for automation after the hint was sent.
  EXPECT_EQ(TaskAutomationManager::Instance().AutoCompleteTaskId, errand);
}
