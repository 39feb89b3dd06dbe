/*
 * Shows the score of the fight and plays each rise or fall beside it. Updates go through Init for
 * the label, then compare with the score before.
 */
#include "battle/panels/counters/BattleSecretPlaceScorePanel.h"

#include "features/challenges/SecretPlaceFight.h"

void SecretScoreItem::PlayChange(bool upDirect, int change) {
  add.SetActive(upDirect);
  sub.SetActive(!upDirect);
  Play(change);
}

void BattleSecretPlaceScorePanel::Init(bool showSecretScore, int score) {
  secretPlaceScoreRoot.SetActive(showSecretScore);
  secretPlaceFigtScoreLabel = score;
  if (showSecretScore) Show();
}

void BattleSecretPlaceScorePanel::UpdateSecretPlaceFightScore(bool showSecretScore, int score) {
  // Leaves lastScore alone, so the change can still be worked out below.
  Init(showSecretScore, score);
  // From 10 to 7 the change is -3: the minus sign shows, with 3 beside it.
  const int change = score - std::exchange(lastScore, score);
  if (change != 0) scoreItem->PlayChange(change > 0, std::abs(change));
}

void BattleSecretPlaceScorePanel::Reset() {
  BattleUIBaseModule::Reset();
  secretPlaceScoreRoot.SetActive(false);
  secretPlaceFigtScoreLabel = "";
}

void BattleSecretPlaceScorePanel::ShowSecretPlaceFightCondition() { SecretPlaceFight::ShowGroupConditionDesc(); }
