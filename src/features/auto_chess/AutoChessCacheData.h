#pragma once
#include "protocol/auto_chess.h"

struct ACPlayerData {
  std::string nickName;
  int shipId = 0, hp = 0;
  msg::Ref<msg::AutoChessLoadingProgress> loadingProgress = {};  // none until the player has told of any
};

// What is known of the match that is played.
class AutoChessCacheData {
 public:
  using Players = std::vector<std::shared_ptr<ACPlayerData>>;
  Players players;
  msg::AutoChessMatchState matchState = msg::AutoChessMatchState::FREE;
  int64_t startMatchServerUTCTime = 0;  // of the search for opponents
  int grade = 0;                        // 0 before the first match
  int DefaultShipId = 0;                // that the player brings; 0 before they chose one

  Players GetAllPlayerList() const {  // the healthiest first
    Players sorted = players;
    std::ranges::stable_sort(sorted, std::greater(), &ACPlayerData::hp);
    return sorted;
  }
};
