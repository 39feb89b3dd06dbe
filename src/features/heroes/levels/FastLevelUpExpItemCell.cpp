#include "features/heroes/levels/FastLevelUpExpItemCell.h"

#include "base/Clock.h"
#include "features/heroes/levels/TableHeroFastLevelUpBlo.h"

static Class<FastLevelUpExpItemCell> fastLevelUpExpItemCellEntry{"FastLevelUpExpItemCell"};

void FastLevelUpExpItemCell::RefreshData(int itemId, int count, bool isDoubled) {
  if (std::exchange(id, itemId) != itemId) OnRelease();  // the press was meant for another book
  LoadCell(itemId, count, isDoubled);
}

void FastLevelUpExpItemCell::OnHold() {
  OnRelease();
  holding = Run(Step());
}

// The fastest step that the press has lasted for, once its pause is over.
Routine FastLevelUpExpItemCell::Step() {
  for (const double start = TheClock().time;; co_await NextFrame()) {
    const double now = TheClock().time;
    const auto steps = TableHeroFastLevelUpBlo::GetTimeData();
    for (const auto* step : std::views::reverse(steps)) {
      if (now - start < step->duration || now - lastStep < step->interval) continue;
      lastStep = now;
      clickAction(id, step->number);
      break;
    }
  }
}
