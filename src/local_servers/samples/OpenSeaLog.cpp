#include "local_servers/SampleReplies.h"
#include "local_servers/state/Tasks.h"
#include "protocol/kra.h"

// The open sea, as its log and its islands tell of it.
namespace sample::open_sea_log {
constexpr int firstJob = 6101;
constexpr struct {
  const char *name, *words, *goal;
  SeaDeed deed;
  int times = 1;
} jobs[] = {
    {"A net full of holes", "Mend it, or the whole island eats turnips.", "Try the net on a shoal", SeaDeed::Fish},
    {"The drifting buoy", "Somebody has to row out and scold it.", "See what glitters in the sea", SeaDeed::Dive},
    {"A flag with a grin", "Take it down. The owner may object.", "Sink a pirate ship", SeaDeed::Sink},
    {"Lost cargo", "Three crates, one of them hums.", "Search a wreck", SeaDeed::Salvage},
    {"The old whale", "He only wants to be left alone. Tell the whalers.", "Sink two ships", SeaDeed::Sink, 2},
    {"A letter in a bottle", "It is addressed to a castaway.", "Pull a castaway out", SeaDeed::Rescue}};
constexpr int jobCount = std::size(jobs);
static bool IsJob(int taskId) { return taskId >= firstJob && taskId < firstJob + jobCount; }

static msg::TaskState StateOf(const TaskBook& book, int id) {
  using enum msg::TaskState;
  return book.handedIn.contains(id) ? TASK_FINISHED : book.tasks.contains(id) ? TASK_DOING : TASK_ACCEPTABLE;
}
static int HowMany(const TaskBook& book, msg::TaskState state) {
  const auto ids = std::views::iota(firstJob, firstJob + jobCount);
  return static_cast<int>(std::ranges::count(ids, state, [&](int id) { return StateOf(book, id); }));
}

// The board has room for some of them, and for whatever the player has taken on.
template <class Reply>
static Reply Offer(GameServer& server, int first) {
  constexpr size_t room = 4;
  using enum msg::TaskState;
  const TaskBook& book = TasksOf(server);
  Reply reply{.allNum = jobCount,
              .doneNum = HowMany(book, TASK_FINISHED),
              .refreshCost = {Money(msg::ItemBaseType::COIN1, 20)}};
  for (int i = 0; i < jobCount; ++i) {
    const int which = (i + first) % jobCount, id = firstJob + which;
    const auto state = StateOf(book, id);
    if (state == TASK_DOING || reply.infos.size() < room)
      reply.infos.push_back(msg::KraTaskInfo{id, state, jobs[which].name, jobs[which].words, Rewards(id % 6, 2)});
  }
  return reply;
}

static msg::TaskInfo Job(int id) {
  const auto& job = jobs[id - firstJob];
  return {.taskId = id,
          .taskName = job.name,
          .taskDesc = job.words,
          .type = msg::TaskType::KRA_TASK,
          .goals = {msg::TaskTarget{.targetId = id * 10,
                                    .targetDesc = job.goal,
                                    .targetType = msg::TargetType::COMPLETE_ONE_OPERATION,
                                    .param1 = fmt::to_string(std::to_underlying(job.deed)),
                                    .param2 = fmt::to_string(job.times),
                                    .current = "0",
                                    .state = msg::TargetState::TARGET_DOING}},
          .state = msg::TaskState::TASK_DOING,
          .rewards = Rewards(id % 6, 2),
          .giveUpType = 2};
}

static SampleReplies entry{[](GameServer& server) {
  int& first = server.KeepForNow(0);
  server.EachDay([&] { std::erase_if(TasksOf(server).handedIn, IsJob); });
  server.Show([&](const msg::CSGetKraTaskInfo&) { return Offer<msg::SCGetKraTaskInfo>(server, first); });
  server.Answer([&](const msg::CSRefreshKraTaskList&) {
    PlayerOf(server).Take(Money(msg::ItemBaseType::COIN1, 20));
    first += 2;
    return Offer<msg::SCRefreshKraTaskList>(server, first);
  });
  server.Answer([&](const msg::CSAcceptKraTask& asked) {
    TaskBook& book = TasksOf(server);
    if (!IsJob(asked.taskId) || book.handedIn.contains(asked.taskId)) throw Refusal{"Nobody offers that."};
    book.Take(Job(asked.taskId));
  });
  server.Show([&](const msg::CSGetAllSceneTaskInfo&) {
    using enum msg::TaskState;
    constexpr int turtleRock = 14101;
    const TaskBook& book = TasksOf(server);
    return msg::SCGetAllSceneTaskInfo{
        .infos = {msg::SceneTaskInfo{turtleRock, HowMany(book, TASK_ACCEPTABLE), jobCount}},
        .doneNum = HowMany(book, TASK_FINISHED),
        .allCanDoneNum = jobCount};
  });
}};
}
