#include "local_servers/SampleReplies.h"
#include "protocol/gift.h"
#include "protocol/welfare.h"
#include "tables/ItemStrings.h"
#include "tables/TableOnlineTimeReward.h"

namespace sample::onlineRewards {
static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& next = server.Keep("next online reward", 1, ForToday);  // 0: none is left
  auto& due = server.Keep("next online reward is due", int64_t{0}, ForToday);
  auto& offerEnds = server.Keep("end of the gift's offer", InHours(5), ForHours(5));
  server.TellToday([&] {
    const int64_t wait = next == 0 ? -1 : std::max<int64_t>(due - Now(), 0) / 1000;
    server.Push(msg::SCOnlineTimeInfo{.time = static_cast<int>(wait), .rewardId = next});
  });
  server.AtLogin([&] { server.Push(msg::SCTriggerGiftAppear{.endTime = offerEnds}); });
  server.Answer([&](const msg::CSGetOnlineTimeReward& asked) {
    constexpr int64_t aMinute = 60'000, haste = 2000;  // the client's clock may be a little ahead
    const auto* row = tableOnlineTimeRewardDao.GetById(next);
    if (!row || asked.rewardId != next || due > Now() + haste) throw Refusal{"There is no such reward yet."};
    me.Give(CommonMethod::ParseItemBase(row->reward));
    const auto* following = tableOnlineTimeRewardDao.GetById(next + 1);
    next = following ? next + 1 : 0;
    if (following) due = Now() + following->time * aMinute;
    return msg::SCGetOnlineTimeReward{next};
  });
}};
}
