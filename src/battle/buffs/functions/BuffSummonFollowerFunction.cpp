/*
 * Keeps a stack of followers: each mount pushes one and each unmount removes the newest. The
 * target found at mount is remembered, and Tick removes the whole stack once that target is dead.
 */
#include "battle/buffs/functions/BuffSummonFollowerFunction.h"

#include "battle/attacks/BattleHeroAttackState.h"
#include "battle/units/BattleHeroFollower.h"
#include "queries/TableBuffBlo.h"

void BuffSummonFollowerFunction::OnBuffMount() {
  const auto* summon = TableBuffBlo::GetTableBuffViewSummon(dictData->BuffSummonId);
  const bool isOnVictim = summon && SFStandPosType{summon->standPosType} == SFStandPosType::ON_ATTACK_MAIN_TARGET;
  const auto* attack = isOnVictim ? mounter().battleHeroCtrl->AsAttack() : nullptr;
  // Without a current target the one from an earlier stack stays in use.
  if (attack && attack->GetCurMainTarget()) attackMainTarget = attack->GetCurMainTarget();
  followers.emplace_back(mounter().CreateFollower(dictData->BuffSummonId, attackMainTarget));
}

void BuffSummonFollowerFunction::Tick() {
  // With no target there is no death to wait for, so those followers leave by unmount alone.
  if (!attackMainTarget || attackMainTarget->isAlive) return;
  while (!followers.empty()) Dismiss();
  attackMainTarget = nullptr;
}

void BuffSummonFollowerFunction::Dismiss() {
  if (followers.empty()) return;
  // A follower may already be gone, but its entry is still popped, which keeps one entry per stack
  // and lets the loop in Tick end.
  if (followers.back()) mounter().DestoryFollower(followers.back());
  followers.pop_back();
}
