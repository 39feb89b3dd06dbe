#pragma once
#include <cstdint>

// Whose description the board shows.
struct WCHeroParam {
  int heroId = 0;
  int64_t heroGuid = 0;  // of the unit on the board; 0 for one that is not on it
  int level = 0;
  float hpPercent = 1;
  bool isPlayerCamp = true;
};
