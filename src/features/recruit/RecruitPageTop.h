#pragma once
#include "engine/text/Text.h"

// How many tickets of each pool the player has.
class RecruitPageTop : public Component {
 public:
  void SetTopInfo(int recruitType);
  void RefreshItemNum();

 private:
  Ui<Text> totalAdvItem{this, "totalAdvItem"}, totalOriItem{this, "totalOriItem"}, totalSupItem{this, "totalSupItem"},
      totalProItem{this, "totalProItem"}, totalRookieItem{this, "totalRookieItem"};
  Ui<Node> totalAdvItemParent{this, "totalAdvItemParent"}, normalCostPanel{this, "normalCostPanel"},
      superiorCostPanel{this, "superiorCostPanel"}, promoteCostPanel{this, "promoteCostPanel"},
      rookieCostPanel{this, "rookieCostPanel"};
};
