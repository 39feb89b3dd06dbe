#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/SampleRows.h"
#include "protocol/nautical_manual.h"
#include "queries/HandbookBlo.h"
#include "tables/ItemStrings.h"

namespace sample::handbook {
enum { Open = 0, Done, Taken };

struct Book {
  static constexpr int stages = 5, dailyFrom = 101;
  std::map<int, int> tasks;  // their states
  std::set<int> claimed;

  explicit Book(int current) {
    for (int stage = 1; stage < current; ++stage) claimed.insert(stage);
    for (const auto* row : tableNauticalManualTaskDao) {
      const int stage = row->taskId / 10;
      tasks[row->taskId] = row->taskId >= dailyFrom ? row->taskId % 3
                           : stage < current        ? Taken
                           : stage > current        ? Open
                                                    : row->taskId % 10 % 3;
    }
  }
  auto Saved() { return std::tie(tasks, claimed); }
  bool IsOver(int stage) const {
    return std::ranges::all_of(tasks,
                               [&](const auto& task) { return task.first / 10 != stage || task.second == Taken; });
  }
  int CurStage() const {
    int stage = 1;
    while (stage < stages && IsOver(stage)) ++stage;
    return stage;
  }
  std::vector<msg::Ref<msg::NauticalManualTask>> Tasks(auto isOne) const {
    std::vector<msg::Ref<msg::NauticalManualTask>> all;
    for (const auto& [id, state] : tasks) {
      if (isOne(id))
        all.push_back(
            msg::NauticalManualTask{id, state, state == Open ? 0 : Needed(HandbookBlo::GetTaskConf(id)).taskTarget1});
    }
    return all;
  }
  Things Claim(int taskId) {
    if (tasks[taskId] != Done) throw Refusal{"That is not done yet."};
    tasks[taskId] = Taken;
    return CommonMethod::ParseItemBase(HandbookBlo::GetTaskConf(taskId)->taskReward);
  }
};

static SampleReplies entry{[](GameServer& server) {
  using Unlock = msg::NauticalManualStageUnlockInfo;
  auto& me = PlayerOf(server);
  auto& book = server.Keep(Book(1 + Past(server, 2)));
  auto& today = server.Keep("handbook today", Book(1), ForToday);
  server.Answer([&](const msg::CSEnterNauticalManual&) {
    const int current = book.CurStage();
    msg::SCEnterNauticalManual reply{.curStage = current,
                                     .dailyTask = today.Tasks([](int id) { return id >= Book::dailyFrom; })};
    for (int stage = 1; stage <= Book::stages; ++stage) {
      reply.stages.push_back(msg::NauticalManualStage{.stage = stage,
                                                      .rewardState = book.claimed.contains(stage),
                                                      .tasks = book.Tasks([&](int id) { return id / 10 == stage; }),
                                                      .isUnlock = stage <= current,
                                                      .unlocks = {Unlock{1, stage <= current}, Unlock{2, 1}}});
    }
    return reply;
  });
  server.Answer([&](const msg::CSGetNauticalManualStageTaskReward& asked) { me.Give(book.Claim(asked.taskId)); });
  server.Answer([&](const msg::CSGetNauticalManualDailyTaskReward& asked) { me.Give(today.Claim(asked.taskId)); });
  server.Answer([&](const msg::CSGetNauticalManualStageReward& asked) {
    const auto* row = HandbookBlo::GetStageConf(asked.stage);
    const auto tasks = book.Tasks([&](int id) { return id / 10 == asked.stage; });
    const bool isDone = !Find(tasks, &msg::NauticalManualTask::state, Open);
    if (!row || !isDone || !book.claimed.insert(asked.stage).second) throw Refusal{"This stage has nothing for you."};
    me.Give(CommonMethod::ParseItemBase(row->stageReward));
  });
}};
}
