#pragma once
#include <cstdint>
#include <string>

// A red packet that a player has sent, and how much of it is taken.
struct PlayerRedEnvelopesData {
  int64_t playerId = 0;
  std::string playerName;
  int redPkgType = 0, gettedRedPkgCoin = 0, redPkgCount = 0, allRedPkgCount = 0;
};

// What one player has got out of a red packet.
struct PlayerRedPkgHistory {
  int64_t playerId = 0;
  std::string playerName;
  int redPkgCoinNum = 0;
};
