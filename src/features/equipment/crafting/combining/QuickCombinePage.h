/*
 * Declares the bulk combine page for training items, which takes its types and bag list from
 * QuickCombineArgs.
 */
#pragma once
#include "features/equipment/crafting/combining/QuickCombine.h"
#include "features/equipment/crafting/combining/QuickCombineArgs.h"
#include "protocol/hero.h"

// For what heroes are trained with.
class QuickCombinePage : public QuickCombine {
 public:
  using Parameter = QuickCombineArgs;
  static QuickCombineArgs Sample() { return {.types = {1, 2, 3}}; }
  QuickCombinePage() : QuickCombine("ItemQuickCombine") {}
  void DoOpen() override;

 private:
  bool WillBeUsed(const BagCell& cell) const override;
  Routine OnOneKeyCombine() override;
  // Ends what OnOneKeyCombine began; an empty reward list shows this tip and lets the player
  // choose again.
  void ReceivedItemQuickCombine(const msg::SCItemQuickCombine& reply) {
    ShowRewards(reply.rewards, "NoCombinableTrainProps");
  }
};
