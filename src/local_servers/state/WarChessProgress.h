#pragma once
#include <algorithm>
#include <set>

#include "local_servers/state/Player.h"
#include "queries/TableWarChessBlo.h"

namespace sample {
// The war-chess chapters that the sample player has passed: `server.Shared<WarChessProgress>().passed.insert(3)`.
// Of the sparring grounds, those of today; on other days each has been won before.
struct WarChessProgress {
  explicit WarChessProgress(GameServer& server) : passed(Past(server, std::set{1, 2})) {}
  auto Saved() { return std::tie(passed); }

  std::set<int> passed;

  static bool IsSparring(int chapter) {
    return FieldOr(TableWarChessBlo::GetWarChessChapter(chapter), &TableWarChessChapter::isTrainChapter, 0) != 0;
  }
  int SparringsToday() const { return static_cast<int>(std::ranges::count_if(passed, IsSparring)); }
  bool HasWon(int chapter) const { return IsSparring(chapter) || passed.contains(chapter); }
};
}
