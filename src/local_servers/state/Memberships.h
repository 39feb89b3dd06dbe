#pragma once
#include <algorithm>

#include "local_servers/memory/PlayerFile.h"
#include "local_servers/state/Things.h"

class GameServer;

namespace sample {
// Whatever was paid for with real money counts for the VIP level, the first payment's gifts and the welfare hub. What
// brings no diamonds counts for as many as its price buys.
void NotePayment(GameServer& server, double money, int diamonds = 0);

// Until when the player's cards hold, by msg::MonthCardType (protocol/recharge.h):
//   if (server.Shared<Memberships>().Has(msg::MonthCardType::AUTOCHESS)) ...
struct Memberships {
  static constexpr Span span = ForNow;  // kept with whatever else was paid for
  static constexpr int64_t aDay = 86'400'000;

  int64_t EndOf(int card) const {  // 0: they never had it
    const auto found = ends.find(card);
    return found == ends.end() ? 0 : found->second;
  }
  bool Has(int card) const { return EndOf(card) > Now(); }
  int DaysOf(int card) const { return static_cast<int>(std::max<int64_t>(EndOf(card) - Now() + aDay - 1, 0) / aDay); }
  void Extend(int card, int days) { ends[card] = std::max(EndOf(card), Now()) + days * aDay; }

  std::map<int, int64_t> ends;
};
}
