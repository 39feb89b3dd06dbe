#pragma once
#include "battle/results/BattleResultBase.h"
#include "battle/results/screens/FightHeroDemageItem.h"

struct DamageStatistics;

// The end of a fight with a wanted boss: what the player's heroes have dealt, and the rank that this makes.
class FightDataResult : public BattleResultBase {
 public:
  void ShowResult(bool isWin) override;

 private:
  void Fill(const DamageStatistics& statistics);
  Routine Reveal();

  Cell<FightHeroDemageItem> itemPrefab{this, "itemPrefab"};
  Ui<Text> bossName{this, "bossName"}, allDamageTex{this, "allDamageTex"};
  Ui<Text> damageRankTex{this, "damageRankTex"}, roundCountTex{this, "roundCountTex"};
  Ui<Node> allDamageRoot{this, "allDamageRoot"}, DamageRankRoot{this, "DamageRankRoot"}, roundRoot{this, "roundRoot"};
  Ui<Node> winTip{this, "winTip"}, effectRoot{this, "effectRoot"};
  Ui<Button> next{this, "next", &FightDataResult::NextClick};
};
