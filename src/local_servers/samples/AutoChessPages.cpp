#include "local_servers/SampleReplies.h"
#include "protocol/auto_chess.h"
#include "queries/AutoChessBlo.h"
#include "tables/TableConfig.h"

namespace sample::auto_chess_pages {
enum State { Doing = 1, Done, Claimed };

struct Tasks {
  std::map<int, msg::AutoChessTask> weekly, event;
  int sliderState = Doing;
  bool IsMember = false;

  Tasks() {
    for (const TableAutoChessWeeklyTask* row : tableAutoChessWeeklyTaskDao) {
      const bool isDone = row->taskTarget == 1 || row->taskId % 3 == 0;  // whoever wins rounds has played a match
      auto& tasks = row->isFestTask ? event : weekly;
      tasks[row->taskId] = {row->taskId, isDone ? row->taskTarget : row->taskTarget / 2, isDone ? Done : Doing,
                            row->taskType};
    }
  }
  auto Saved() { return std::tie(weekly, event, sliderState, IsMember); }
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
  auto& tasks = server.Keep(Tasks(), ForHours(24 * 6));
  server.Answer([&](const msg::CSGetAutoChessWeeklyTaskList&) {
    return msg::SCGetAutoChessWeeklyTaskList{List(tasks.weekly), tasks.IsMember};
  });
  server.Answer([&](const msg::CSGetAutoChessTaskReward& asked) {
    const auto& task = Claim(tasks.weekly, asked.taskId, me);
    return msg::SCGetAutoChessTaskReward{AutoChessBlo::GetTaskRewardById(asked.taskId), task};
  });
  server.Reply(msg::SCOpenEnterAutoChessMain{InHours(-24), server.EndOf(tasks)});
  server.Answer([&](const msg::CSOpenEnterAutoChess&) {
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
