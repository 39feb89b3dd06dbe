#pragma once
#include "kit/game/Online.h"

// A player as the server would tell of one, over the real messages. Tables come first: heroes need their rows.
struct GivenPlayer {
  int64_t playerId = 1001;
  std::string name = "Tester";
  int level = 30;
  std::vector<int> heroes{};  // their GUIDs are their ids and 9000
  int64_t gold = 0, diamond = 0;

  void Tell(GameServer& server) const;
  static int64_t GuidOf(int heroId) { return heroId + 9000; }
};
