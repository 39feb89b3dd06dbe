/*
 * Checks how the server's task records become the client's own tasks, and what those tasks then
 * say of themselves. Most tests build a record with Task and Goal, hand it over with Told and
 * question the TaskLocal that comes back. UpdateTaskList merges into one shared store, so a second
 * record with the same id changes the first task, and a test that wants a fresh one calls Reset.
 * Texts such as conditions and ways are parsed here too, with right, wrong and random input.
 */
#include <gmock/gmock.h>

#include "features/tasks/TaskData.h"
#include "features/tasks/TaskDataHelper.h"
#include "features/tasks/TaskLogic.h"
#include "kit/game/GivenPlayer.h"
#include "kit/GivenRows.h"
#include "protocol/task.h"
#include "tables/TableRaidMainStoryEpisode.h"
#include "tables/TableSceneNpc.h"
#include "tables/TableText.h"

using testing::ElementsAre;
using testing::IsEmpty;
using enum TaskState;
using enum TargetState;

namespace {
struct TaskDataTest : Online {
  void SetUp() override {
    Online::SetUp();
    GivenPlayer({.level = 30});
  }
  static msg::TaskTarget Goal(int id, TargetType type, TargetState state = TARGET_DOING) {
    return {.targetId = id, .targetDesc = fmt::format("Goal {}", id), .targetType = type, .state = state};
  }
  static msg::TaskInfo Task(int id, TaskState state, std::vector<msg::Ref<msg::TaskTarget>> goals = {}) {
    return {.taskId = id, .taskName = "A task", .type = TaskType::MAIN_LINE, .goals = std::move(goals), .state = state};
  }
  // The reference leads into the store, so a later Told of the same id shows through it. The task
  // must be one that the store takes in, as there is no check for a missing one.
  TaskLocal& Told(const msg::TaskInfo& info) {
    tasks.UpdateTaskList({info});
    return *tasks.GetTask(info.taskId);
  }

  TaskData& tasks = TaskData::Instance();
};
}

TEST_F(TaskDataTest, WaysAndConditionsAreReadFromTheirTexts) {
  using enum TaskAcceptHandOverType;
  // Way 2 with npc 1001, a third number of 0, plot 3005 and a final 1 that puts the plot first.
  const auto way = TaskAcceptHandOverInfo::TryParse("2,1001,0,3005,1");
  ASSERT_TRUE(way);
  EXPECT_EQ(std::tuple(way->type, way->npcId, way->plotId, way->plotFirst),
            std::tuple(GotoNpcAndTalkToNpc, 1001, 3005, true));
  // For way 4 the second number is a kind of npc and not an id; 12 is such a kind, 99 below is
  // not.
  EXPECT_EQ(TaskAcceptHandOverInfo::TryParse("4,12")->npcType, msg::NpcType::DAILY_TASK_TEAM_NPC);
  EXPECT_EQ(TaskAcceptHandOverInfo::TryParse("1")->type, Direct);
  // One bad part voids the whole text: an empty field, an unknown way, letters, or a number beyond
  // the range of an int.
  for (const char* wrong : {"", "9", "2,abc", "4,99", "2,1,,", "99999999999"})
    EXPECT_FALSE(TaskAcceptHandOverInfo::TryParse(wrong)) << wrong;

  const auto first = [](const char* text) {
    const auto all = TaskGetConditionInfo::TryParseArray(text);
    // The -7 marks a text that gave nothing. It has to differ from -1, which is the limit read
    // from a bare "1".
    return all.empty() ? -7 : all[0].limit;
  };
  // A range gives its lower end, so "3,2-5" yields 2. The closing semicolon of "1,30;" leaves an
  // empty entry, which voids the good one before it.
  for (const auto& [text, limit] :
       {std::pair{"3,2-5", 2}, {"1,30;2,5000", 30}, {"1", -1}, {"1,-5", -7}, {"1,30;", -7}, {"9,1", -7}})
    EXPECT_EQ(first(text), limit) << text;
}

TEST_F(TaskDataTest, ATaskIsTakenByWhoeverMeetsItsFirstCondition) {
  GivenRows(tableTextDao, {"text_task_get_limit_level|Level {0}"});
  msg::TaskInfo info = Task(1, TASK_ACCEPTABLE);
  // The player has level 30. In "1,30;1,99" the second condition is out of reach, yet the task can
  // be accepted, since only the first one counts.
  for (const auto& [condition, holds] :
       {std::pair{"1,30;1,99", true}, {"1,31", false}, {"3,0", true}, {"3,2", false}}) {
    info.getCondition = condition;
    EXPECT_EQ(Told(info).CanAcceptTask(), holds) << condition;
  }
  info.getCondition = "1,31";
  EXPECT_EQ(Told(info).GetCantAcceptDescription(), "Level 31");
}

TEST_F(TaskDataTest, WhoeverMayGiveATaskUpDependsOnItsKind) {
  const auto canGiveUp = [this](TaskType type, TaskState state) {
    msg::TaskInfo info = Task(1, state);
    info.type = type, info.giveUpType = 2;
    return Told(info).CanGiveUpTask();
  };
  tasks.Reset();
  const struct {
    TaskType type;
    std::vector<TaskState> states;
  } cases[] = {{TaskType::MAIN_LINE, {TASK_DOING, TASK_FAIL}},
               {TaskType::LOOPONE, {TASK_ACCEPTABLE, TASK_DOING, TASK_FAIL}},
               {TaskType::HOME_TASK, {TASK_ACCEPTABLE, TASK_DOING, TASK_OK, TASK_FAIL}}};
  for (const auto& [type, states] : cases) {
    // Goes through the whole range of states, so those not listed for a kind are checked to be
    // refused.
    for (int state = TASK_CANSEE; state <= TASK_GIVEUP; ++state)
      EXPECT_EQ(canGiveUp(type, TaskState(state)), std::ranges::count(states, state) > 0) << type << " in " << state;
  }
}

TEST_F(TaskDataTest, AListOfTheServerIsMergedIntoTheStore) {
  tasks.UpdateTaskList({Task(1, TASK_DOING, {Goal(7, TargetType::GUIDE)}), Task(2, TASK_ACCEPTABLE)});
  const auto ids = [](const TaskData::Tasks& list) { return Each(list, &TaskLocal::taskId); };
  msg::TaskInfo stranger = Task(3, TASK_DOING);
  // A type that the store does not know: the task is left out and the rest of the list still goes
  // in.
  stranger.type = 8001;
  tasks.UpdateTaskList(
      {stranger, Task(2, TASK_DOING), Task(4, TASK_OK, {Goal(8, TargetType(39)), Goal(9, TargetType::GO_TO)})});
  // Task 1 was not in the second list and stays all the same, because a list only adds and
  // changes. Of the goals of task 4, number 8 is dropped for its unknown type.
  EXPECT_THAT(ids(tasks.GetAllTasks()), ElementsAre(1, 2, 4));
  EXPECT_THAT(ids(tasks.GetTasksByState(TASK_DOING)), ElementsAre(1, 2));
  EXPECT_THAT(ids(tasks.GetTasksByState(TASK_ACCEPTABLE)), IsEmpty());
  EXPECT_THAT(Each(tasks.GetAllTaskTargets(), &TaskTargetLocal::targetId), ElementsAre(7, 9));
  // Compared with the list before: 1 was not told again, 2 went from acceptable to doing, and 4 is
  // new.
  EXPECT_FALSE(tasks.GetTask(1)->StateChanged());
  EXPECT_TRUE(tasks.GetTask(2)->StateChanged() && tasks.GetTask(4)->StateChanged());

  // The mark removes nothing by itself; the next update does, even an empty one.
  tasks.GetTask(1)->shouldRemove = true;
  tasks.UpdateTaskList({});
  EXPECT_THAT(ids(tasks.GetAllTasks()), ElementsAre(2, 4));
}

TEST_F(TaskDataTest, AGoalThatIsToldNoMoreIsDoneAndThenGone) {
  TaskLocal& task = Told(Task(1, TASK_DOING, {Goal(7, TargetType::GUIDE), Goal(8, TargetType::GUIDE)}));
  // Goal 7 is missing for the first time and is kept as done for one list, so that others can
  // still react to it. The same list told once more drops it.
  Told(Task(1, TASK_DOING, {Goal(8, TargetType::GUIDE)}));
  EXPECT_EQ(task.GetTaskTargetById(7)->targetState, TARGET_DONE);
  EXPECT_EQ(task.GetActiveTaskTarget()->targetId, 8);
  Told(Task(1, TASK_DOING, {Goal(8, TargetType::GUIDE)}));
  EXPECT_FALSE(task.GetTaskTargetById(7));
}

TEST_F(TaskDataTest, GoalsReadTheirParametersByTheirType) {
  const auto told = [this](TargetType type, std::string param1, std::string param2, std::vector<std::string> list) {
    auto goal = Goal(7, type);
    goal.param1 = std::move(param1), goal.param2 = std::move(param2), goal.paramList = std::move(list);
    tasks.Reset();
    // Returned by value, since the next call resets the store that the goal lives in.
    return *Told(Task(1, TASK_DOING, {goal})).GetActiveTaskTarget();
  };
  const auto chat = told(TargetType::CHAT_WITH_NPC, "5", "", {"9", "1", "0", "1"});
  EXPECT_TRUE(chat.RelatedNpcId() == 5 && chat.plotSeqId == 9 && chat.plotFirst && chat.hideDialogChoice);
  EXPECT_TRUE(chat.IsAutoFinishableNpcTarget() && !chat.HasCustomDialogAction() && !chat.HasProgress());
  // Only the third entry differs in a way that matters here: 1 instead of 0 gives the goal its own
  // action in the dialog, so the talk alone no longer finishes it.
  const auto asked = told(TargetType::CHAT_WITH_NPC, "5", "", {"9", "1", "1"});
  EXPECT_TRUE(!asked.IsAutoFinishableNpcTarget() && asked.HasCustomDialogAction());

  const auto gather = told(TargetType::COLLECT_ITEM, "211", "4", {"33"});
  EXPECT_TRUE(gather.HasProgress() && gather.totalProgress == 4 && gather.resDetailId == -1);
  EXPECT_EQ(gather.collectionType, TaskCollectType::RESOURCE);
  // An empty count is read as 0, one that is no number as -1.
  EXPECT_EQ(told(TargetType::FRIEND_NUM, "", "", {}).totalProgress, 0);
  EXPECT_EQ(told(TargetType::FRIEND_NUM, "", "many", {}).totalProgress, -1);

  const auto sweep = told(TargetType::PASS_ANY_RAID_TIMES, "3", "1", {"2", "", "5"});
  EXPECT_TRUE(sweep.HasCustomDialogAction() && !sweep.IsAutoFinishableNpcTarget() && sweep.CanFinish());
  // The store was reset and holds this one goal, so a condition that is true for anything finds
  // it. It is listed under its npc, but not among the talks with that npc.
  const auto* ofNpc = tasks.FindTarget([](const TaskTargetLocal&) { return true; });
  EXPECT_THAT(tasks.GetTaskTargets(TaskIndex::INDEX_NPC_NPCID, 5), ElementsAre(ofNpc));
  EXPECT_THAT(tasks.GetTaskTargets(TaskIndex::INDEX_NPC_TARGET_NPCID, 5), IsEmpty());
}

TEST_F(TaskDataTest, ARaidWaitsForThePlayersLevel) {
  // Raid 3 opens at level 31, one above the player's. Raid 4 has no row, and without a row nothing
  // holds it back.
  GivenRows(tableRaidMainStoryEpisodeDao, {{.episodeId = 3, .openLevel = 31}});
  GivenRows(tableTextDao, {"text_task_level_not_reached_raid|From level {0}", "text_target_desc_template|{0}"});
  auto goal = Goal(7, TargetType::PASS_RAID_FIRST);
  goal.param1 = "3";
  const TaskLocal& task = Told(Task(1, TASK_DOING, {goal}));
  EXPECT_FALSE(task.GetActiveTaskTarget()->CanFinish());
  EXPECT_EQ(TaskDataHelper::GetTaskTargetDesc(task), "From level 31");
  goal.param1 = "4";
  EXPECT_TRUE(Told(Task(1, TASK_DOING, {goal})).GetActiveTaskTarget()->CanFinish());
}

// What the server writes is read as it stands; whatever it says, the task is there and can be asked anything.
TEST_F(TaskDataTest, WildTextsAreReadWithoutHarm) {
  GivenTables();
  // Seeded from the test framework, so a run can be repeated with the same seed.
  std::minstd_rand chance(static_cast<unsigned>(testing::UnitTest::GetInstance()->random_seed()));
  // Both ends are included: number(5) gives 0 to 5, and an index needs the size less one.
  const auto number = [&](size_t most) {
    return std::uniform_int_distribution<int>(0, static_cast<int>(most))(chance);
  };
  const auto text = [&] {
    static constexpr std::string_view letters = "0123456789,,,;;--+. xĀ\0{}%";
    std::string text;
    for (int i = number(12); i > 0; --i) text += letters[static_cast<size_t>(number(letters.size() - 1))];
    return text;
  };
  const auto types = EnumNames<TaskType>();
  const int rounds = std::getenv("LONG_TESTS") ? 50'000 : 3'000;
  for (int round = 0; round < rounds; ++round) {
    // With only six ids the records keep meeting older ones, so merging into a wild task is tried
    // as much as reading a new one.
    msg::TaskInfo info = Task(number(5), TaskState(number(9)));
    info.type = types[static_cast<size_t>(number(types.size() - 1))].value;
    info.getType = text(), info.handOverType = text(), info.getCondition = text(), info.failTrigger = text();
    info.giveUpType = number(4), info.isLoop = number(2), info.timeControlType = number(3),
    info.canGetTime = number(1) ? INT64_MAX : 0;
    for (int i = number(3); i > 0; --i) {
      auto goal = Goal(number(4), TargetType(number(40)), TargetState(number(3)));
      goal.param1 = text(), goal.param2 = text(), goal.current = text();
      for (int k = number(6); k > 0; --k) goal.paramList.push_back(text());
      info.goals.push_back(goal);
    }
    const TaskLocal& task = Told(info);
    TaskDataHelper::GetTaskTargetDesc(task), TaskDataHelper::GetTaskStatusDesc(task),
        TaskLogic::CalcTaskMarkForNpc(number(9));
    for (const auto& [id, target] : task.taskTargets) TaskDataHelper::GetTaskTargetDesc(*target);
    // Ids run from 0 to 5, so more than six tasks would mean that one was stored twice.
    ASSERT_LE(tasks.GetAllTasks().size(), 6u);
  }
}

TEST_F(TaskDataTest, WordsTellWhereATaskStands) {
  GivenRows(tableTextDao, {"text_target_desc_template|{0}", "text_target_desc_progress_template| {0}/{1}",
                           "text_task_npc_talkto|See {0}", "text_task_npc_hud_acceptable|New"});
  GivenRows(tableSceneNpcDao, {{.id = 5, .name = "Ilo"}});
  auto counted = Goal(8, TargetType::FRIEND_NUM);
  counted.param2 = "3", counted.current = "1";
  const auto& doing =
      Told(Task(1, TASK_DOING, {Goal(7, TargetType::GUIDE), counted, Goal(9, TargetType::GUIDE, TARGET_DONE)}));
  // The finished goal 9 is left out, and only the counted goal shows its progress, 1 of 3.
  EXPECT_EQ(TaskDataHelper::GetTaskTargetDesc(doing), "Goal 7\nGoal 8 1/3");
  EXPECT_EQ(TaskDataHelper::GetTaskTargetDesc(doing, "red", "#0f0"),
            "<color='red'>Goal 7</color>\n<color='red'>Goal 8</color><color='#0f0'> 1/3</color>");
  msg::TaskInfo info = Task(1, TASK_ACCEPTABLE);
  // Way 2 names the npc to see, 5 being Ilo; the direct way has nobody to name and shows the mark
  // for new tasks.
  for (const auto& [way, words] : {std::pair{"2,5", "See Ilo"}, {"1", "【New】"}}) {
    info.getType = way;
    EXPECT_EQ(TaskDataHelper::GetTaskTargetDesc(Told(info)), words);
  }
}
