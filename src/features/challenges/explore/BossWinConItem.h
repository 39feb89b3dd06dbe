#pragma once
#include "engine/text/Text.h"

// What a boss asks for, and the points that it is worth.
class BossWinConItem : public Component {
 public:
  void Show(int conditionId);

 private:
  Ui<Text> conText{this, "conText"}, integralText{this, "integralText"};
};
extern template ClassInfo& ClassInfo::Of<BossWinConItem>();
