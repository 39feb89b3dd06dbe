#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "protocol/challenges.h"
#include "tables/TableEastCollapseTask.h"

namespace sample::littleAssistant {
constexpr int donation = 2, bloodyFight = 3, watch = 4, errands = 5, arena = 6;

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  std::map<int, msg::EastCollapseTaskState> atFirst;
  for (const auto* row : tableEastCollapseTaskDao) {
    atFirst[row->id] = {.id = row->id, .state = row->id != bloodyFight, .errorcode = "The arena is closed today"};
  }
  for (const auto& [id, choice] : {std::pair{donation, "1"}, {watch, "2001"}, {errands, "1001"}}) {
    atFirst[id].isCheck = 1;
    atFirst[id].customMsg = choice;
  }
  auto& tasks = server.Keep("little assistant", std::move(atFirst));
  server.Answer([&](const msg::CSEnterEastCollapse&) {
    msg::SCEnterEastCollapse all;
    for (const auto& [id, task] : tasks) all.tasks.push_back(task);
    return all;
  });
  server.Answer([&](const msg::CSEastCollapseOneKey& asked) {
    msg::SCEastCollapseOneKey done;
    for (auto& [id, task] : tasks) task.isCheck = 0;
    for (const auto& start : asked.msgs) {
      auto& task = tasks[start->id];
      task.isCheck = 1;
      if (!start->customMsg->empty()) task.customMsg = start->customMsg;
      done.eastcollapserewards.push_back(msg::EastCollapseRewards{.itemid = start->id,
                                                                  .rewards = me.Give(Rewards(start->id, 4)),
                                                                  .customMsg = start->id == errands ? "3"
                                                                               : start->id == arena ? "5,4"
                                                                                                    : ""});
    }
    return done;
  });
}};
}
