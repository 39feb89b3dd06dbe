#pragma once
#include <set>

#include "protocol/auto_chess.h"

namespace sample {
// How the sample player stands in auto-chess, and whether opponents are being sought. The match writes it, the pages
// around it are told.
struct AutoChessSearch {
  msg::AutoChessMatchState state = msg::AutoChessMatchState::FREE;
  int64_t since = 0;  // of the search
  int score = 1240, grade = 8;
  int mapId = 1, shipId = 0;
  std::set<int> boards{};  // opened by their items

  auto Saved() { return std::tie(score, grade, mapId, shipId, boards); }
};
}
