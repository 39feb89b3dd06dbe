#pragma once
#include <algorithm>
#include <map>
#include <numeric>
#include <vector>

#include "local_servers/state/Player.h"
#include "protocol/arena.h"
#include "protocol/integral_arena.h"

namespace sample {
// What the player has fought against others: in the arena, on all ladders, and at sea.
struct FightLog {
  static constexpr int arena = 0, atSea = 5;  // types of records; the ladders have others
  static constexpr Span span = ForNow;        // as long as there are recordings
  std::deque<msg::PVPFightRecord> fights{};
};

inline int FirstPlace(GameServer& server) { return PlayerOf(server).isNewcomer ? 37 : 23; }

// Who stands at which place of the arena, the first being 1: the player, or one of the others.
class ArenaOrder {
 public:
  static constexpr int player = -1, count = 40;

  explicit ArenaOrder(int place) {
    std::iota(order.begin(), order.end(), 0);
    order.at(place - 1) = player;
  }
  explicit ArenaOrder(GameServer& server) : ArenaOrder(FirstPlace(server)) {}
  int At(int place) const { return order.at(place - 1); }
  int PlaceOf(int who) const { return static_cast<int>(std::ranges::find(order, who) - order.begin()) + 1; }
  int OwnPlace() const { return PlaceOf(player); }
  auto Saved() { return std::tie(order); }
  void Climb(int place) { std::swap(order.at(place - 1), order.at(OwnPlace() - 1)); }

 private:
  std::vector<int> order = std::vector<int>(count);
};
}
