#pragma once
#include <functional>
#include <set>

#include "local_servers/state/Player.h"
#include "protocol/auto_chess.h"

namespace sample {
// How the sample player stands in auto-chess, and whether opponents are being sought. The match writes it, the pages
// around it are told.
struct AutoChessSearch {
  explicit AutoChessSearch(GameServer& server) : score(Past(server, 1240)), grade(1 + Past(server, 7)) {}

  msg::AutoChessMatchState state = msg::AutoChessMatchState::FREE;
  int64_t since = 0;  // of the search
  int score, grade;
  int mapId = 1, shipId = 0;
  std::set<int> boards{};                                                   // opened by their items
  int lastScore = 0;                                                        // of the season before
  bool isPlaying = false;                                                   // a match that will count
  int place = 0;                                                            // in the last one, until it is left
  std::function<bool(int heroId)> isAtTheTable = [](int) { return true; };  // may turn up in the player's shop

  auto Saved() { return std::tie(score, grade, mapId, shipId, boards, lastScore, isPlaying, place); }
  static int GradeOf(int score);
  void Count(int rank);  // a match that has ended so; whoever leaves one comes last
};
}
