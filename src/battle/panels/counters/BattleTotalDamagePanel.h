#pragma once
#include "battle/BattleDisplay.h"
#include "battle/panels/counters/TotalDamageItem.h"

// Shows the whole damage of a skill on the side that cast it.
class BattleTotalDamagePanel : public Component {
 public:
  void Show(FightCampEnum camp, int num);
  void Hide() { totalDamageItem->Hide(); }

 private:
  Ui<Node> leftDamagePosition{this, "leftDamagePosition"}, rightDamagePosition{this, "rightDamagePosition"};
  Ui<TotalDamageItem> totalDamageItem{this, "totalDamageItem"};
};
