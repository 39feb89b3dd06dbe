/*
 * Plays the player's gain twice in parallel, from two copies of the same segments: OnFrame uses up
 * `values` for the bar, and the rolling numbers use up `slidervalue`. SetPlayer must come first,
 * as it fills both.
 */
#include "battle/results/settlement/PlayerExpPanel.h"

#include "data/player/Me.h"
#include "data/player/PlayerData.h"
#include "tables/TableConfig.h"
#include "ui/texts/LabelNumRoll.h"

void PlayerExpPanel::SetPlayer(const msg::RaidSettleInfo& result) {
  values = slidervalue = BattleResultLevelUpCheck::CheckPlayerLevelUp(result);
  if (ShowIfAtCap() || values.empty()) return;
  slider = values.front().startValue;
  rollLevel = LevelText(values.front().currLevel);
}

bool PlayerExpPanel::ShowIfAtCap() {
  // Goes by the player's present level, not the one in the record.
  if (Me().level < TableConfig::playerMaxLevel) return false;
  levelExp.SetActive(false);
  slider = 1;
  rollLevel = T("FullLevel");
  return true;
}

void PlayerExpPanel::SetExpCallback() {
  LabelNumRoll::Of(*rollExp).FrontText("+");
  // Every segment carries the whole gain, so the first is enough.
  if (!slidervalue.empty()) LabelNumRoll::Of(*rollExp).RollUpTo(slidervalue.front().addValue);
}

void PlayerExpPanel::SetLevelCallback() {
  // OnLevelRolled removes a segment and calls back here, until none is left. At the cap
  // `levelExpFlag` is not set here, so a bar that was full from the start stays full.
  if (slidervalue.empty() || ShowIfAtCap()) return;
  const SliderValue& head = slidervalue.front();
  rollLevel = LevelText(head.currLevel);
  LabelNumRoll::Of(*levelExp).SetRoll1(head.starNum, head.starNum + head.arenAddValue,
                                       double(head.arenAddValue) / LabelNumRoll::usualSteps,
                                       {this, &PlayerExpPanel::OnLevelRolled}, {}, fmt::format("/{}", head.allNum));
  levelExpFlag = true;
}

void PlayerExpPanel::OnLevelRolled() {
  if (!slidervalue.empty()) slidervalue.pop_front();
  SetLevelCallback();
}

void PlayerExpPanel::OnFrame() {
  if (levelExpFlag && !values.empty()) PlaySegments(values, *slider, BarSpeed(values.front()));
}
