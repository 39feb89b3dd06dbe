#pragma once
#include "features/pvp/LadderManager.h"

// What differs between the ladders.
struct LadderMode {
  LadderType type;
  int rankType;  // of the running season, a RankType of the protocol
  int shopType;
  const char *shopTitle, *hint;  // text keys; "" for no hint

  static const LadderMode& Of(LadderType type);  // of an unknown one: as the first
};
