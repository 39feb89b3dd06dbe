/*
 * Tracks the crew's morale, which falls with fights and is bought back for coins. The shared
 * MoraleData holds the value and the percentage it costs in strength, and MoraleOf turns that into
 * a factor for other code. Changes go through SetMorale, which keeps the two in step, and then
 * TellMorale, which informs the client.
 */
#include "local_servers/state/Morale.h"
#include "local_servers/SampleReplies.h"
#include "protocol/player.h"
#include "protocol/player_shop.h"
#include "tables/TableMoraleProDecr.h"

namespace sample {
// A proDecr of 25 gives 0.75.
double MoraleOf(GameServer& server) { return 1 - server.Shared<msg::MoraleData>().proDecr / 100.; }

static void SetMorale(GameServer& server, int now) {
  auto& morale = server.Shared<msg::MoraleData>();
  morale.curMorale = std::max(now, 0);
  morale.proDecr = 0;
  // Both ends of a step belong to it. Outside all steps nothing is deducted.
  for (const auto* step : tableMoraleProDecrDao)
    if (now >= step->moraleFloor && now <= step->moraleUpper) morale.proDecr = step->proDecr;
}

static void TellMorale(GameServer& server) {
  server.Push(msg::SCMoraleSyncData{server.Shared<msg::MoraleData>()});
  PlayerOf(server).SyncStrength();
}

void LoseMorale(GameServer& server) {
  constexpr int byOneFight = 4;
  SetMorale(server, server.Shared<msg::MoraleData>().curMorale - byOneFight);
  TellMorale(server);
}

namespace morale {
static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& morale = server.Shared<msg::MoraleData>();
  // A maximum of 0 marks data that was never filled in. Otherwise the stored morale is left alone.
  if (morale.maxMorale == 0) {
    morale = {.maxMorale = 100, .costItem = Money(msg::ItemBaseType::COIN3, 300)};
    SetMorale(server, me.isNewcomer ? 100 : 64);
  }
  server.AtLogin([&] { server.Push(msg::SCMoraleSyncData{morale}); });
  server.Answer([&](const msg::CSMoraleRecover&) {
    me.Take(*morale.costItem);
    // Fills up to the maximum for one fixed price, however much was missing.
    SetMorale(server, morale.maxMorale);
    TellMorale(server);
    return msg::SCMoraleRecover{morale};
  });
  server.Answer([&](const msg::CSDealingUnfreezeMoneyConform& asked) {
    // Paid per entry: three of them cost 30 COIN1 and bring 15000 COIN2.
    me.Take(Money(msg::ItemBaseType::COIN1, 10 * static_cast<int>(asked.infos.size())));
    me.Give(Money(msg::ItemBaseType::COIN2, 5000 * static_cast<int>(asked.infos.size())));
  });
}};
}
}
