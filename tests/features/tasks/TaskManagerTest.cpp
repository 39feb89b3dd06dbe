/*
 * Follows a task message into the store and out again as events and requests, with no scene
 * loaded. Told pushes records and runs some frames, the manager works them off only while its
 * processing is resumed, and then TaskLogic, the automation and the plots react. Heard collects
 * the events, while server.Last and server.Received show what was asked of the server. The work is
 * spread over frames, so the tests run a few before they look. Pausing and resuming the manager or
 * the automation stands in for scenes, talks and fights.
 */
#include <gmock/gmock.h>

#include "data/Events.h"
#include "data/items/BagData.h"
#include "features/tasks/Events.h"
#include "features/tasks/TaskAutomationHelper.h"
#include "features/tasks/TaskAutomationManager.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskEvent.h"
#include "features/tasks/TaskLogic.h"
#include "features/tasks/TaskManager.h"
#include "features/tasks/TaskQueueActions.h"
#include "features/tasks/TaskStrategyManager.h"
#include "features/team/TeamData.h"
#include "framework/actions/ActionQueueManager.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/game/GivenPlayer.h"
#include "kit/game/HeardEvents.h"
#include "kit/GivenRows.h"
#include "protocol/system.h"
#include "protocol/task.h"
#include "scene/objects/Npc.h"
#include "tables/TableSceneArea.h"
#include "tables/TableSceneNpc.h"

using testing::ElementsAre;
using testing::IsEmpty;
using enum TaskState;
using enum TargetState;

namespace {
constexpr int ilo = 5, marta = 6;

// The player's tasks without a scene; `ResumeProcessing` is what a scene does.
struct TaskManagerTest : Online {
  void SetUp() override {
    Online::SetUp();
    GivenRows(tableSceneNpcDao, {{.id = ilo, .name = "Ilo", .type = 1}, {.id = marta, .name = "Marta", .type = 12}});
    GivenPlayer({.level = 30});
    manager.ResumeProcessing();
    // Drops what was sent while the player came in, so the checks see only the requests of the
    // test.
    server.Forget();
  }
  static msg::TaskTarget Goal(int id, TargetType type, std::string param1 = "", std::vector<std::string> list = {}) {
    return {.targetId = id,
            .targetType = type,
            .param1 = std::move(param1),
            .paramList = std::move(list),
            .trustClient = 1,
            .state = TARGET_DOING};
  }
  // Taken from and handed over to npc 5, Ilo, unless a test writes other ways into the record.
  static msg::TaskInfo Task(int id, TaskState state, std::vector<msg::Ref<msg::TaskTarget>> goals = {}) {
    return {.taskId = id,
            .type = TaskType::MAIN_LINE,
            .goals = std::move(goals),
            .state = state,
            .getType = "2,5",
            .handOverType = "2,5"};
  }
  void Told(std::vector<msg::Ref<msg::TaskInfo>> tasks) {
    Push(msg::SCTaskInfoUpdate{.taskInfo = std::move(tasks)});
    Frames(3);
  }
  template <class Args>
  std::vector<Args>& Heard(GameEvent<Args> event) {
    // The listener shares the list, and the fixture keeps it in notes as well, so the returned
    // reference is good for the whole test. The notes hold void pointers because the lists differ
    // in type.
    const auto kept = std::make_shared<std::vector<Args>>();
    EventManager::AddEventListener(event, [kept](const Args& args) { kept->push_back(args); });
    notes.push_back(kept);
    return *kept;
  }

  TaskManager& manager = TaskManager::Instance();
  TaskAutomationManager& automation = TaskAutomationManager::Instance();
  std::vector<std::shared_ptr<void>> notes;
};
}

TEST_F(TaskManagerTest, WhatIsToldAndAskedWaitsForAScene) {
  manager.PauseProcessing();
  Told({Task(1, TASK_ACCEPTABLE)});
  EXPECT_FALSE(TaskData::Instance().GetTask(1));
  manager.ResumeProcessing();
  Frames(1);
  ASSERT_TRUE(TaskData::Instance().GetTask(1));

  manager.PauseProcessing();
  // The request is accepted and marked as under way although the manager is paused. It goes out
  // only after the manager is resumed.
  EXPECT_TRUE(manager.AcceptTask(1));
  EXPECT_TRUE(TaskData::Instance().GetTask(1)->isCommittingOperation);
  Frames(3);
  EXPECT_FALSE(server.Last<msg::CSTaskInfoUpdate>());
  manager.ResumeProcessing();
  Frames(4);
  ASSERT_TRUE(server.Last<msg::CSTaskInfoUpdate>());
  EXPECT_EQ(server.Last<msg::CSTaskInfoUpdate>()->toState, TASK_DOING);
}

TEST_F(TaskManagerTest, ATaskOnlyDoesWhatItsStateAllows) {
  Told({Task(1, TASK_DOING, {Goal(7, TargetType::GUIDE)})});
  // Joined by "or", so a single one of them returning true fails the check. For a running task
  // with an open goal none of the four is allowed.
  EXPECT_FALSE(manager.AcceptTask(1) || manager.HandOverTask(1) || manager.FailTask(1) || manager.GiveUpTask(1));
  // Neither task 2 nor goal 8 exists, and an unknown id is answered with false.
  EXPECT_FALSE(manager.AcceptTask(2) || manager.FinishTaskTarget(1, 8));
  EXPECT_TRUE(manager.FinishTaskTarget(1, 7));
  Frames(4);
  EXPECT_EQ(server.Last<msg::CSFinishTaskTarget>()->taskTargetId, 7);
  EXPECT_FALSE(server.Last<msg::CSTaskInfoUpdate>());
}

TEST_F(TaskManagerTest, EventsTellOnlyOfWhatHasChangedUnlessTheListIsWhole) {
  auto& states = Heard(CommonEvent::ON_TASK_STATE_CHANGED);
  auto& goals = Heard(CommonEvent::ON_TARGET_STATE_CHANGED);
  Told({Task(1, TASK_DOING, {Goal(7, TargetType::GUIDE)}), Task(2, TASK_DOING)});
  Told({Task(1, TASK_DOING, {Goal(7, TargetType::GUIDE)}), Task(2, TASK_OK)});
  // The first list announces both tasks, the second only task 2, since task 1 came back unchanged.
  EXPECT_THAT(Each(states, &TaskEventArgs_TASK_STATE_CHANGED::taskId), ElementsAre(1, 2, 2));
  EXPECT_EQ(goals.size(), 1u);
  // A whole list announces all that is stored, changed or not: three events and two more make five
  // for the tasks, and one and one make two for the goals.
  Push(msg::SCGetTaskList{});
  Frames(2);
  EXPECT_EQ(states.size(), 5u);
  EXPECT_EQ(goals.size(), 2u);
}

TEST_F(TaskManagerTest, OfATaskThatIsToldTwiceTheSecondRecordComesLater) {
  auto& states = Heard(CommonEvent::ON_TASK_STATE_CHANGED);
  // Three records of one task in one message. They are taken one after another over several
  // frames, so no state is skipped on the way from DOING to FINISHED.
  Told({Task(1, TASK_DOING), Task(1, TASK_OK), Task(1, TASK_FINISHED)});
  Frames(4);
  EXPECT_THAT(Each(states, &TaskEventArgs_TASK_STATE_CHANGED::taskState),
              ElementsAre(TASK_DOING, TASK_OK, TASK_FINISHED));
  ASSERT_TRUE(TaskData::Instance().GetTask(1));
  Told({});
  EXPECT_FALSE(TaskData::Instance().GetTask(1)) << "it goes with the next list";
}

TEST_F(TaskManagerTest, AListenerThatFailsDoesNotKeepTheOthersFromTheirTasks) {
  // Expected twice, because the listener throws once for each of the two tasks and the second must
  // still be announced.
  ExpectError("a listener of the tasks");
  ExpectError("a listener of the tasks");
  int calls = 0;
  EventManager::AddEventListener(CommonEvent::ON_TASK_STATE_CHANGED,
                                 Callback<void(const TaskEventArgs_TASK_STATE_CHANGED&)>([&](const auto&) {
                                   ++calls;
                                   throw InvalidOperation("broken");
                                 }));
  Told({Task(1, TASK_DOING), Task(2, TASK_DOING)});
  EXPECT_EQ(calls, 2);
}

TEST_F(TaskManagerTest, APlotPlaysBeforeTheRequestOrAfterTheServerHasAgreed) {
  auto& plots = Heard(CommonEvent::ON_TASK_ACTION_PLAY_PLOT_SEQUENCE);
  msg::TaskInfo first = Task(1, TASK_ACCEPTABLE), later = Task(2, TASK_ACCEPTABLE);
  // The third number is the plot. The closing 1 of the first text plays plot 31 before the server
  // is asked; without it plot 32 waits until the task comes back as DOING.
  first.getType = "2,5,31,0,1", later.getType = "2,5,32";
  Told({first, later});
  manager.AcceptTask(1), manager.AcceptTask(2);
  Frames(8);
  EXPECT_THAT(Each(plots, &TaskEventArgs_TASK_ACTION_PLAY_PLOT_SEQUENCE::plotSeqId), ElementsAre(31));
  first.state = later.state = TASK_DOING;
  Told({first, later});
  Frames(4);
  EXPECT_THAT(Each(plots, &TaskEventArgs_TASK_ACTION_PLAY_PLOT_SEQUENCE::plotSeqId), ElementsAre(31, 32));
}

TEST_F(TaskManagerTest, AGoalsPlotPlaysThoughTheNextListHasDroppedTheGoal) {
  auto& plots = Heard(CommonEvent::ON_TASK_ACTION_PLAY_PLOT_SEQUENCE);
  Told({Task(1, TASK_DOING, {Goal(7, TargetType::CHAT_WITH_NPC, "6", {"33"})})});
  manager.PauseProcessing();
  // Both lists wait in the queue while the manager is paused. The first leaves goal 7 out and so
  // makes it done, the second makes it go; its plot 33 must be played all the same.
  for (int i = 0; i < 2; ++i) Push(msg::SCTaskInfoUpdate{.taskInfo = {Task(1, TASK_OK)}});
  manager.ResumeProcessing();
  Frames(5);
  EXPECT_FALSE(TaskData::Instance().GetTaskTarget(1, 7));
  EXPECT_THAT(Each(plots, &TaskEventArgs_TASK_ACTION_PLAY_PLOT_SEQUENCE::plotSeqId), ElementsAre(33));
}

TEST_F(TaskManagerTest, ABattleThatIsRefusedHoldsNothingBack) {
  server.Answer([](const msg::CSTaskEnterFight& asked) { return GameServer::Refuse(asked, "Not now."); });
  auto& logic = TaskLogic::Instance();
  logic.EnterTaskBattle(1, 7, 0);
  // The flag is up as soon as the fight is asked for. If a refusal left it standing, later plots
  // would still count on a battle to come.
  EXPECT_TRUE(logic.HaveBattleToEnterWhenPlayPlot);
  EXPECT_TRUE(Until([&] { return !logic.HaveBattleToEnterWhenPlayPlot; }, 2));
}

TEST_F(TaskManagerTest, AnNpcShowsItsHighestMarkAndTakesWhatCanBeDoneThere) {
  msg::TaskInfo daily = Task(2, TASK_ACCEPTABLE);
  daily.type = TaskType::LOOPONE;
  Told({Task(1, TASK_OK), daily, Task(3, TASK_DOING, {Goal(7, TargetType::CHAT_WITH_NPC, "6")})});
  auto& logic = TaskLogic::Instance();
  // Ilo has task 1 to be handed over and the daily task 2 to give, and the daily one ranks higher
  // here. Marta is only the goal of a running task, which gives no mark.
  EXPECT_EQ(TaskLogic::CalcTaskMarkForNpc(ilo), TaskMark::DailyAcceptable);
  EXPECT_EQ(TaskLogic::CalcTaskMarkForNpc(marta), TaskMark::None);

  EXPECT_FALSE(logic.TryCompleteAnyNpcTask(ilo)) << "that task is not the one that the player is after";
  // With the focus on task 1 the talk hands it over, and the focus is cleared by that.
  logic.SetFocusingTaskId(1, -1);
  EXPECT_TRUE(logic.TryCompleteAnyNpcTask(ilo));
  EXPECT_EQ(logic.FocusingTaskId, -1);
  EXPECT_TRUE(logic.TryCompleteAnyNpcTask(marta));
  Frames(8);
  EXPECT_EQ(server.Last<msg::CSTaskInfoUpdate>()->toState, TASK_FINISHED);
  EXPECT_EQ(server.Last<msg::CSFinishTaskTarget>()->taskTargetId, 7);

  server.Forget();
  // Ilo both gives this task and is its goal. The talk must accept it first, as the DOING below
  // shows, and not try to finish a goal of a task not yet taken.
  Told({Task(4, TASK_ACCEPTABLE, {Goal(8, TargetType::CHAT_WITH_NPC, "5")})});  // who gives it is its first goal, too
  EXPECT_TRUE(TaskLogic::TryCompleteAnyNpcTask(*TaskData::Instance().GetTask(4), ilo));
  Frames(8);
  EXPECT_EQ(server.Last<msg::CSTaskInfoUpdate>()->toState, TASK_DOING);
}

TEST_F(TaskManagerTest, AreasAreCirclesRectanglesOrPoints) {
  // Tests a point against an area centred on (10, 10). The height of 50 plays no part.
  const auto inside = [](int type, std::initializer_list<float> sizes, float x, float z) {
    std::vector<float> params(sizes);
    TableSceneArea area{.centerX = 10, .centerZ = 10, .type = type, .seek_radius = 2};
    area.paramss = params;
    return TaskLogic::PointInArea(Vec3{x, 50, z}, area);
  };
  // A point takes its size from seek_radius, here 2: a distance of 1.9 is inside, 2 exactly is
  // not.
  EXPECT_TRUE(inside(0, {}, 11.9f, 10) && !inside(0, {}, 12, 10));
  // The radius is 5: (13, 13) is about 4.24 away and inside, while the rim itself is outside.
  // Without a radius nothing is inside, not even the centre.
  EXPECT_TRUE(inside(1, {5}, 13, 13) && !inside(1, {5}, 15, 10) && !inside(1, {}, 10, 10));
  // The sizes are whole widths, so 4 by 8 reaches 2 and 4 to either side, and here the edge
  // belongs to the area.
  EXPECT_TRUE(inside(2, {4, 8}, 12, 14) && !inside(2, {4, 8}, 12.1f, 10) && !inside(2, {4}, 10, 10));
  EXPECT_FALSE(inside(3, {5, 5}, 10, 10));
}

TEST_F(TaskManagerTest, AutomationFollowsItsRuleFromStepToStep) {
  using enum TaskAutoCompletionState;
  using Rule = TaskAutoCompletionRule;
  auto& walks = Heard(CommonEvent::ON_TASK_ACTION_GOTO_NPC);
  msg::TaskInfo task = Task(1, TASK_ACCEPTABLE, {Goal(7, TargetType::CHAT_WITH_NPC, "6")});
  // Step 1 of 2 in round 4 tells the automation that another task is to follow.
  task.loopId = 4, task.currentStep = 1, task.allStep = 2;
  Told({task});
  const auto reaches = [&](TaskState state) {
    task.state = state;
    Told({task});
    Frames(3);
    return automation.AutoCompletionState;
  };
  ASSERT_TRUE(automation.AutoCompleteTask(1, -1, Rule::DailyTaskRule));
  Frames(3);
  EXPECT_EQ(reaches(TASK_DOING), FinishTaskTarget);
  EXPECT_EQ(automation.AutoCompleteTargetId, 7);
  EXPECT_EQ(reaches(TASK_OK), HandOverTask);
  // To Ilo for the task, to Marta for the goal and back to Ilo to hand it over.
  EXPECT_THAT(Each(walks, &TaskEventArgs_TASK_ACTION_GOTO_NPC::npcId), ElementsAre(ilo, marta, ilo));
  EXPECT_EQ(reaches(TASK_FINISHED), WaitForLoopTask);
  msg::TaskInfo next = Task(2, TASK_ACCEPTABLE);
  // The same loopId is what ties this task to the round; the automation takes it up with no new
  // call.
  next.loopId = 4;
  Told({next});
  Frames(2);
  EXPECT_EQ(std::pair(automation.AutoCompleteTaskId, automation.AutoCompletionState), std::pair(2, AcceptTask));

  EXPECT_FALSE(automation.AutoCompleteTask(1)) << "the usual rule ends with the chosen task";
  EXPECT_EQ(automation.AutoCompletionState, Idle);
}

TEST_F(TaskManagerTest, ARoundGoesOnDuringAFightButNobodySetsOutBeforeItsEnd) {
  auto& walks = Heard(CommonEvent::ON_TASK_ACTION_GOTO_NPC);
  const auto step = [](int id, TaskState state) {
    msg::TaskInfo task = Task(id, state, {Goal(id, TargetType::CHAT_WITH_NPC, "6")});
    task.loopId = 4, task.currentStep = id, task.allStep = 3;
    return task;
  };
  Told({step(1, TASK_DOING)});
  ASSERT_TRUE(automation.AutoCompleteTask(1, -1, TaskAutoCompletionRule::DailyTaskRule));
  Frames(3);
  // The walk to Marta from before the fight is dropped, so that any later entry belongs to the
  // time after the pause.
  walks.clear();
  automation.PauseTaskAutoCompletion();
  for (const auto state : {TASK_OK, TASK_FINISHED}) Told({step(1, state)});
  Told({step(2, TASK_DOING)});
  Frames(3);
  // The round has moved on to task 2 by itself during the pause, but without a walk.
  EXPECT_EQ(automation.AutoCompleteTaskId, 2);
  EXPECT_TRUE(walks.empty());
  automation.ResumeTaskAutoCompletion();
  Frames(3);
  // A single walk, for the task that is now current; the steps passed during the fight are not
  // made up for.
  EXPECT_THAT(Each(walks, &TaskEventArgs_TASK_ACTION_GOTO_NPC::npcId), ElementsAre(marta));
}

TEST_F(TaskManagerTest, WhatTheServerWasAskedIsNotDoneAgainUnlessItHasRefused) {
  auto& walks = Heard(CommonEvent::ON_TASK_ACTION_GOTO_NPC);
  // A fight as the automation sees it: a pause and a resume. Returns the number of walks so far,
  // which grows by one if the resume sets out again.
  const auto fight = [&] {
    automation.PauseTaskAutoCompletion();
    automation.ResumeTaskAutoCompletion();
    Frames(3);
    return walks.size();
  };
  Told({Task(1, TASK_ACCEPTABLE)});
  ASSERT_TRUE(automation.AutoCompleteTask(1));
  Frames(3);
  EXPECT_EQ(fight(), 2u);
  manager.AcceptTask(1);
  // The accept request is still open, so the resume leaves the count at 2 instead of sending the
  // player back to Ilo.
  EXPECT_EQ(fight(), 2u);
  Advance(6);
  EXPECT_EQ(walks.size(), 2u) << "it would be refused again";
  // The open request has ended by now, so a new fight may lead to a new walk. Time alone did not.
  EXPECT_EQ(fight(), 3u);
}

TEST_F(TaskManagerTest, WhoPressesOnATaskBeforeTheReplyBeginsNothingAnew) {
  auto& walks = Heard(CommonEvent::ON_TASK_ACTION_GOTO_NPC);
  Told({Task(1, TASK_ACCEPTABLE)});
  const auto press = [&] {
    automation.ClearAutoCompleteTask();
    ASSERT_TRUE(automation.AutoCompleteTask(1));
    Frames(3);
  };
  // No reply comes, so the request stays open until a refusal is pushed below.
  server.Ignore<msg::CSTaskInfoUpdate>();
  ASSERT_TRUE(manager.AcceptTask(1));
  press();
  EXPECT_TRUE(walks.empty());
  EXPECT_FALSE(manager.AcceptTask(1));
  TaskLogic::Instance().SetFocusingTaskId(1, -1);
  EXPECT_TRUE(TaskLogic::Instance().TryCompleteAnyNpcTask(ilo)) << "nor does he begin to talk of something else";
  Frames(3);
  // Two presses, a second AcceptTask and a talk have still led to only one request.
  EXPECT_EQ(std::ranges::count(server.Received(), msg::CSTaskInfoUpdate::Id, &Message::Id), 1);
  Push(GameServer::Refuse(msg::CSTaskInfoUpdate{}, "Your bag is full."));
  // The refusal frees the task but starts nothing by itself; the player has to press again.
  Frames(3);
  EXPECT_TRUE(walks.empty());
  press();
  EXPECT_EQ(walks.size(), 1u);
}

TEST_F(TaskManagerTest, ATalkMayLastLongBeforeTheServerIsAskedAndIsNotHeldAgain) {
  auto& walks = Heard(CommonEvent::ON_TASK_ACTION_GOTO_NPC);
  Told({Task(1, TASK_DOING, {Goal(7, TargetType::CHAT_WITH_NPC, "6")})});
  ASSERT_TRUE(automation.AutoCompleteTask(1));
  Frames(3);
  manager.PauseProcessing();  // as the talk does
  ASSERT_TRUE(manager.FinishTaskTarget(1, 7));
  // Nine frames of a second each, longer than a request waits for its reply. The time must not
  // count yet, since the paused manager has not sent the request.
  Frames(9, 1);
  automation.ResumeTaskAutoCompletion();
  Frames(3);
  // Only the first walk to Marta: the talk is over, and its result is still on the way.
  EXPECT_EQ(walks.size(), 1u);
}

TEST_F(TaskManagerTest, ATeamsTasksAreItsLeaders) {
  msg::TaskInfo task = Task(1, TASK_ACCEPTABLE);
  task.type = TaskType::TEAMONE;
  Told({task});
  const auto mayDrive = [] { return TaskLogic::CanPerformTaskOperation(*TaskData::Instance().GetTask(1)); };
  EXPECT_FALSE(mayDrive());
  const auto join = [](std::vector<int64_t> ids) {
    msg::Team team;
    for (const int64_t id : ids) team.members.push_back(msg::TeamMember{.playerId = id});
    Data<TeamData>().UpdateTeam(team);
  };
  // The first member leads. The player is 1001, so he may not act from the second place, and may
  // in the next list from the first.
  join({77, 1001});
  EXPECT_FALSE(mayDrive());
  join({1001, 77});
  EXPECT_TRUE(mayDrive());
}

TEST_F(TaskManagerTest, WhatIsDirectNeedsNobodysWord) {
  msg::TaskInfo task = Task(1, TASK_ACCEPTABLE);
  // The way "1" needs no npc, so the request goes out with neither a walk nor a press.
  task.getType = task.handOverType = "1";
  Told({task});
  ASSERT_TRUE(Until([&] { return server.Last<msg::CSTaskInfoUpdate>(); }, 2));
  EXPECT_EQ(server.Last<msg::CSTaskInfoUpdate>()->toState, TASK_DOING);
  server.Forget();
  Advance(2);
  EXPECT_FALSE(server.Last<msg::CSTaskInfoUpdate>()) << "it is not asked for twice";

  msg::TaskInfo late = Task(2, TASK_DOING);
  // The trigger is a time in milliseconds, here one second ahead. The task is asked to fail only
  // when that time has come.
  late.failTrigger = fmt::to_string(ServerTimerTool::CurrentUTCJavaTime() + 1000);
  Told({late});
  EXPECT_FALSE(server.Last<msg::CSTaskInfoUpdate>());
  ASSERT_TRUE(Until([&] { return server.Last<msg::CSTaskInfoUpdate>(); }, 3));
  EXPECT_EQ(server.Last<msg::CSTaskInfoUpdate>()->toState, TASK_FAIL);
}

TEST_F(TaskManagerTest, WhatAFullBagRefusesIsHandedOverOnceTheBagIsAnother) {
  constexpr int plot = 7;
  auto& plots = Heard(CommonEvent::ON_TASK_ACTION_PLAY_PLOT_SEQUENCE);
  server.Answer([](const msg::CSTaskInfoUpdate&) -> msg::SCTaskInfoUpdate { throw Refusal{"Your bag is full."}; });
  msg::TaskInfo task = Task(1, TASK_OK);
  // Direct, with plot 7 and a closing 1 that plays it before the request. The plot must not be
  // repeated when the request is.
  task.handOverType = fmt::format("1,0,{},0,1", plot);
  Told({task});
  const auto asked = [&] { return std::ranges::count(server.Received(), msg::CSTaskInfoUpdate::Id, &Message::Id); };
  const auto changeBag = [] { EventManager::TriggerEvent(CommonEvent::BagUpdateContainer, BagData::Cells()); };
  ASSERT_TRUE(Until([&] { return asked() == 1; }, 2));
  // Time alone does not bring a second request; only a change of the bag does.
  Advance(7);
  EXPECT_EQ(asked(), 1);
  changeBag();
  Advance(1);
  EXPECT_EQ(asked(), 2);
  // This change comes soon after the second request and is held back: none after two more seconds,
  // but a third request after six.
  changeBag();
  Advance(2);
  EXPECT_EQ(asked(), 2) << "not at every thing that comes or goes";
  Advance(4);
  EXPECT_EQ(asked(), 3);
  // Three requests, but the plot was shown once.
  EXPECT_EQ(plots.size(), 1u);
}

TEST_F(TaskManagerTest, AChoiceInADialogEndsOnceTheServerHasAgreedOrTheTimeIsUp) {
  Told({Task(1, TASK_ACCEPTABLE), Task(2, TASK_ACCEPTABLE), Task(3, TASK_DOING)});
  const auto choose = [](int taskId) {
    const auto action = std::make_shared<TaskQueueAction_AcceptTask>(taskId, TaskLogic::TaskQueueActionTimeout);
    ActionQueueManager::Instance().EnqueueAction(action, 900 + taskId);
    return action;
  };
  // Task 3 is already running and cannot be accepted, so its action fails at once. The other two
  // stay open for the server's answer.
  const auto agreed = choose(1), unanswered = choose(2), wrong = choose(3);
  Frames(2);
  EXPECT_TRUE(wrong->IsFinished() && !wrong->Success());
  EXPECT_FALSE(agreed->IsFinished());
  Told({Task(1, TASK_DOING)});
  EXPECT_TRUE(agreed->Success());
  // The time limit lies between these steps: still waiting after four seconds, given up as failed
  // after two more.
  Advance(4);
  EXPECT_FALSE(unanswered->IsFinished());
  Advance(2);
  EXPECT_TRUE(unanswered->IsFinished() && !unanswered->Success());

  // Task 2 can be chosen again after the time ran out. This time a refusal ends the wait, well
  // before the limit.
  const auto refused = choose(2);
  Frames(4);
  EXPECT_FALSE(refused->IsFinished());
  Push(GameServer::Refuse(msg::CSTaskInfoUpdate{}, "Your bag is full."));
  Frames(2);
  EXPECT_TRUE(refused->IsFinished() && !refused->Success());
}

TEST_F(TaskManagerTest, EachKindOfGoalHasItsOwnNextStep) {
  auto& areas = Heard(CommonEvent::ON_TASK_ACTION_GOTO_SCENEAREA);
  auto& monsters = Heard(CommonEvent::ON_TASK_ACTION_GOTO_MONSTER);
  auto& resources = Heard(CommonEvent::ON_TASK_ACTION_GO_COLLECT_RESOURCE);
  auto& work = Heard(CommonEvent::ON_TASK_ACTION_GO_TO_DO);
  auto& guides = Heard(CommonEvent::ON_TASK_ACTION_DO_GUIDE);
  Told({Task(1, TASK_DOING,
             {Goal(1, TargetType::PATROL, "31"), Goal(2, TargetType::GO_TO, "0"),
              Goal(3, TargetType::KILL_MONSTER, "9", {"32"}), Goal(4, TargetType::COLLECT_ITEM, "9", {"33", "2", "8"}),
              Goal(5, TargetType::GO_TO_DO, "34", {"dig", "words", "3"}), Goal(6, TargetType::GUIDE, "0")})});
  for (int id = 1; id <= 6; ++id) TaskStrategyManager::PerformFinishTaskTargetAction(1, id);
  Frames(10);
  // Only the patrol leads to an area; the GO_TO goal with area 0 sends nobody anywhere.
  EXPECT_THAT(Each(areas, &TaskEventArgs_TASK_ACTION_GOTO_SCENEAREA::sceneAreaId), ElementsAre(31));
  // A hunt takes its area from the list, 32, and not from the 9 of its first parameter.
  EXPECT_THAT(Each(monsters, &TaskEventArgs_TASK_ACTION_GOTO_MONSTER::sceneAreaId), ElementsAre(32));
  ASSERT_EQ(std::tuple(resources.size(), work.size(), guides.size()), std::tuple(1u, 1u, 1u));
  // The entries after 33 make this a chest; with 33 alone such a goal is a RESOURCE.
  EXPECT_EQ(resources[0].collectionType, TaskCollectType::CHEST);
  EXPECT_EQ(work[0].actionName, "dig");
  EXPECT_EQ(server.Last<msg::CSFinishTaskTarget>()->taskTargetId, 6) << "a guide that is not optional counts at once";
}
