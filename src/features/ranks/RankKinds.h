#pragma once
#include "protocol/Enumerations.h"

// What the rankings are called. Those of the ladder come in pairs: the running season's, and then the last one's.
struct RankKind {
  int type;
  const char *tab, *valueTitle, *myTitle;  // text keys
  bool isLadder = false;

  static const RankKind* Find(int type);
  static bool IsLastSeason(int type);
  static bool NamesServer(int type) { return IsLastSeason(type) || (Find(type) && Find(type)->isLadder); }
};
