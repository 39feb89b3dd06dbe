#include <set>

#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "protocol/activity.h"
#include "queries/TableTimeTreasureBlo.h"
#include "tables/ItemStrings.h"

// Chests that give something for each day that they are open.
namespace sample::time_treasure {
struct Chest {
  int64_t end = 0, begun = Now();
  std::set<int> taken{};

  int Today() const { return Deeds::Today() - Deeds::DayAt(begun) + 1; }
  int State(const TableTimeLimitTreasureReward& row) const {
    return taken.contains(row.id) ? 2 : row.day <= Today() ? 1 : 0;
  }
};

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  const Chest first{.end = InHours(100), .begun = InHours(-24 * Past(server, 2)), .taken = Past(server, std::set{201})};
  auto& chests = server.Keep("chests of time", std::map<int, Chest>{{2, first}});
  std::erase_if(chests, [](const auto& chest) { return chest.second.end < Now(); });
  for (auto& [kind, chest] : chests) chest.begun = server.PutRight(chest.begun);
  server.AtLogin([&] { server.Push(msg::SCKVInfo{{msg::KeyValueEntry{msg::KeyValueEnum::TimeLimitTreasure, "1"}}}); });
  server.Show([&](const msg::CSGetTimeLimitTreasureInfo&) {
    msg::SCGetTimeLimitTreasureInfo reply;
    for (const auto& [kind, chest] : chests) {
      msg::TimeLimitTreasureInfo info{.endTime = chest.end, .state = 1, .keyState = kind};
      for (const auto* row : TableTimeTreasureBlo::GetRewardConfsByTreasureType(kind))
        info.resources.push_back(msg::TimeLimitTreasureRewardState{.id = row->id, .state = chest.State(*row)});
      reply.infos.push_back(info);
    }
    return reply;
  });
  server.Answer([&](const msg::CSGetTimeLimitTreasureType& asked) {
    const auto* kind = TableTimeTreasureBlo::GetTreasureTypeConf(asked.type);
    if (!kind || chests.contains(kind->id)) throw Refusal{"That chest needs no key."};
    me.Take(Item(kind->CostItem));
    chests[kind->id] = {.end = InHours(24 * kind->OpenTime)};
    return msg::SCGetTimeLimitTreasureType{.state = 1};
  });
  server.Answer([&](const msg::CSGetTimeLimitTreasureReward& asked) {
    const auto chest = chests.find(asked.treasureType);
    const auto* row = tableTimeLimitTreasureRewardDao.GetById(asked.id);
    if (chest == chests.end() || !row || row->type != chest->first || chest->second.State(*row) != 1)
      throw Refusal{"There is nothing for you today."};
    chest->second.taken.insert(row->id);
    return msg::SCGetTimeLimitTreasureReward{msg::TimeLimitTreasureRewardState{
        .id = row->id, .rewards = me.Give(CommonMethod::ParseItemBase(row->reward)), .state = 2}};
  });
}};
}
