#pragma once
#include "kit/game/Online.h"

struct SamplePlayer {
  int64_t playerId = 1001;
  std::string name = "Tester";
  int level = 30;
  std::vector<int> heroes{};  // at the player's level; the first five stand in the current formation
  int64_t gold = 0, money = 0, diamond = 0;
  int vip = 1;
};

// Logs a player in, with the replies that a server sends at a login, and from then on every holder hears its pushes:
//   GivenPlayer({.level = 30, .heroes = {101, 102}, .gold = 500});
// Tables come first. Without rows of their own, the heroes get bare ones, and layout 1 the positions 1 to 5.
void GivenPlayer(const SamplePlayer& player = {});

inline int64_t GuidOfHero(int heroId) { return heroId + 9000; }
inline double PowerOfHero(int heroId) { return heroId * 10; }
