#pragma once
#include "battle/results/BattleResultBase.h"
#include "engine/widgets/Button.h"

// The end of a developer's test fight: only who has won.
class BattleResultPrefab : public BattleResultBase {
 public:
  void ShowResult(bool isWin) override;

 private:
  Routine ShowNext();

  Ui<Node> winObj{this, "winObj"}, lose{this, "lose"};
  Ui<Button> next{this, "next", &BattleResultPrefab::NextClick};
};
