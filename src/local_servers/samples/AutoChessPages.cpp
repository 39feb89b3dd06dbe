/*
 * Serves two lists of crew chess tasks, the weekly ones and those of an event, both kept in one
 * Tasks object. Progress isn't counted here: Follow reads it from the shared Deeds whenever a task
 * is looked at. Claim then checks the task and marks it as claimed, and the handlers pay for it.
 * Once the whole event list is claimed, the slider's extra reward can be fetched too.
 */
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Memberships.h"
#include "protocol/auto_chess.h"
#include "protocol/recharge.h"
#include "queries/AutoChessBlo.h"
#include "tables/TableConfig.h"

namespace sample::auto_chess_pages {
using Row = TableAutoChessWeeklyTask;
using List = std::vector<msg::Ref<msg::AutoChessTask>>;
enum State { Doing = 1, Done, Claimed };

// By what the tasks are done.
static int WayOf(int taskId) {
  using enum Deeds::Way;
  // Several tasks may share a way, as 1, 5 and 101 do, and differ in their targets. An id that
  // isn't listed gives -1, and Follow then leaves its task as it is.
  static const std::map<int, int> ways{{1, PlayChess},        {2, BuyPiece},        {3, ReachPodium},
                                       {4, MergePieces},      {5, PlayChess},       {6, WinFourRounds},
                                       {101, PlayChess},      {102, WinChessRound}, {103, UpgradeShip},
                                       {104, ReachUpperHalf}, {105, SaveGold},      {108, WinChess}};
  const auto way = ways.find(taskId);
  return way == ways.end() ? -1 : way->second;
}

struct Tasks {
  std::map<int, msg::AutoChessTask> weekly, event;  // by id, once they were looked at
  int sliderState = Doing;

  // Newcomers start with nothing done. For others, tasks with a target of 1 or an id divisible by
  // 3 are ready to be claimed: id 6 is done at any target, while id 4 with a target of 5 isn't.
  explicit Tasks(bool isNewcomer) {
    for (const Row* row : tableAutoChessWeeklyTaskDao) {
      if (isNewcomer || (row->taskTarget > 1 && row->taskId % 3 != 0)) continue;
      Of(*row) = {row->taskId, row->taskTarget, Done, row->taskType};
    }
  }
  // These are references to the members, so values can be written back through them as well as
  // read.
  auto Saved() { return std::tie(weekly, event, sliderState); }
  // An entry is made at the first look, and try_emplace leaves an existing one alone. References
  // into a std::map stay valid when others are added, so callers may hold on to the result.
  msg::AutoChessTask& Of(const Row& row) {
    auto& tasks = row.isFestTask ? event : weekly;
    return tasks.try_emplace(row.taskId, msg::AutoChessTask{row.taskId, 0, Doing, row.taskType}).first->second;
  }
};

static bool IsMember(GameServer& server) { return server.Shared<Memberships>().Has(msg::MonthCardType::AUTOCHESS); }

static msg::AutoChessTask& Follow(GameServer& server, Tasks& tasks, const Row& row) {
  auto& task = tasks.Of(row);
  // The day on which these tasks began: if today is day 100 and the third day of the tasks, deeds
  // count from day 98.
  const int way = WayOf(row.taskId), began = Deeds::Today() + 1 - server.DayOf(tasks);
  // Tasks that are done or claimed aren't counted again, so they can't fall back.
  if (task.state != Doing || way < 0) return task;
  // Cut off at the target, which is why the next line can test for equality.
  task.progress = std::min<int>(server.Shared<Deeds>().Count(way, began), row.taskTarget);
  if (task.progress == row.taskTarget) task.state = Done;
  return task;
}

static List Told(GameServer& server, Tasks& tasks, bool isOfEvent) {
  List list;
  for (const Row* row : tableAutoChessWeeklyTaskDao)
    if (isOfEvent == (row->isFestTask != 0)) list.push_back(Follow(server, tasks, *row));
  return list;
}

static msg::AutoChessTask& Claim(GameServer& server, Tasks& tasks, int id) {
  const auto* row = AutoChessBlo::GetTaskTableById(id);
  if (!row) throw Refusal{"There is no such task"};
  // Brings the task up to date first, so one that was completed a moment ago can be claimed
  // without opening the list again.
  auto& task = Follow(server, tasks, *row);
  const bool isForMembers = row->taskType == msg::AutoChessTaskType::MONTH_CARD_TASK;
  if (task.state != Done || (isForMembers && !IsMember(server))) throw Refusal{"That task is not done"};
  // Set before the callers pay, so a second claim is refused.
  task.state = Claimed;
  return task;
}

// The club's members get half more.
static Things PayOfWeekly(GameServer& server, int id) {
  Things pay = AutoChessBlo::GetTaskRewardById(id);
  for (auto& thing : pay)
    if (IsMember(server)) thing->num = (thing->num * 3 + 1) / 2;
  return PlayerOf(server).Give(pay);
}

static void ServeWeeklyTasks(GameServer& server, Tasks& tasks) {
  server.Answer([&](const msg::CSGetAutoChessWeeklyTaskList&) {
    return msg::SCGetAutoChessWeeklyTaskList{Told(server, tasks, false), IsMember(server)};
  });
  server.Answer([&](const msg::CSGetAutoChessTaskReward& asked) {
    const auto& task = Claim(server, tasks, asked.taskId);
    return msg::SCGetAutoChessTaskReward{PayOfWeekly(server, asked.taskId), task};
  });
}

static void ServeEvent(GameServer& server, Tasks& tasks) {
  // Goes through Told, so the tasks are followed as they are counted. The plus signs make plain
  // numbers of both sides for the comparison.
  const auto countClaimed = [&] {
    return static_cast<int>(
        std::ranges::count(Told(server, tasks, true), +Claimed, [](const auto& task) { return +task->state; }));
  };
  server.Show([&](const msg::CSOpenEnterAutoChessMain&) {
    return msg::SCOpenEnterAutoChessMain{server.BeganOf(tasks), server.EndOf(tasks)};
  });
  server.Answer([&, countClaimed](const msg::CSOpenEnterAutoChess&) {
    return msg::SCOpenEnterAutoChess{Told(server, tasks, true), tasks.sliderState, countClaimed()};
  });
  server.Answer([&, countClaimed](const msg::CSGetEnterAutoChessTaskReward& asked) {
    const auto& task = Claim(server, tasks, asked.taskId);
    PlayerOf(server).Give(AutoChessBlo::GetTaskRewardById(asked.taskId));
    // Must come after Claim, so that the task just claimed is counted.
    if (countClaimed() == std::ssize(Told(server, tasks, true))) tasks.sliderState = Done;
    return msg::SCGetEnterAutoChessTaskReward{task, tasks.sliderState, countClaimed()};
  });
  server.Answer([&](const msg::CSGetEnterAutoChessSliderReward&) {
    // Refuses both when tasks are left and when the reward was fetched already, as the state is
    // Claimed by then.
    if (tasks.sliderState != Done) throw Refusal{"There are tasks left"};
    tasks.sliderState = Claimed;
    PlayerOf(server).Give(CommonMethod::ParseItemBase(TableConfig::autoChessFestAllTargetReward));
    return msg::SCGetEnterAutoChessSliderReward{tasks.sliderState};
  });
}

static SampleReplies entry{[](GameServer& server) {
  // Both lists and the slider live in this one object, so they start over together.
  auto& tasks = server.Keep(Tasks(PlayerOf(server).isNewcomer), ForDays(7, Past(server, 1)));
  ServeWeeklyTasks(server, tasks);
  ServeEvent(server, tasks);
}};
}
