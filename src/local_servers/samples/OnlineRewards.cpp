#include "local_servers/SampleReplies.h"
#include "protocol/gift.h"
#include "protocol/welfare.h"
#include "tables/ItemStrings.h"
#include "tables/TableOnlineTimeReward.h"

namespace sample::onlineRewards {
static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& next = server.Keep("next online reward", 1, ForToday);
  auto& offerEnds = server.Keep("end of the gift's offer", InHours(5), ForHours(5));
  server.AtLogin([&] {
    const auto* row = tableOnlineTimeRewardDao.GetById(next);
    const int wait = next == 1 ? 0 : row ? row->time * 60 : -1;  // none is left
    server.Push(msg::SCOnlineTimeInfo{.time = wait, .rewardId = next});
    server.Push(msg::SCTriggerGiftAppear{.endTime = offerEnds});
  });
  server.Answer([&](const msg::CSGetOnlineTimeReward& asked) {
    const auto* row = tableOnlineTimeRewardDao.GetById(asked.rewardId);
    if (!row) throw Refusal{"There is no such reward."};
    me.Give(CommonMethod::ParseItemBase(row->reward));
    next = tableOnlineTimeRewardDao.GetById(asked.rewardId + 1) ? asked.rewardId + 1 : 0;
    return msg::SCGetOnlineTimeReward{next};
  });
}};
}
