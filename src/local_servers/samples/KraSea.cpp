/*
 * Offers six small jobs on a board and answers for the sea's log and the tasks of its islands. The
 * board itself stores little more than where its list begins; whether a job is taken is read from
 * the player's tasks, so accepting one there changes the next offer. Job texts and task ids run
 * side by side, from 6101 for the first.
 */
#include "local_servers/SampleReplies.h"
#include "local_servers/SampleTasks.h"
#include "protocol/kra.h"
#include "queries/TableSeaAreaBlo.h"

// The open sea, as its log and its islands tell of it.
namespace sample::kra_sea {
struct Board {
  int first = 0, done = 1;
};
constexpr std::pair<const char*, const char*> jobs[] = {
    {"A net full of holes", "Mend it, or the whole island eats turnips."},
    {"The drifting buoy", "Somebody has to row out and scold it."},
    {"A flag with a grin", "Take it down. The owner may object."},
    {"Lost cargo", "Three crates, one of them hums."},
    {"The old whale", "He only wants to be left alone. Tell the whalers."},
    {"A letter in a bottle", "It is addressed to the next island."}};

// What the board shows follows from the tasks that the player has.
template <class Reply>
static Reply Offer(GameServer& server, const Board& board) {
  // The cost shown here has to match what the refresh handler takes.
  Reply reply{.allNum = 5, .doneNum = board.done, .refreshCost = {Money(msg::ItemBaseType::COIN1, 20)}};
  auto& mine = TasksOf(server).tasks;
  for (int i = 0; i < 6; ++i) {
    // The list is turned, not drawn anew. With first at 2 it runs from 6103 to 6106 and then 6101
    // and 6102; each refresh adds 2, so the third brings back the old order.
    const auto& [name, words] = jobs[(i + board.first) % 6];
    const int id = 6101 + (i + board.first) % 6;
    const int state = mine.contains(id) ? int{msg::TaskState::TASK_DOING} : int{msg::TaskState::TASK_ACCEPTABLE};
    reply.infos.push_back(msg::KraTaskInfo{id, state, name, words, Rewards(i, 2)});
  }
  return reply;
}

static SampleReplies entry{[](GameServer& server) {
  auto& board = server.Keep(Board());
  server.Answer([&](const msg::CSGetKraTaskInfo&) { return Offer<msg::SCGetKraTaskInfo>(server, board); });
  server.Answer([&](const msg::CSRefreshKraTaskList&) {
    PlayerOf(server).Take(Money(msg::ItemBaseType::COIN1, 20));
    board.first += 2;
    return Offer<msg::SCRefreshKraTaskList>(server, board);
  });
  server.Answer([&](const msg::CSAcceptKraTask& asked) {
    // The id serves as an index into jobs on the next line, so anything outside the six has to be
    // refused first.
    if (asked.taskId < 6101 || asked.taskId > 6106) throw Refusal{"Nobody offers that."};
    const auto& [name, words] = jobs[asked.taskId - 6101];
    auto& task = TasksOf(server).tasks[asked.taskId];
    task = {.taskId = asked.taskId,
            .taskName = name,
            .taskDesc = words,
            .type = msg::TaskType::KRA_TASK,
            .state = msg::TaskState::TASK_DOING,
            .rewards = Rewards(asked.taskId % 6, 2),
            .giveUpType = 2};
    TasksOf(server).Publish();
    server.PushAfterReply(msg::SCTaskInfoUpdate{.taskInfo = {task}});
  });
  server.Answer([](const msg::CSKraGetLog&) {
    msg::SCKraGetLog log;
    for (int type = 1; type <= 6; ++type) {
      log.todayLogInfos.push_back(msg::KraLogInfo{type, static_cast<float>(type) * 3.7f});
      log.yesterdayLogInfos.push_back(msg::KraLogInfo{type, static_cast<float>(type) * 8.2f});
    }
    return log;
  });
  server.Answer([](const msg::CSGetAllSceneTaskInfo&) {
    msg::SCGetAllSceneTaskInfo tasks{.doneNum = 2, .allCanDoneNum = 12};
    // The remainder keeps the finished tasks below the four of each island: id 7 shows 3 of 4, id
    // 8 shows 0.
    for (const auto* island : TableSeaAreaBlo::GetAllIslandInfos())
      tasks.infos.push_back(msg::SceneTaskInfo{island->sceneId, island->id % 4, 4});
    return tasks;
  });
}};
}
