#pragma once
#include "battle/panels/BattleUIBaseModule.h"
#include "battle/panels/counters/TotalDamageItem.h"
#include "engine/widgets/Button.h"

// By how much the score has just risen or fallen.
class SecretScoreItem : public TotalDamageItem {
 public:
  void PlayChange(bool upDirect, int change);

 private:
  Ui<Node> add{this, "add"}, sub{this, "sub"};
};

// The running score of a fight in the secret place.
class BattleSecretPlaceScorePanel : public BattleUIBaseModule {
 public:
  void Init(bool showSecretScore, int score);
  void UpdateSecretPlaceFightScore(bool showSecretScore, int score);
  void Reset() override;

 private:
  void ShowSecretPlaceFightCondition();

  Ui<Button> secretPlaceScoreRoot{this, "secretPlaceScoreRoot",
                                  &BattleSecretPlaceScorePanel::ShowSecretPlaceFightCondition};
  Ui<Text> secretPlaceFigtScoreLabel{this, "secretPlaceFigtScoreLabel"};
  Ui<SecretScoreItem> scoreItem{this, "scoreItem"};
  int lastScore = 0;
};
