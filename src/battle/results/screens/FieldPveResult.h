#pragma once
#include "battle/results/BattleResultBase.h"
#include "battle/results/RewardItemInfo.h"
#include "ui/buttons/ButtonCDComponent.h"

// Only the drops of a fight in the field. A tap that was meant for the fight does not close it.
class FieldPveResult : public BattleResultBase {
 public:
  void ShowResult(bool isWin) override;
  void NextClick() override;

 private:
  Needs<ButtonCDComponent> cd{this};
  Cell<RewardItemInfo> prefab{this, "prefab"};
  Ui<Button> next{this, "next", &FieldPveResult::NextClick};
};
