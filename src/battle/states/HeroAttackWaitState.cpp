/*
 * Bridges the gap between two turns: Enter notes whether a turn is already queued, and Update asks
 * the layer for one if not and starts whatever the queue holds. The variants differ in when they
 * give way to the result. The plain one needs the battle to be over and everything played,
 * auto-chess ignores turns still queued, and war chess goes by empty queues alone.
 */
#include "battle/states/HeroAttackWaitState.h"

#include "battle/flow/BattleViewCtrl.h"
#include "battle/layers/BattleConnectLayer.h"
#include "battle/replays/FightReplayManager.h"
#include "startup/loading/LoadingPanel.h"

// With a turn in hand the flag starts as true, so AskOnce stays silent.
void HeroAttackWaitState::Enter() { isNotifyNextActionReady = viewCtrl.isHaveHeroOnceAction(); }

void HeroAttackWaitState::Update() {
  const bool isAllPlayed = !viewCtrl.Layer().IsHaveNextPacket() && !viewCtrl.isHaveHeroOnceAction();
  if (viewCtrl.isBattleOver && isAllPlayed) return viewCtrl.Result();
  AskOnce();
  BeginQueuedTurn();
}

void HeroAttackWaitState::AskOnce() {
  // The flag is set before the call, which keeps it to one request per Enter even if the answer
  // arrives inside it.
  if (!std::exchange(isNotifyNextActionReady, true)) NotifyActionReady();
}

void HeroAttackWaitState::NotifyActionReady() { viewCtrl.Layer().CSNextActionReady(); }

// A recording answers within the request, and may have begun a round.
void HeroAttackWaitState::BeginQueuedTurn() {
  // If the answer has already changed the state, starting here would begin a turn twice.
  if (viewCtrl.GetCurrentState() == this && viewCtrl.isHaveHeroOnceAction()) viewCtrl.HeroAttack();
}

bool HeroAttackWaitState::IsHaveNextActionInLayer() {
  return BattleConnectLayer::Live() && BattleConnectLayer::Live()->IsHaveNextAction();
}

void HeroAttackWaitStateAutoChess::Update() {
  AskOnce();
  if (viewCtrl.isBattleOver && !viewCtrl.Layer().IsHaveNextPacket()) return viewCtrl.Result();
  BeginQueuedTurn();
}

// A fight that is joined late catches up behind the clouds.
void HeroAttackWaitStateAutoChess::NotifyActionReady() {
  const bool isJoinedLate = FightReplayManager::Instance().IsNeedAcceleratePlay();
  HeroAttackWaitState::NotifyActionReady();
  if (isJoinedLate && LoadingPanel::Instance()) LoadingPanel::Instance()->HiedCloudMask(0.5f);
}

void HeroAttackWaitStateWarChess::Update() {
  if (!viewCtrl.Layer().IsHaveNextPacket() && !viewCtrl.isHaveHeroOnceAction()) return viewCtrl.Result();
  BeginQueuedTurn();
}
