#include "local_servers/SampleMorale.h"
#include "local_servers/SampleReplies.h"
#include "protocol/player.h"
#include "protocol/player_shop.h"

double sample::MoraleOf(GameServer& server) { return 1 - server.Shared<msg::MoraleData>().proDecr / 100.; }

namespace sample::morale {
static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& morale = server.Shared<msg::MoraleData>();
  if (morale.maxMorale == 0) morale = {64, 100, 5, Money(msg::ItemBaseType::COIN3, 300)};
  server.AtLogin([&] { server.Push(msg::SCMoraleSyncData{morale}); });
  server.Answer([&](const msg::CSMoraleRecover&) {
    me.Take(*morale.costItem);
    morale.curMorale = morale.maxMorale;
    morale.proDecr = 0;
    server.Push(msg::SCMoraleSyncData{morale});
    for (const auto& hero : me.heroes) server.Push(msg::SCSyncHeroBaseProp{{Properties(*hero)}});
    return msg::SCMoraleRecover{morale};
  });
  server.Answer([&](const msg::CSDealingUnfreezeMoneyConform& asked) {
    me.Take(Money(msg::ItemBaseType::COIN1, 10 * static_cast<int>(asked.infos.size())));
    me.Give(Money(msg::ItemBaseType::COIN2, 5000 * static_cast<int>(asked.infos.size())));
  });
}};
}
