#pragma once
#include "base/Callback.h"

// The chapter that "WarChessMissionPage" and "WarChessMissionHardPage" tell of.
struct WCMissionPageParam {
  bool inBattle = false;  // it is being played: the map shows who still stands
  int chapterId = 0;
  Callback<void()> funOnFightBegin = {};  // none: it can't be begun from here
};
