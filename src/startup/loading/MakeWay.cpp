#include "startup/loading/MakeWay.h"

#include "base/The.h"

namespace {
struct Covers {
  Holders<std::function<void()>> all{[] {}};
};
}

Hold MakesWayBy(std::function<void()> uncovering) { return The<Covers>().all.Take(std::move(uncovering)); }

void MakeWay() {
  const auto covers = The<Covers>().all.Wishes();
  for (const auto& uncover : covers) Guarded("making way", uncover);
}
