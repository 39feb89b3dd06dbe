/*
 * Animates a gain of experience as a bar that climbs through levels. ShowLevelUpEffect stores the
 * start, the gain and the highest level, then starts a tween whose updates call
 * UpdateLevelUpEffect, which turns the tweened amount into a level and a rest. The two subclasses
 * differ just in the table that tells what a level needs.
 */
#include "features/tasks/pages/dispatch/LevelUpProgressUiWidget.h"

#include "engine/templates/Class.h"
#include "queries/TableHeroLevelBlo.h"
#include "queries/TablePlayerLevelExpBlo.h"

static Class<HeroLevelUpProgressUiWidget> heroEntry{"HeroLevelUpProgressUiWidget"};
static Class<PlayerLevelUpProgressUiWidget> playerEntry{"PlayerLevelUpProgressUiWidget"};

void LevelUpProgressUiWidget::ShowLevelUpEffect(int level, int val, int addVal, int highestLevel) {
  _startLevel = _curLevel = level;
  _startVal = _curVal = val;
  gain = addVal;
  highest = highestLevel;
  spent = 0;
  limit = CalcLevelMaxVal(level);
  SetVal(addVal);
  SetLevelUpNoticeObj(false);

  auto& tween = UGUITweener::Begin<UGUITweenValue>(node, levelUpEffectDuration, 0, EaseMethod::EaseOut);
  tween.from = 0;
  tween.to = static_cast<float>(addVal);
  // Cleared first, so that the handler is in the list once even if the tween was used before.
  tween.onUpdate.Clear();
  tween.onUpdate.Add({this, &LevelUpProgressUiWidget::UpdateLevelUpEffect});
  tween.PlayForward();
}

// One level a step, so that each is seen; the last step takes all that are left.
void LevelUpProgressUiWidget::UpdateLevelUpEffect(UGUITweenValue& tween, float val) {
  const bool isLastStep = tween.TweenFactor() >= 1;
  // The last step takes the integer gain itself, because a float can lose units above 16777216.
  const int64_t total = _startVal + (isLastStep ? gain : ToInt<int64_t>(val));
  // Starting with 50 at a level that needs 100, a gain of 200 makes a total of 250. If the next
  // level needs 120, the climb spends 100 and then 120, and 30 are left two levels up.
  while (!limit.isMaxLevel && _curLevel < highest && total - spent >= limit.levelMaxVal) {
    spent += limit.levelMaxVal;
    limit = CalcLevelMaxVal(++_curLevel);
    SetLevelUpNoticeObj(true);
    if (!isLastStep) break;
  }
  // Below the highest level the rest may exceed what the level needs until a later update passes
  // it; CurrentProgress shows that as a full bar.
  _curVal = static_cast<int>(std::min<int64_t>(total - spent, limit.isMaxLevel ? limit.levelMaxVal : INT32_MAX));
  SetLevel(_curLevel);
  SetProgress(CurrentProgress());
}

float LevelUpProgressUiWidget::CurrentProgress() const {
  // A level that needs nothing, such as one without a table row, counts as full, which also avoids
  // a division by zero.
  return limit.levelMaxVal < 1 ? 1 : Clamp01(static_cast<float>(_curVal) / static_cast<float>(limit.levelMaxVal));
}

void LevelUpProgressUiWidget::SetLevelUpNoticeObj(bool active) {
  for (const auto& notice : levelUpNoticeObjList) notice->SetActive(active);
}

UGUITweenValue& LevelUpProgressUiWidget::GetValueTweener() {
  if (auto* tween = node.Get<UGUITweenValue>()) return *tween;
  return UGUITweenValue::Begin(node, 0, 0, 0, {});
}

void LevelUpProgressUiWidget::ResetAll() {
  auto& tween = GetValueTweener();
  // The handler goes first, so that the rewind can't move the bar.
  tween.onUpdate.Clear();
  tween.ResetToBeginning();
  tween.SetEnabled(false);
  SetLevelUpNoticeObj(false);
}

auto HeroLevelUpProgressUiWidget::CalcLevelMaxVal(int level) const -> LevelLimit {
  const auto* row = TableHeroLevelBlo::GetTableHeroLevel(level);
  // A level is the last one when the table has no row after it. A level without a row gets the
  // default limit, which ends the climb.
  return row ? LevelLimit{row->exp, !TableHeroLevelBlo::GetTableHeroLevel(level + 1)} : LevelLimit{};
}

auto PlayerLevelUpProgressUiWidget::CalcLevelMaxVal(int level) const -> LevelLimit {
  const auto* row = TablePlayerLevelExpBlo::GetPlayerLevelExpById(level);
  return row ? LevelLimit{row->upGradeExp, !TablePlayerLevelExpBlo::GetPlayerLevelExpById(level + 1)} : LevelLimit{};
}

// The header declares these instantiations extern, so one source file has to define them for the
// program to link.
template ClassInfo& ClassInfo::Of<HeroLevelUpProgressUiWidget>();
template ClassInfo& ClassInfo::Of<PlayerLevelUpProgressUiWidget>();
