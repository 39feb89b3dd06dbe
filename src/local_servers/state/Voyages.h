#pragma once
#include "local_servers/state/Player.h"

namespace sample {
// The voyages of trade that the sample server offers, and how those stand that were begun.
struct Voyages {
  std::vector<msg::Ref<msg::TradeInfo>> trades;  // by their guid
  int64_t nextOffers = InHours(5);
  int doneToday = 0, knowledge = 0, mystical = 201;
  int tipsToday = 0;  // of other players, that were followed

  // After any change, and whenever somebody looks: ships come home by the clock.
  void Sync(GameServer& server);
  void Shorten(GameServer& server, int64_t tradeGuid, int64_t milliseconds);
};
}
