/*
 * Plays the sample player's tasks from a press on the task bar to the reward, with scenes, talks,
 * plots and fights, against the test's own server. A test moves the story on with GivenStoryAt,
 * presses a task with GoOnWith and waits with UntilStateIs, which also taps through the talks and
 * steps the server's world while it waits. TaskChainTest makes the first press in its SetUp, so
 * its tests begin with the errand under way. Many checks are about what must not happen
 * afterwards, such as being led back, so they let some seconds pass before they look.
 */
#include <gmock/gmock.h>

#include "battle/Events.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "data/player/SceneInfoData.h"
#include "features/tasks/TaskAutomationManager.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskLogic.h"
#include "features/tasks/TaskManager.h"
#include "framework/events/EventManager.h"
#include "kit/FindShown.h"
#include "kit/game/InBattle.h"
#include "local_servers/state/Player.h"
#include "local_servers/state/Tasks.h"
#include "protocol/login.h"
#include "protocol/scene.h"
#include "protocol/task.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/auto_path/AutoPathTargetResolver.h"
#include "scene/level/NetRaidCopy.h"
#include "scene/objects/GameMonsterManager.h"
#include "scene/objects/GameNpcManager.h"
#include "startup/LoginLife.h"
#include "story/dialogs/DialogHelper.h"
#include "story/PlotManager.h"
#include "story/StoryManager.h"
#include "tables/TableDialog.h"
#include "tables/TableSceneArea.h"
#include "ui/pages/PageManager.h"

using enum TaskState;

// The sample player's tasks, each begun by one press.
struct SampleTasksTest : InBattle {
  // Filled by Listen. As a set it holds a speaker once, however many lines they have.
  std::set<std::string> speakers;

  // Taps through what people have to say, and notes who spoke.
  void Listen() {
    // Listen runs on every pass of a wait, so it has to do nothing while no talk is open.
    if (!FindShown("continueButton")) return;
    // The name is read before the press, since the press may close the talk or bring on the next
    // speaker.
    speakers.insert(FindShown("titleLabel")->Get<Text>()->GetText());
    Press("contentPanelButton");
  }
  bool UntilStateIs(int taskId, TaskState state) {
    // The wait drives the game as well as watching it: without Listen a talk would stay at its
    // first line, and without Step the server's world would not move on from here.
    const auto isSo = [&] {
      Listen();
      sample::WorldOf(server).Step();
      const auto* task = TaskData::Instance().GetTask(taskId);
      // A finished task may already have left the store, so a missing one counts as TASK_FINISHED
      // and as no other state. Waiting for TASK_FINISHED therefore succeeds at once for a task
      // that was not told yet; make sure that it is there first.
      return task ? task->taskState == state : state == TASK_FINISHED;
    };
    return Until(isSo, 120);
  }
  // As if all before it had been done, without a new scene.
  void GivenStoryAt(int taskId) {
    auto& book = sample::TasksOf(server);
    // Follows the book from 1001 on. The body hands a task in before the loop's step asks ShowNext
    // for the one after it. Only meeting taskId ends the loop, so it must lie on this chain; for
    // 1001 itself nothing is handed in.
    for (int id = 1001; id != taskId; id = book.ShowNext()->taskId) {
      book.tasks.erase(id);
      book.handedIn.insert(id);
    }
    // The book was changed behind the client's back, so the task that was reached has to be pushed
    // to it.
    server.Push(msg::SCTaskInfoUpdate{.taskInfo = {book.TaskOf(taskId)}});
    Advance(3);
  }
  void GoOnWith(int taskId) {
    const std::string item = fmt::format("TownLeftBar/taskItem_{}", taskId);
    // The item appears only some time after the task is told, and a press before that would find
    // nothing.
    ASSERT_TRUE(Until([&] { return FindShown(item); }, 20)) << item;
    Press(item);
  }
};

TEST_F(SampleTasksTest, ARaidKeepsThePlayerUntilItIsOver) {
  constexpr int shipInTheCove = 2002, cove = 3001, raid = 101;
  GivenStoryAt(shipInTheCove);
  GoOnWith(shipInTheCove);
  const auto isThere = [&] {
    Listen();
    return FindShown("TaskFightEnterPage/gotoButton") != nullptr;
  };
  ASSERT_TRUE(Until(isThere, 60));
  Advance(1);
  Press("TaskFightEnterPage/gotoButton");
  Advance(0.5);
  Press("BtnOK");  // not everybody may come along
  ASSERT_TRUE(Until([] { return FindShown("FormationConditionOperatePage/fightBtn"); }, 5));
  Press("FormationConditionOperatePage/fightBtn");
  ASSERT_TRUE(Until([] { return TheScene().SceneID == cove; }, 20) && UntilEntered());
  // The server counts the raid as passed while the player is still inside. That alone must not
  // take him out: five seconds later he is still in the cove, and he leaves on the request below.
  sample::TasksOf(server).Note(msg::TargetType::PASS_RAID_FIRST, raid);
  Advance(5);
  EXPECT_EQ(TheScene().SceneID, cove);
  SceneManager::RequestBack2PreScene();
  ASSERT_TRUE(UntilStateIs(shipInTheCove, TASK_OK));
  // A passed raid brings the task only to TASK_OK; it takes a second press to have it handed in.
  GoOnWith(shipInTheCove);
  EXPECT_TRUE(UntilStateIs(shipInTheCove, TASK_FINISHED));
}

TEST_F(SampleTasksTest, APlotBeforeARaidLeadsIntoItAndARetreatLeadsOutOfIt) {
  constexpr int shipInTheCove = 2002, cove = 3001, sail = 1001, foes = 1;
  GivenStoryAt(shipInTheCove);
  GoOnWith(shipInTheCove);
  ASSERT_TRUE(UntilStateIs(shipInTheCove, TASK_DOING));
  msg::TaskInfo& task = sample::TasksOf(server).TaskOf(shipInTheCove);
  // The reference leads into the server's own book, so the change holds there too, and the push
  // brings it to the client. With 1001 as its first list parameter the goal plays that plot before
  // the raid.
  task.goals[0]->paramList[0] = fmt::to_string(sail);
  server.Push(msg::SCTaskInfoUpdate{.taskInfo = {task}});
  const auto isThere = [&] {
    Listen();
    return FindShown("TaskFightEnterPage/gotoButton") != nullptr;
  };
  ASSERT_TRUE(Until(isThere, 60));
  Advance(1);
  Press("TaskFightEnterPage/gotoButton");
  Advance(0.5);
  Press("BtnOK");
  // The plot comes between the player's consent and the formation page, which is awaited only
  // after the plot has been skipped.
  ASSERT_TRUE(Until([] { return PlotManager::Instance().IsPlayingPlotSequences(); }, 5));
  Advance(5);
  PlotManager::Instance().SkipCurrentPlotSequences(true);
  ASSERT_TRUE(Until([] { return FindShown("FormationConditionOperatePage/fightBtn"); }, 20));
  Advance(5);
  Press("FormationConditionOperatePage/fightBtn");
  ASSERT_TRUE(Until([] { return TheScene().SceneID == cove; }, 20) && UntilEntered());

  NetRaidCopy::SendCSMainStoryRaidEnterFight(foes, {});
  // The retreat is asked for from within a running fight, so the battle has to reach the heroes'
  // turn first.
  ASSERT_TRUE(UntilBattleIs(BattleStateEnum::HeroAttack));
  EventManager::TriggerEvent(CommonEvent::ON_FIGHT_EXIT_REQUEST);
  ASSERT_TRUE(Until([] { return TheScene().SceneID != cove && TheScene().HasEntered(); }, 30));
  // Twenty steps of half a second make ten seconds. The raid is still not won, yet the host must
  // neither set out for it again nor find its page open at any of these steps.
  for (int i = 0; i < 20; ++i) {
    Advance(0.5);
    EXPECT_FALSE(TheHost().IsMoving() || FindShown("TaskFightEnterPage"));
  }
}

TEST_F(SampleTasksTest, TheWayToATaskGoesOnPastTheSceneOfAnother) {
  constexpr int supper = 1001, twoMasts = 2004, master = 100101;
  const Vec3 lookout{66, 0, 37};
  // The other task is under way, so its scene waits at the lookout for whoever passes.
  Ask(msg::CSTaskInfoUpdate{.taskId = twoMasts, .toState = TASK_DOING});
  Advance(3);
  const Vec3 goal = GameNpcManager::Instance().FindNpcByNpcId(master)->Position();
  // The difference points from the goal to the lookout and beyond, so the host starts six units
  // behind the lookout, in line with the goal, and has to cross the place of the other scene.
  TheHost().SetPosition(lookout + 6 * Normalize(lookout - goal));
  // Without this, a plot start from before the walk could satisfy the check below.
  server.Forget();
  GoOnWith(supper);
  EXPECT_TRUE(UntilStateIs(supper, TASK_DOING));
  ASSERT_TRUE(server.Last<msg::CSPlayerPlotStart>());
  // The scene on the way has counted for its own task, while the errand went on to its own goal.
  EXPECT_EQ(TaskData::Instance().GetTask(twoMasts)->taskState, TASK_OK);
}

TEST_F(SampleTasksTest, AVisitToTheTavernEndsTheErrandAndItsFrame) {
  constexpr int supper = 1001;
  GoOnWith(supper);
  Frames(1);
  ASSERT_EQ(TaskLogic::Instance().FocusingTaskId, supper);
  Press("bar/Recruit");
  // The value -1 stands for no task. Both the automation and the frame around the focused task
  // must let go, and the path as well, or the player would be pulled out of the tavern.
  EXPECT_EQ(TaskAutomationManager::Instance().AutoCompleteTaskId, -1);
  EXPECT_EQ(TaskLogic::Instance().FocusingTaskId, -1);
  EXPECT_FALSE(AutoPathManager::Instance().CurrentAutoPathTarget());
}

TEST_F(SampleTasksTest, WhoSailsInTheMiddleOfAnErrandIsNotLedBack) {
  constexpr int twoMasts = 2004, highSeas = 14001;
  constexpr auto sail = "Choice[Option]-1001301-4";
  ASSERT_TRUE(Until([] { return TaskData::Instance().GetTask(twoMasts); }));
  TaskLogic::Instance().AutoCompleteTask(*TaskData::Instance().GetTask(twoMasts));
  Frames(1);
  Press("SeaArea");
  ASSERT_TRUE(Until([] { return FindShown(sail); }, 60));
  Advance(3);
  Data<SceneInfoData>().visitedSceneIds.clear();  // the first time, too, they need not walk
  Press(sail);
  EXPECT_TRUE(Until([&] { return server.Last<msg::CSTransferScene>(); }, 2));
  ASSERT_TRUE(Until([] { return TheScene().SceneID == highSeas; }, 20) && UntilEntered());
  // Ten seconds are enough for an errand that was still alive to start the way back to town.
  Advance(10);
  EXPECT_EQ(TheScene().SceneID, highSeas);
}

// A task leads to any monster of its area.
TEST_F(SampleTasksTest, OnlyCrabsLiveWhereCrabsAreToBeBeaten) {
  GivenScene(field);
  const auto* rocks = tableSceneAreaDao.GetById(200116);
  std::set<std::string> found;
  for (const Monster* monster : GameMonsterManager::Instance().Objects()) {
    // The first parameter of this area is its radius, measured over the ground. Names go into a
    // set, so many crabs give one entry; an area without monsters fails the check as well, since
    // exactly one name is expected.
    if (monster->GroundDistanceTo(CenterOfArea(*rocks)) <= rocks->paramss[0]) found.insert(monster->ObjName);
  }
  EXPECT_THAT(found, testing::ElementsAre("Shore crab"));
}

TEST_F(SampleTasksTest, AChapterEndsInTheTownWhereItBeganAndTheNextOneFollows) {
  constexpr int parrot = 1003;
  GivenStoryAt(parrot);
  GoOnWith(parrot);
  EXPECT_TRUE(UntilStateIs(parrot, TASK_FINISHED));
  // The end of the last task and the new chapter are separate news, so the chapter and the next
  // task are each waited for.
  EXPECT_TRUE(Until([] { return TaskData::Instance().chapterInfo->chapterId == 2; }));
  EXPECT_TRUE(Until([] { return FindShown("TownLeftBar/taskItem_1004"); }));
}

TEST_F(SampleTasksTest, WhatTheLookoutShowsIsSeenForHerTaskAndNeverAgain) {
  constexpr int twoMasts = 2004;
  ASSERT_TRUE(Until([] { return TaskData::Instance().GetTask(twoMasts); }));
  TaskLogic::Instance().AutoCompleteTask(*TaskData::Instance().GetTask(twoMasts));
  const auto isShown = [&] {
    Listen();
    const auto* told = server.Last<msg::CSPlayerPlotStart>();
    // Nothing may have been sent yet, so the pointer is checked before the plot is compared.
    return told && told->plotId == 1001;
  };
  ASSERT_TRUE(Until(isShown, 60));
  EXPECT_TRUE(UntilStateIs(twoMasts, TASK_FINISHED));
  EXPECT_FALSE(StoryManager::Instance().StoryInRunning());
  server.Forget();
  GivenScene(town);
  // Back in town the host stands two units from the spot that the earlier test calls the lookout.
  // Six seconds there must not start the plot again, and Forget has cleared the first start away.
  TheHost().SetPosition({66, 0, 39});
  Advance(6);
  EXPECT_FALSE(server.Last<msg::CSPlayerPlotStart>());
}

TEST_F(SampleTasksTest, AnAnswerLeadsFromTalkToTalkWithoutAGlimpseOfTheTown) {
  constexpr int twoMasts = 2004, lookout = 100108, firstLine = 200401;
  const auto hearsOn = [] {
    const auto* row = DialogHelper::GetCurrentOpenDialogData();
    // Between two talks there is no current row, so a null means that the next talk has not begun.
    return row && row->dialogId == firstLine;
  };
  ASSERT_TRUE(Until([] { return TaskData::Instance().GetTask(twoMasts); }));
  // The server stays silent about the plot, so the client has to go on by its own time limit.
  server.Ignore<msg::CSPlayerPlotStart>();
  DialogHelper::OpenNpcDialog(lookout, 0);
  Advance(1);
  Press(fmt::format("Choice[Task]-{}", twoMasts));
  const double answered = TheClock().time;
  // Goes frame by frame, because a single frame with the town's interface in it is already a
  // failure. The limit of five seconds ends the loop if the next talk never opens.
  while (!hearsOn() && TheClock().time - answered < 5) {
    Frames(1);
    ASSERT_FALSE(PageManager::Instance().IsShowUI()) << TheClock().time - answered;
  }
  // Accepts 2.9 to 3.5 seconds from the answer to the next talk.
  EXPECT_NEAR(TheClock().time - answered, 3.2, 0.3) << "what the server does not say is not awaited for long";
  const auto isTaken = [] { return TaskData::Instance().GetTask(twoMasts)->taskState == TASK_DOING; };
  for (double since = TheClock().time; !isTaken() && TheClock().time - since < 20; Frames(1)) {
    Listen();
    ASSERT_FALSE(PageManager::Instance().IsShowUI());
  }
  EXPECT_TRUE(isTaken());
  EXPECT_TRUE(Until([] { return !DialogHelper::IsDialogOpen(); }, 1));
}

TEST_F(SampleTasksTest, WhatAFightHasBroughtIsLookedAtBeforeTheWayBack) {
  constexpr int thieves = 1004;
  GivenStoryAt(thieves);
  GoOnWith(thieves);
  const auto isFighting = [&] {
    Listen();
    return CurrentBattle() && CurrentBattle()->GetCurrentStateType() == BattleStateEnum::RoundBegin;
  };
  ASSERT_TRUE(Until(isFighting, 120));
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(UntilStateIs(thieves, TASK_OK));
  // The task is ready to be handed in while the result is still on show. Five seconds must not
  // move the player out of the field; only leaving the result starts the way back.
  Advance(5);
  EXPECT_EQ(TheScene().SceneID, field);
  ASSERT_TRUE(LeaveResult());
  EXPECT_TRUE(UntilStateIs(thieves, TASK_FINISHED));
  EXPECT_EQ(TheScene().SceneID, town);
}

TEST_F(SampleTasksTest, WhoMayRiseIsLedToTheCrewAndThenToTheCaptainsPage) {
  constexpr int lightFingers = 1004, crew = 2005, rise = 2006, wanted = 16;
  const auto raiseAllTo = [&](int level) {
    // Levels are set directly in the server's heroes, which by itself sets nothing off. The
    // request after it makes the server look at its tasks again.
    for (const auto& hero : sample::PlayerOf(server).heroes) hero->level = level;
    Ask(msg::CSChangeFlag{.flagId = 4});  // the server looks after each deed
  };
  // Lets the automation lead to the person in question, waits for the given answer in the talk,
  // presses it and expects the page behind it.
  const auto follow = [&](int taskId, std::string_view answer, std::string_view page) {
    ASSERT_TRUE(Until([&] { return TaskData::Instance().GetTask(taskId); }));
    TaskLogic::Instance().AutoCompleteTask(*TaskData::Instance().GetTask(taskId));
    ASSERT_TRUE(Until([&] { return FindShown(answer); }, 60));
    Advance(3);
    Press(answer);
    EXPECT_TRUE(Until([&] { return PageManager::Instance().IsOpen(page); }, 5)) << page;
  };
  GivenStoryAt(lightFingers);
  // One level short, 15 instead of 16, the crew's task stays open and its answer leads to the
  // guide page.
  raiseAllTo(wanted - 1);
  follow(crew, "Choice[Option]-1001001-5", "StrongGuidePage");
  ClosePage("StrongGuidePage");
  raiseAllTo(wanted);
  ASSERT_TRUE(UntilStateIs(crew, TASK_OK));
  GoOnWith(crew);
  ASSERT_TRUE(UntilStateIs(crew, TASK_FINISHED));
  follow(rise, "Choice[Option]-1001001-6", "PlayerInfoPageNew");
  Press("PlayerInfoPageNew/BreakBtn");
  EXPECT_TRUE(UntilStateIs(rise, TASK_OK));
  EXPECT_EQ(Me().level, 41);
}

// The first of them.
struct TaskChainTest : SampleTasksTest {
  static constexpr int supper = 1001;

  // A fatal failure in the base only returns from the base, so the macro is needed to stop here
  // too. The task is awaited in the data first and then on the bar, since the press needs the
  // item.
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(SampleTasksTest::SetUp());
    ASSERT_TRUE(Until([] { return TaskData::Instance().GetTask(supper); }));
    ASSERT_TRUE(Until([] { return FindShown("TownLeftBar/taskItem_1001"); }));
    Press("TownLeftBar/taskItem_1001");
  }
  // Dereferences without asking, so it may be used only while the store has the task.
  static const TaskLocal& TheTask() { return *TaskData::Instance().GetTask(supper); }
  static bool HasActive(TargetType type) {
    const auto* target = TheTask().GetActiveTaskTarget();
    return TheTask().taskState == TASK_DOING && target && target->targetType == type;
  }
  bool UntilActive(TargetType type) {
    const auto isActive = [&] {
      Listen();
      sample::WorldOf(server).Step();  // the server gathers by the clock
      return HasActive(type);
    };
    return Until(isActive, 60);
  }
};

TEST_F(TaskChainTest, OnePressLeadsThroughTalkAndGatheringToTheReward) {
  const int64_t money = Coins().GetMoney();
  // The two waits stand in the order of the goals: first the talk, then the gathering.
  ASSERT_TRUE(UntilActive(TargetType::CHAT_WITH_NPC));
  ASSERT_TRUE(UntilActive(TargetType::COLLECT_ITEM));
  EXPECT_TRUE(UntilStateIs(supper, TASK_FINISHED));
  EXPECT_THAT(speakers, testing::UnorderedElementsAre("Harbour master Ilo", "Porter Tam", Me().playerName));
  EXPECT_EQ(TheScene().SceneID, town);
  EXPECT_GT(Coins().GetMoney(), money);
  EXPECT_EQ(TaskData::Instance().GetTasksByType(TaskType::MAIN_LINE).back()->taskId, 2002);
}

TEST_F(TaskChainTest, ThePlayerWhoSteersTakesOver) {
  ASSERT_TRUE(Until([] { return AutoPathManager::Instance().IsPlayerAutoPathingToTarget(); }));
  EXPECT_EQ(TaskLogic::Instance().FocusingTaskId, supper);
  // The player's own hand on the joystick ends the walk, the automation and the focus together;
  // otherwise the path would go on fighting the steering.
  TheScene().OnJoystickMoveStart();
  EXPECT_FALSE(AutoPathManager::Instance().IsPlayerAutoPathingToTarget());
  EXPECT_EQ(TaskAutomationManager::Instance().AutoCompletionState, TaskAutoCompletionState::Idle);
  EXPECT_EQ(TaskLogic::Instance().FocusingTaskId, -1);
}

TEST_F(TaskChainTest, ALostConnectionForgetsTheTasksUntilTheyAreToldAnew) {
  LogicModuleManager::ResetAllModules();
  EXPECT_EQ(TaskAutomationManager::Instance().AutoCompleteTaskId, -1);
  EXPECT_FALSE(TaskData::Instance().GetTask(supper));
  // Asking for the list is not enough: what arrives waits until a scene takes it up, which
  // GivenScene brings about below.
  TaskManager::Instance().RefreshAllTaskData();
  Frames(5);
  EXPECT_FALSE(TaskData::Instance().GetTask(supper)) << "no scene has taken them up yet";
  GivenScene(field);
  EXPECT_TRUE(Until([] { return TaskData::Instance().GetTask(supper); }));
}
