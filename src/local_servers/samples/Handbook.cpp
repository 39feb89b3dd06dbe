/*
 * Serves a handbook of five stages with tasks, and a set of daily tasks beside them. Both are
 * Books, one of them kept only for today. A stored state is combined with the shared Deeds to
 * learn where a task stands, and Told gathers this into the page that the client sees. Waiting
 * counts what can be collected from that same page and feeds the red dot, so the two agree.
 */
#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/RedDots.h"
#include "protocol/nautical_manual.h"
#include "protocol/system.h"
#include "queries/HandbookBlo.h"
#include "tables/ItemStrings.h"

namespace sample::handbook {
using enum Deeds::State;

struct Book {
  // A task's number divided by ten is its stage: 34 belongs to stage 3. Daily tasks start at 101,
  // which gives 10 and so lies beyond the last stage.
  static constexpr int stages = 5, dailyFrom = 101;
  std::map<int, int> tasks;  // their states; an open one is done with its deed
  std::set<int> claimed;

  // Stages before the current one are filled in as finished: their rewards are claimed and their
  // tasks paid, whatever begun says of them.
  explicit Book(int current, const std::map<int, int>& begun) : tasks(begun) {
    for (int stage = 1; stage < current; ++stage) claimed.insert(stage);
    for (const auto* row : tableNauticalManualTaskDao)
      if (row->taskId / 10 < current) tasks[row->taskId] = Paid;
  }
  auto Saved() { return std::tie(tasks, claimed); }
  int StateOf(int id) const {
    const auto state = tasks.find(id);
    return state == tasks.end() ? Open : state->second;
  }
  bool IsOver(int stage) const {
    // Tasks must be paid, not just done. A stage without tasks in the table counts as over.
    return std::ranges::all_of(tableNauticalManualTaskDao, [&](const auto* row) {
      return row->taskId / 10 != stage || StateOf(row->taskId) == Paid;
    });
  }
  int CurStage() const {
    int stage = 1;
    while (stage < stages && IsOver(stage)) ++stage;
    return stage;
  }
  msg::NauticalManualTask Task(const Deeds& deeds, const TableNauticalManualTask& row) const {
    const int id = row.taskId;
    const auto task = deeds.TaskOf(StateOf(id), row.jumpto, row.taskTarget1, id >= dailyFrom ? Deeds::Today() : 0);
    return {id, task.state, task.reached};
  }
  std::vector<msg::Ref<msg::NauticalManualTask>> Tasks(const Deeds& deeds, auto isOne) const {
    std::vector<msg::Ref<msg::NauticalManualTask>> all;
    for (const auto* row : tableNauticalManualTaskDao)
      if (isOne(row->taskId)) all.push_back(Task(deeds, *row));
    return all;
  }
  Things Claim(const Deeds& deeds, int id) {
    const auto* row = HandbookBlo::GetTaskConf(id);
    // The state is worked out afresh from the deeds, so an open task whose deed is complete can be
    // claimed, while a paid one is refused. The caller must hand over the things returned.
    if (!row || Task(deeds, *row).state != Done) throw Refusal{"That is not done yet."};
    tasks[id] = Paid;
    return CommonMethod::ParseItemBase(row->taskReward);
  }
};

static msg::SCEnterNauticalManual Told(const Deeds& deeds, const Book& book, const Book& today) {
  using Unlock = msg::NauticalManualStageUnlockInfo;
  const int current = book.CurStage();
  msg::SCEnterNauticalManual told{.curStage = current,
                                  .dailyTask = today.Tasks(deeds, [](int id) { return id >= Book::dailyFrom; })};
  for (int stage = 1; stage <= Book::stages; ++stage) {
    told.stages.push_back(msg::NauticalManualStage{.stage = stage,
                                                   .rewardState = book.claimed.contains(stage),
                                                   .tasks = book.Tasks(deeds, [&](int id) { return id / 10 == stage; }),
                                                   .isUnlock = stage <= current,
                                                   .unlocks = {Unlock{1, stage <= current}, Unlock{2, 1}}});
  }
  return told;
}

// What can be taken.
static int Waiting(const msg::SCEnterNauticalManual& told) {
  const auto done = [](const auto& tasks) {
    return static_cast<int>(All(tasks, &msg::NauticalManualTask::state, int{Done}).size());
  };
  int waiting = done(told.dailyTask);
  // Stages beyond the current one are left out. With one task open, one paid and two done, a stage
  // adds 2; with none open and its reward unclaimed, it adds one more for that reward.
  for (const auto& stage : told.stages | std::views::take(+told.curStage))
    waiting += done(stage->tasks) + (!stage->rewardState && !Find(stage->tasks, &msg::NauticalManualTask::state, Open));
  return waiting;
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  const auto& deeds = server.Shared<Deeds>();
  using States = std::map<int, int>;
  auto& book = server.Keep(Book(1 + Past(server, 2), Past(server, States{{31, Done}, {32, Paid}, {34, Done}})));
  auto& today =
      server.Keep("handbook today", Book(1, Past(server, States{{101, Paid}, {103, Done}, {104, Paid}})), ForToday);
  server.Shared<RedDots>().of[msg::RedPointType::NauticalManual] = [&] { return Waiting(Told(deeds, book, today)); };
  server.Show([&](const msg::CSEnterNauticalManual&) { return Told(deeds, book, today); });
  server.Answer(
      [&](const msg::CSGetNauticalManualStageTaskReward& asked) { me.Give(book.Claim(deeds, asked.taskId)); });
  server.Answer(
      [&](const msg::CSGetNauticalManualDailyTaskReward& asked) { me.Give(today.Claim(deeds, asked.taskId)); });
  server.Answer([&](const msg::CSGetNauticalManualStageReward& asked) {
    const auto* row = HandbookBlo::GetStageConf(asked.stage);
    const auto tasks = book.Tasks(deeds, [&](int id) { return id / 10 == asked.stage; });
    const bool isDone = !Find(tasks, &msg::NauticalManualTask::state, Open);
    // The insert stands last, so a stage is marked as claimed only when the other checks have
    // passed; it fails for a stage claimed before. Done tasks need not be paid for this, though
    // the next stage waits for that.
    if (!row || !isDone || !book.claimed.insert(asked.stage).second) throw Refusal{"This stage has nothing for you."};
    me.Give(CommonMethod::ParseItemBase(row->stageReward));
  });
}};
}
