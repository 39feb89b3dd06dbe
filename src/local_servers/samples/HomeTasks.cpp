#include "local_servers/state/Home.h"
#include "local_servers/state/Rows.h"
#include "local_servers/state/Tasks.h"
#include "protocol/collection.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/ItemStrings.h"

namespace sample::home_tasks {
using enum msg::TaskState;

struct Errand {
  int id;
  const char *name, *words, *goal;
  msg::TargetType goalType;
  int rewards;
};
constexpr Errand today[] = {
    {7101, "Soup for the builders", "The builders have worked since dawn, and the pot is empty.",
     "Bring Healer Wen herbs", msg::TargetType::HAND_OVER_ITEM, 1},
    {7102, "A mended fence", "Last night's wind has taken half of the fence along.", "Bring Healer Wen herbs",
     msg::TargetType::HAND_OVER_ITEM, 3},
    {7103, "Bare shelves", "The storekeeper has lent out everything, the ladder included.",
     "Finish a shift in a workshop", msg::TargetType::HOMELAND_PRODUCE_TIMES, 4}};

// The player's book of tasks knows how far each is.
static int StateOf(const TaskBook& book, int taskId) {
  if (book.tasks.contains(taskId)) return TASK_DOING;
  return book.handedIn.contains(taskId) ? TASK_FINISHED : TASK_ACCEPTABLE;
}

static msg::HomeLandTaskInfo Listed(const TaskBook& book, const Errand& errand) {
  return {.taskId = errand.id,
          .taskState = StateOf(book, errand.id),
          .taskName = errand.name,
          .taskDesc = errand.words,
          .targetDesc = errand.goal,
          .rewards = Rewards(errand.rewards, 3),
          .type = msg::HomeLandTaskType::HOME_ORIDINARY_TASK};
}

static msg::TaskInfo InBook(const Errand& errand, int state) {
  constexpr int herb = 212001, healer = 100103;
  const bool isForHealer = errand.goalType == msg::TargetType::HAND_OVER_ITEM;
  const std::string atHealer = fmt::format("2,{}", healer);
  return {.taskId = errand.id,
          .taskName = errand.name,
          .taskDesc = errand.words,
          .type = msg::TaskType::HOME_TASK,
          .goals = {msg::TaskTarget{.targetId = errand.id * 10,
                                    .targetDesc = errand.goal,
                                    .targetType = errand.goalType,
                                    .param1 = fmt::to_string(isForHealer ? herb : 0),
                                    .param2 = isForHealer ? "2" : "1",
                                    .paramList = {fmt::to_string(healer)},
                                    .current = "0",
                                    .trustClient = 1,
                                    .state = msg::TargetState::TARGET_DOING}},
          .state = state,
          .getType = atHealer,
          .handOverType = atHealer,
          .rewards = Rewards(errand.rewards, 3),
          .giveUpType = 2};
}

static void ServeErrands(GameServer& server, Player& me, TaskBook& book) {
  server.EachDay([&] {
    for (const Errand& errand : today) book.handedIn.erase(errand.id);
  });
  server.Show([&](const msg::CSGetHomeLandTaskList&) {
    msg::SCGetHomeLandTaskList list;
    for (const Errand& errand : today) list.infos.push_back(Listed(book, errand));
    return list;
  });
  server.Answer([&](const msg::CSAcceptHomeLandTask& asked) {
    const auto* errand = std::ranges::find(today, int{asked.taskId}, &Errand::id);
    if (errand == std::end(today) || StateOf(book, errand->id) != TASK_ACCEPTABLE)
      throw Refusal{"Nobody needs that any more."};
    const msg::TaskInfo taken = book.tasks[errand->id] = InBook(*errand, TASK_DOING);
    server.Push(msg::SCTaskInfoUpdate{.taskInfo = {taken}});
    return msg::SCAcceptHomeLandTask{Listed(book, *errand)};
  });
  server.Answer([&](const msg::CSFinishAllTask& asked) {
    msg::SCFinishAllTask done;
    if (asked.taskType != msg::TaskType::HOME_TASK) return done;
    for (const Errand& errand : today) {
      if (StateOf(book, errand.id) == TASK_FINISHED) continue;
      book.tasks.erase(errand.id);
      book.handedIn.insert(errand.id);
      done.taskInfos.push_back(InBook(errand, TASK_FINISHED));
      std::ranges::copy(me.Give(Rewards(errand.rewards, 3)), std::back_inserter(done.rewards));
    }
    return done;
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& home = server.Shared<Home>();
  ServeErrands(server, me, TasksOf(server));
  server.Answer([&](const msg::CSGetHomeLandNewUserTaskReward& asked) {
    auto& task = home.own.taskInfo;
    if (!task || task->taskId != asked.taskId) throw Refusal{"That is not due."};
    const auto& row = Needed(TableHomeLandBlo::GetHomeNewUserTask(asked.taskId));
    task = NewcomersTask(asked.taskId + 1);
    return msg::SCGetHomeLandNewUserTaskReward{me.Give(CommonMethod::ParseItemBase(row.reward)), task};
  });
}};
}
