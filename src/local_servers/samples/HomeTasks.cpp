#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/SampleTasks.h"
#include "protocol/collection.h"
#include "protocol/home_land.h"

namespace sample::home_tasks {
using enum msg::TaskState;
using Tasks = std::vector<msg::HomeLandTaskInfo>;

static Tasks Today() {
  const auto task = [](int id, std::string name, std::string words, std::string goal, int which) {
    return msg::HomeLandTaskInfo{.taskId = id,
                                 .taskState = TASK_ACCEPTABLE,
                                 .taskName = std::move(name),
                                 .taskDesc = std::move(words),
                                 .targetDesc = std::move(goal),
                                 .rewards = Rewards(which, 3),
                                 .type = msg::HomeLandTaskType::HOME_ORIDINARY_TASK};
  };
  return {
      task(7101, "Soup for the builders", "The builders have worked since dawn, and the pot is empty.",
           "Bring Healer Wen herbs", 1),
      task(7102, "A mended fence", "Last night's wind has taken half of the fence along.", "Bring Healer Wen herbs", 3),
      task(7103, "A neighbour's harvest", "A friend's trees are full, and nobody is there to pick.",
           "Help at a friend's home", 4)};
}

// As the player's book of tasks has it.
static msg::TaskInfo InBook(const msg::HomeLandTaskInfo& task) {
  constexpr int herb = 212001, healer = 100103;
  const std::string atHealer = fmt::format("2,{}", healer);
  return {.taskId = task.taskId,
          .taskName = task.taskName,
          .taskDesc = task.taskDesc,
          .type = msg::TaskType::HOME_TASK,
          .goals = {msg::TaskTarget{.targetId = task.taskId * 10,
                                    .targetDesc = task.targetDesc,
                                    .targetType = msg::TargetType::HAND_OVER_ITEM,
                                    .param1 = fmt::to_string(herb),
                                    .param2 = "2",
                                    .paramList = {fmt::to_string(healer)},
                                    .current = "0",
                                    .trustClient = 1,
                                    .state = msg::TargetState::TARGET_DOING}},
          .state = task.taskState,
          .getType = atHealer,
          .handOverType = atHealer,
          .rewards = task.rewards,
          .giveUpType = 2};
}

static msg::HomeLandNewUserTaskInfo NewUserTask(int id) {
  constexpr int gathering = 3;
  msg::HomeLandNewUserTaskInfo task{.taskId = id, .taskState = 1, .curProcess = 100};
  if (id == gathering) task.resources = {Item(511267, 120), Item(511266, 60)};
  return task;
}

static SampleReplies entry{[](GameServer& server) {
  auto& tasks = server.Keep("home tasks", Today(), ForToday);
  server.Answer([&](const msg::CSGetHomeLandTaskList&) {
    msg::SCGetHomeLandTaskList list;
    for (const auto& task : tasks) list.infos.push_back(task);
    return list;
  });
  server.Answer([&](const msg::CSAcceptHomeLandTask& asked) {
    const auto task = std::ranges::find(tasks, asked.taskId, [](const auto& each) { return int{each.taskId}; });
    if (task == tasks.end() || task->taskState != TASK_ACCEPTABLE) throw Refusal{"Nobody needs that any more."};
    task->taskState = TASK_DOING;
    TaskBook& book = TasksOf(server);
    const msg::TaskInfo taken = book.tasks[task->taskId] = InBook(*task);
    book.Publish();
    server.Push(msg::SCTaskInfoUpdate{.taskInfo = {taken}});
    return msg::SCAcceptHomeLandTask{*task};
  });
  server.Answer([&](const msg::CSFinishAllTask& asked) {
    msg::SCFinishAllTask done;
    if (asked.taskType != msg::TaskType::HOME_TASK) return done;
    for (auto& task : tasks) {
      if (task.taskState == TASK_FINISHED) continue;
      task.taskState = TASK_FINISHED;
      done.taskInfos.push_back(InBook(task));
      TasksOf(server).tasks.erase(task.taskId);
      const auto given = PlayerOf(server).Give(task.rewards);
      done.rewards.insert(done.rewards.end(), given.begin(), given.end());
    }
    TasksOf(server).Publish();
    return done;
  });
  server.Answer([&](const msg::CSGetHomeLandNewUserTaskReward& asked) {
    constexpr int last = 6;
    return msg::SCGetHomeLandNewUserTaskReward{.items = PlayerOf(server).Give(Rewards(asked.taskId, 2)),
                                               .nextTaskInfo = NewUserTask(std::min(asked.taskId + 1, last))};
  });
}};
}
