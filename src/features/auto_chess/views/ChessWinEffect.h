#pragma once
#include "engine/text/Text.h"

namespace msg {
struct SCAutoChessGetFightSettle;
}

// The gold that the last fight has won, beside the effect of a victory. It asks for the amount itself.
class ChessWinEffect : public Component {
 public:
  void SetBonusToVictory(const msg::SCAutoChessGetFightSettle& settled);
  void OnCreate() override;

 private:
  Ui<Text> BonusToVictory{this, "BonusToVictory"};
  Ui<Node> BonusRoot{this, "BonusRoot"};
};
