#include "local_servers/SampleDeeds.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/SampleRows.h"
#include "protocol/auto_chess.h"
#include "queries/AutoChessBlo.h"
#include "tables/TableConfig.h"

namespace sample::auto_chess_pages {
enum State { Doing = 1, Done, Claimed };

struct Tasks {
  std::map<int, msg::AutoChessTask> weekly, event;
  int sliderState = Doing;
  bool IsMember = false;

  int began = Deeds::Today();

  explicit Tasks(bool isNewcomer) {
    for (const TableAutoChessWeeklyTask* row : tableAutoChessWeeklyTaskDao) {
      const bool isDone = !isNewcomer && (row->taskTarget == 1 || row->taskId % 3 == 0);
      auto& tasks = row->isFestTask ? event : weekly;
      tasks[row->taskId] = {row->taskId, isDone ? row->taskTarget : 0, isDone ? Done : Doing, row->taskType};
    }
  }
  void Follow(const Deeds& deeds) {
    using enum Deeds::Way;
    static const std::map<int, int> ways{{1, PlayChess},        {2, BuyPiece},        {3, ReachPodium},
                                         {4, MergePieces},      {5, PlayChess},       {6, WinFourRounds},
                                         {101, PlayChess},      {102, WinChessRound}, {103, UpgradeShip},
                                         {104, ReachUpperHalf}, {105, SaveGold},      {108, WinChess}};
    for (auto* tasks : {&weekly, &event}) {
      for (auto& [id, task] : *tasks) {
        const auto way = ways.find(id);
        if (task.state != Doing || way == ways.end()) continue;
        const int target = Needed(tableAutoChessWeeklyTaskDao.GetById(id)).taskTarget;
        task.progress = std::min(deeds.Count(way->second, began), target);
        if (task.progress == target) task.state = Done;
      }
    }
  }
  auto Saved() { return std::tie(weekly, event, sliderState, IsMember, began); }
  int ClaimedOfEvent() const {
    return static_cast<int>(
        std::ranges::count_if(event, [](const auto& task) { return task.second.state == Claimed; }));
  }
};

static std::vector<msg::Ref<msg::AutoChessTask>> List(const std::map<int, msg::AutoChessTask>& tasks) {
  std::vector<msg::Ref<msg::AutoChessTask>> list;
  for (const auto& [id, task] : tasks) list.push_back(task);
  return list;
}

static msg::AutoChessTask& Claim(std::map<int, msg::AutoChessTask>& tasks, int id, Player& me) {
  const auto task = tasks.find(id);
  if (task == tasks.end() || task->second.state != Done) throw Refusal{"That task is not done"};
  task->second.state = Claimed;
  me.Give(AutoChessBlo::GetTaskRewardById(id));
  return task->second;
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& tasks = server.Keep(Tasks(me.isNewcomer), ForHours(24 * 6));
  const auto& deeds = server.Shared<Deeds>();
  server.Answer([&](const msg::CSGetAutoChessWeeklyTaskList&) {
    tasks.Follow(deeds);
    return msg::SCGetAutoChessWeeklyTaskList{List(tasks.weekly), tasks.IsMember};
  });
  server.Answer([&](const msg::CSGetAutoChessTaskReward& asked) {
    const auto& task = Claim(tasks.weekly, asked.taskId, me);
    return msg::SCGetAutoChessTaskReward{AutoChessBlo::GetTaskRewardById(asked.taskId), task};
  });
  server.Reply(msg::SCOpenEnterAutoChessMain{InHours(-24), server.EndOf(tasks)});
  server.Answer([&](const msg::CSOpenEnterAutoChess&) {
    tasks.Follow(deeds);
    return msg::SCOpenEnterAutoChess{List(tasks.event), tasks.sliderState, tasks.ClaimedOfEvent()};
  });
  server.Answer([&](const msg::CSGetEnterAutoChessTaskReward& asked) {
    const auto& task = Claim(tasks.event, asked.taskId, me);
    if (tasks.ClaimedOfEvent() == std::ssize(tasks.event)) tasks.sliderState = Done;
    return msg::SCGetEnterAutoChessTaskReward{task, tasks.sliderState, tasks.ClaimedOfEvent()};
  });
  server.Answer([&](const msg::CSGetEnterAutoChessSliderReward&) {
    if (tasks.sliderState != Done) throw Refusal{"There are tasks left"};
    tasks.sliderState = Claimed;
    me.Give(CommonMethod::ParseItemBase(TableConfig::autoChessFestAllTargetReward));
    return msg::SCGetEnterAutoChessSliderReward{tasks.sliderState};
  });
}};
}
