/*
 * Keeps the covers now held, each with the owner of the routine that asked for it, and runs their
 * uncovering either for all or only for sleeping owners.
 */
#include "startup/loading/MakeWay.h"

#include "base/The.h"
#include "engine/nodes/Sleep.h"
#include "engine/routines/Routines.h"

namespace {
struct Cover {
  std::function<void()> uncover;
  Handle<Component> owner;  // whose routine has it
};
struct Covers {
  Holders<Cover> all{[] {}};
};
}

Hold MakesWayBy(std::function<void()> uncovering) {
  return The<Covers>().all.Take({std::move(uncovering), RoutineRun::Asker()});
}

void MakeWay() {
  const auto covers = The<Covers>().all.Wishes();
  for (const auto& cover : covers) Guarded("making way", cover.uncover);
}

void MakeWayOfSleepers() {
  const auto covers = The<Covers>().all.Wishes();
  for (const auto& cover : covers) {
    // A cover without an owner is left alone here, whereas `MakeWay` uncovers it too.
    if (cover.owner && The<Sleep>().Holds(*cover.owner)) Guarded("making way", cover.uncover);
  }
}
