#pragma once
#include <set>

namespace sample {
// The war-chess chapters that the sample player has passed: `server.Shared<WarChessProgress>().passed.insert(3)`.
struct WarChessProgress {
  std::set<int> passed = {1, 2, 11};
};
}
