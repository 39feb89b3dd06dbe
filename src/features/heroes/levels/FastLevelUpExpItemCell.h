#pragma once
#include "features/heroes/CostItemCell.h"

// A stack of one book. Held down it moves more and more of them, in the steps of `TableHeroFastLevelUp`.
class FastLevelUpExpItemCell : public CostItemCell {
 public:
  Callback<void(int itemId, int number)> clickAction;

  void RefreshData(int itemId, int count, bool isDoubled);

  void OnDown(PointerEvent&) override { OnHold(); }
  void OnUp(PointerEvent&) override { OnRelease(); }
  void OnExit(PointerEvent&) override { OnRelease(); }

 private:
  void OnHold();
  void OnRelease() { holding.Stop(); }
  Routine Step();

  int id = 0;
  double lastStep = -1000;  // of the game's clock
  Running holding;
};
