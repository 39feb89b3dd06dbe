/*
 * Shows the round out of the highest, such as "3/20", and empties the label when the module is
 * reset.
 */
#pragma once
#include "battle/panels/BattleUIBaseModule.h"
#include "engine/text/Text.h"

class BattleRoundPanel : public BattleUIBaseModule {
 public:
  void UpdateRoundNum(int roundNum, int maxRoundNum) { roundNumLabel = fmt::format("{}/{}", roundNum, maxRoundNum); }
  void Reset() override {
    BattleUIBaseModule::Reset();
    roundNumLabel = "";
  }

 private:
  Ui<Text> roundNumLabel{this, "roundNumLabel"};
};
