#pragma once
#include <vector>

// What the filters ask of a piece.
struct AutoChessHeroQueryData {
  int heroId = 0, chessId = 0, rare = 0;
  std::vector<int> groupId{};        // all its groups
  std::vector<int> camps{}, jobs{};  // their numbers among the camps, and among the jobs
};
