#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "protocol/welfare.h"

// What the player has missed since yesterday.
namespace sample::find_back {
static msg::SinglePlayDetail Missed(int playId, const char* name, int times, Things all, Things part) {
  return {.playId = playId,
          .canGetBackTimes = times,
          .rewards = Rewards(playId, 4),
          .allBackCost = std::move(all),
          .partBackCost = std::move(part),
          .partPercent = 50,
          .moduleName = name};
}

static SampleReplies entry{[](GameServer& server) {
  using enum msg::ItemBaseType;
  auto& me = PlayerOf(server);
  auto taken = Missed(1, "Arena", 4, {Money(COIN3, 20)}, {});
  taken.isBacked = taken.isAllBack = Past(server, true);
  auto& plays = server.Keep(
      msg::SCGetResourceBackList{{taken, Missed(2, "Errands of your own", 10, {Money(COIN3, 30)}, {}),
                                  Missed(3, "Bosses of the world", 2, {Money(DIAMOND, 60)}, {Money(COIN1, 20)}),
                                  Missed(4, "Coin cove", 3, {Money(DIAMOND, 40)}, {}),
                                  Missed(5, "Expedition", 1, {Money(COIN3, 50)}, {Money(COIN3, 10)})}},
      ForToday);
  server.Answer([&](const msg::CSGetResourceBackList&) { return plays; });
  server.Answer([&](const msg::CSGetResourceBack& asked) {
    const auto play = Find(plays.details, &msg::SinglePlayDetail::playId, asked.playId);
    if (!play || play->isBacked) throw Refusal{"That is yours already."};
    me.Take(asked.isAllBack ? play->allBackCost : play->partBackCost);
    play->isBacked = true;
    play->isAllBack = asked.isAllBack;
    Things back;
    for (const auto& reward : Rewards(asked.playId, 4)) {
      back.push_back(msg::ItemBase(*reward));
      if (!asked.isAllBack) back.back()->num = (reward->num + 1) / 2;
    }
    return msg::SCGetResourceBack{.rewards = me.Give(back), .playId = asked.playId};
  });
}};
}
