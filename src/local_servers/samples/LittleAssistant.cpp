#include "base/Find.h"
#include "base/Parse.h"
#include "local_servers/SampleReplies.h"
#include "protocol/challenges.h"
#include "tables/ItemStrings.h"
#include "tables/TableEastCollapseTask.h"
#include "tables/TableUnionStoreroomDonate.h"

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
  server.EachDay([&] {
    for (auto& [id, task] : tasks) task.state = id != bloodyFight;
  });
  const auto all = [&] {
    msg::SCEnterEastCollapse told;
    for (const auto& [id, task] : tasks) told.tasks.push_back(task);
    return told;
  };
  server.Answer([=](const msg::CSEnterEastCollapse&) { return all(); });
  server.Answer([&, all](const msg::CSEastCollapseOneKey& asked) {
    if (asked.msgs.empty()) throw Refusal{"Tick something first."};
    msg::SCEastCollapseOneKey done;
    for (auto& [id, task] : tasks) task.isCheck = 0;
    for (const auto& start : asked.msgs) {
      auto& task = tasks[start->id];
      if (!task.state) continue;
      task.state = 0;
      task.isCheck = 1;
      task.errorcode = "That is done for today";
      if (!start->customMsg->empty()) task.customMsg = start->customMsg;
      if (start->id == donation) {
        const auto* gift = tableUnionStoreroomDonateDao.GetById(text::ParseOr(*task.customMsg, 1));
        me.Take(CommonMethod::ParseItemBase(FieldOr(gift, &TableUnionStoreroomDonate::donateCost, "")));
      }
      done.eastcollapserewards.push_back(msg::EastCollapseRewards{.itemid = start->id,
                                                                  .rewards = me.Give(Rewards(start->id, 4)),
                                                                  .customMsg = start->id == errands ? "3"
                                                                               : start->id == arena ? "5,4"
                                                                                                    : ""});
    }
    server.PushAfterReply(all());
    return done;
  });
}};
}
