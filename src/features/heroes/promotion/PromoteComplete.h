/*
 * Adds a summary text and a node for an effect to the page of a hero's growth.
 */
#pragma once
#include "features/heroes/info/GrowthComplete.h"

// What a promotion has brought.
class PromoteComplete : public GrowthComplete {
 public:
  void SetPromoteInfo(const HeroData& hero, const Values& before);

 private:
  Ui<Text> promoteSummary{this, "promoteSummary"};
  Ui<Node> particle{this, "particle"};
};
