/*
 * Plays the turn at the front of the queue. Enter takes it and sets its unit attacking, then
 * Update ticks the action every frame until the unit is idle or its death has been shown, and
 * switches to HeroAttackAfter. Once the battle is over, Update can leave straight for the result
 * instead, as soon as IsTimeForResult agrees.
 */
#include "battle/states/HeroAttackState.h"

#include "battle/attacks/BattleHeroAttackState.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/layers/IBattleMessageLayer.h"
#include "battle/panels/BattlePanel.h"
#include "battle/skills/BattleHeroSkill.h"
#include "battle/units/BattleHero.h"
#include "battle/units/states/BattleHeroDeadState.h"

using AttackPhase = BattleHeroAttackState::AttackPhaseEnum;

void HeroAttackState::Enter() {
  // The queue must not be empty here, as front() has no defined result then. The entry is only
  // read and stays in the queue.
  curHeroOnceAction = viewCtrl.heroOnceAction.front();
  curActionHero = curHeroOnceAction->actionHero;
  curActionHero->battleHeroCtrl->Attack();
}

void HeroAttackState::Update() {
  BattleHeroCtrl& actor = *curActionHero->battleHeroCtrl;
  curHeroOnceAction->Tick();
  if (viewCtrl.isBattleOver && IsTimeForResult()) {
    BattleHeroSkill* unfinished = actor.AsAttack() ? actor.AsAttack()->GetCurSkill() : nullptr;
    if (viewCtrl.isRequestSkip && unfinished) unfinished->PlayParticleOver();
    viewCtrl.Panel()->SailorSubActionEnd(curActionHero);
    curHeroOnceAction->ApplyAfterAttackExports();  // this turn does not end, and somebody may fall with it
    return viewCtrl.Result();
  }
  actor.TickQTE(TheClock().delta);
  const bool hasFallen = actor.AsDead() && !actor.AsDead()->IsDying();
  // A unit that died in its own turn never becomes idle, so its finished death counts as the end
  // too, but only after its other shows are over.
  if (actor.AsIdle() || (hasFallen && viewCtrl.IsAllShowOver(curActionHero->uid))) {
    viewCtrl.SwitchState(BattleStateEnum::HeroAttackAfter);
  }
}

// Whoever strikes the last blow does not walk back. The result may have overtaken turns that are still to be played.
bool HeroAttackState::IsTimeForResult() const {
  if (viewCtrl.isRequestSkip) return true;
  // Enter did not pop the current turn, hence the comparison with 1 and not with 0.
  if (viewCtrl.heroOnceAction.size() > 1 || (!viewCtrl.IsReplay() && viewCtrl.Layer().IsHaveNextPacket())) return false;
  const BattleHeroAttackState* attack = curActionHero->battleHeroCtrl->AsAttack();
  const AttackPhase phase = attack ? attack->GetCurPhase() : AttackPhase::None;
  // With no attack state the phase is None and hasStruck is true: a replay with no skill left may
  // then end, a live fight may not.
  const bool hasStruck = !attack || (phase == AttackPhase::Attack && attack->IsAttackOver());
  return phase == AttackPhase::Last || phase == AttackPhase::Back ||
         (viewCtrl.IsReplay() && !IsHaveNextSkillInQueue() && hasStruck);
}

void HeroAttackState::NotifyHeroAction(SkillClassType skillClass, int skillIndex) const {
  const FightCampEnum camp = CommonMethod::GetServerCamp(curActionHero->camp);
  viewCtrl.Layer().CSFightUnitAction(curActionHero->uid, camp, skillClass, skillIndex);
}

void HeroAttackState::NotifyHeroActionDone() const { viewCtrl.ReportActionDone(*curActionHero); }
