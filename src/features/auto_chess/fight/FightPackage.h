#pragma once
#include "protocol/auto_chess.h"

// What the server has said of one player's fight in this round.
struct FightPackage {
  int64_t playerGuid = 0;
  float fightShowTime = 0;
  msg::Ref<msg::SCAutoChessMatchRes> oneMatchRes{};     // as paired
  msg::Ref<msg::SCAutoChessFightRes> oneFightResult{};  // and as it ended
};
