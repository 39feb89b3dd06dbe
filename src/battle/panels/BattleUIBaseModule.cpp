/*
 * Plays the node's tweens forward to show a piece and backward to hide it. Hide schedules Park for
 * when the tweens have ended; Show cancels that call, so a piece called back halfway isn't parked.
 */
#include "battle/panels/BattleUIBaseModule.h"

#include "engine/layout/Rect.h"
#include "ui/tweens/TweenerCtrl.h"

TweenerCtrl* BattleUIBaseModule::tweenerCtrl() const { return node.Get<TweenerCtrl>(); }

void BattleUIBaseModule::Show() {
  CancelCalls();
  if (IsShow()) return;
  _isShow = true;
  node.SetActive(true);
  if (defaultPosition) node.rect->SetAnchored(*defaultPosition);
  if (auto* tweens = tweenerCtrl()) tweens->PlayForward();
}

void BattleUIBaseModule::Hide() {
  if (!IsShow()) return;
  _isShow = false;
  TweenerCtrl* tweens = tweenerCtrl();
  if (!tweens || tweens->Duration() <= 0) return Park();
  tweens->PlayReverse();
  CallLater(tweens->Duration(), {this, &BattleUIBaseModule::Park});
}

void BattleUIBaseModule::Reset() {
  if (auto* tweens = tweenerCtrl()) tweens->Reset();
  CancelCalls();
  Park();
  _isShow = false;
}

void BattleUIBaseModule::Park() {
  Rect& rect = node.GetOrAdd<Rect>();
  // Stored once, since a later Park can find the piece already at 100000.
  if (!defaultPosition) defaultPosition = rect.Anchored();
  rect.SetAnchored({100000, 100000});
}
