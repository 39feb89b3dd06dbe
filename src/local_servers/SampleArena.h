#pragma once
#include <algorithm>
#include <map>
#include <numeric>
#include <vector>

#include "local_servers/PlayerFile.h"
#include "protocol/integral_arena.h"

namespace sample {
// What the player has fought against others, of the arena and of all ladders.
struct FightLog {
  static constexpr Span span = ForNow;  // as long as there are recordings
  std::deque<msg::PVPFightRecord> fights{};
};

// How the player stands on each ladder. Two places are won with every fight, and so are thirty points.
struct LadderStandings {
  static constexpr Span span = ForNow;  // kept with the ladder
  static constexpr int points = 30;

  msg::IntegralAreaPlayerInfo& In(int type) {
    constexpr int place = 23;
    const msg::IntegralAreaPlayerInfo first{.integral = PointsAt(place), .rank = place, .weekFightCount = 4};
    return ladders.try_emplace(type, first).first->second;
  }
  static int PointsAt(int place) { return 1525 - place * points / 2; }

  std::map<int, msg::IntegralAreaPlayerInfo> ladders{};
};

// Who stands at which place of the arena, the first being 1: the player, or one of the others.
class ArenaOrder {
 public:
  static constexpr int player = -1, count = 40;

  ArenaOrder() {
    std::iota(order.begin(), order.end(), 0);
    order[22] = player;
  }
  int At(int place) const { return order.at(place - 1); }
  int OwnPlace() const { return static_cast<int>(std::ranges::find(order, player) - order.begin()) + 1; }
  auto Saved() { return std::tie(order); }
  void Climb(int place) { std::swap(order.at(place - 1), order.at(OwnPlace() - 1)); }

 private:
  std::vector<int> order = std::vector<int>(count);
};
}
