#include "data/common/ItemStrings.h"
#include "local_servers/SampleReplies.h"
#include "protocol/gift.h"
#include "protocol/welfare.h"
#include "tables/TableOnlineTimeReward.h"

namespace sample::onlineRewards {
static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  server.AtLogin([&] {
    server.Push(msg::SCOnlineTimeInfo{.time = 0, .rewardId = 1});
    server.Push(msg::SCTriggerGiftAppear{.endTime = InHours(5)});
  });
  server.Answer([&](const msg::CSGetOnlineTimeReward& asked) {
    const auto* row = tableOnlineTimeRewardDao.GetById(asked.rewardId);
    if (!row) throw Refusal{"There is no such reward."};
    me.Give(CommonMethod::ParseItemBase(row->reward));
    return msg::SCGetOnlineTimeReward{tableOnlineTimeRewardDao.GetById(asked.rewardId + 1) ? asked.rewardId + 1 : 0};
  });
}};
}
