#include <set>

#include "local_servers/SampleReplies.h"
#include "protocol/daily.h"
#include "protocol/player_return.h"

namespace sample::player_return {
static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& taken = server.Keep("rewards for coming back", Past(server, std::set{1}));
  msg::SCGetPlayerReturnExpBuffInfo bonus{.isOpen = true, .rate = 50, .endTime = InHours(52)};
  for (const int module : {1, 2, 3, 7, 17})
    bonus.infos.push_back(
        msg::DailyActiveBriefInfo{.moduleIndex = module, .totalTimes = 10, .leftTimes = 10 - module % 7});
  server.Reply(bonus);
  server.Answer([&](const msg::CSEnterPlayerReturnLogin&) {
    msg::SCEnterPlayerReturnLogin reply{.curDay = 3};
    for (int day = 1; day <= 7; ++day)
      reply.infos.push_back(
          msg::PlayerReturnLoginData{.day = day, .isGet = taken.contains(day), .rewards = Rewards(day, 1)});
    return reply;
  });
  server.Answer([&](const msg::CSPlayerReturnLoginReward& asked) {
    Things all;
    for (const int day : asked.day) {
      if (taken.insert(day).second) std::ranges::copy(Rewards(day, 1), std::back_inserter(all));
    }
    return msg::SCPlayerReturnLoginReward{.day = asked.day, .rewards = me.Give(all)};
  });
}};
}
