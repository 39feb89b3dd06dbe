/*
 * Adds to QuickCombine what is particular to gems: the test for which cells will be used, the
 * request with its mix option, and the reply that ends in ShowRewards.
 */
#pragma once
#include "features/equipment/crafting/combining/QuickCombine.h"
#include "protocol/hero.h"

// For gems: `OpenPage("GemQuickCombinePage", grid)` with the bag's cells.
class GemQuickCombinePage : public QuickCombine {
 public:
  GemQuickCombinePage() : QuickCombine("GemQuickCombine") {}
  void DoOpen() override;

 private:
  bool WillBeUsed(const BagCell& cell) const override;
  Routine OnOneKeyCombine() override;
  void SCGemQuickCombine(const msg::SCGemQuickCombine& reply) { ShowRewards(reply.rewards, "NoCombinableGems"); }

  Ui<Toggle> mixCombineToggle{this, "mixCombineToggle"};
};
