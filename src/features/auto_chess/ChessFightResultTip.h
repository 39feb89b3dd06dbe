#pragma once
#include "engine/text/Text.h"

struct ACResultTipData {
  std::array<std::string, 5> result;  // base gold, interest, win, series of wins, series of losses: "+3"
  std::string round;
};

// Shows for a moment what gold a round has brought.
class ChessFightResultTip : public Component {
 public:
  void Init(const ACResultTipData& data);

 private:
  Ui<Text> round{this, "round"};
  Ui<Text> baseGold{this, "baseGold"}, interiseGold{this, "interiseGold"}, winGold{this, "winGold"};
  Ui<Text> seriseWinGold{this, "seriseWinGold"}, seriseLoseGold{this, "seriseLoseGold"};
};
