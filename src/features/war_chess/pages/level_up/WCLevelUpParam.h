/*
 * Carries the upgrade message, and what to call on closing.
 */
#pragma once
#include "base/Callback.h"
#include "protocol/war_chess.h"

// What "WarChessLevelUp" shows.
struct WCLevelUpParam {
  msg::SCWarChessHeroUpgrade msg = {};
  Callback<void()> onClose = {};
};
