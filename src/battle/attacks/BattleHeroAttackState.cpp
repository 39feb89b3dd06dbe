/*
 * Runs a unit's turn as a chain of phases: `Ready` waits for the unit to come to rest, `Attack`
 * works through the skill records queued in `HeroAttackState`, and `Last` and `Back` close the
 * turn. `curExport` tells whether a skill is under way: `TakeNextExport` sets it, `EndSkill`
 * clears it, and the next record is taken only then. In between, `Attack` finds the skill,
 * `RealAttack` adds a `SkillCast` and brings the unit into position, and `DoSkill` starts the
 * cast.
 */
#include "battle/attacks/BattleHeroAttackState.h"

#include "base/Clock.h"
#include "battle/attacks/SkillCast.h"
#include "battle/attacks/SkillFraming.h"
#include "battle/cameras/BattleCameraEvent.h"
#include "battle/entrance/FeatureEffectManager.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/panels/counters/FightQteCtrl.h"
#include "battle/skills/BattleHeroSkillManager.h"
#include "battle/states/HeroAttackState.h"
#include "battle/units/actors/ActorCell.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "battle/units/places/BattleHeroTransform.h"
#include "engine/animation/Animator.h"
#include "render/models/AniName.h"
#include "render/models/SailorAnimation.h"

namespace {
// A skill that the unit does not know cannot be shown, but has happened.
void ApplyUnseen(const FightSkillExport& record) {
  CurrentBattle()->OnNotifySkillExport(record);
  for (const _SingleHero killed : record.killUnits) {
    if (BattleHero* unit = Battlefield::Unit(killed)) unit->battleHeroCtrl->Dead();
  }
}
}

HeroAttackState& BattleHeroAttackState::heroAttackState() {
  return dynamic_cast<HeroAttackState&>(*CurrentBattle()->GetState(BattleStateEnum::HeroAttack));
}

void BattleHeroAttackState::Enter() {
  for (const auto& cast : casts) cast->EndCloseUp();  // or nobody would tell the others of its end
  casts.clear();
  isNotifyHeroActionDone = isExportLast = false;
  // A finished rush starts the skill through this callback. `Leave` removes it, so a later
  // movement cannot start one outside the turn.
  heroCtrl.bhFunctionMgr.rushFunction.onFunctionEnd = [this] { DoSkill(); };
  Ready();
}

void BattleHeroAttackState::Leave() {
  if (curExport) DropSkill();  // or its next turn would begin with the rest of this one
  lastSkill = nullptr;
  BHFunctionMgr& moves = heroCtrl.bhFunctionMgr;
  moves.rushFunction.onFunctionEnd = nullptr;
  moves.rushFunction.Reset();
  moves.jumpbFunction.Reset();
}

void BattleHeroAttackState::Update() {
  // Once the result shows, the turn stands still in whatever phase it had reached.
  if (!CurrentBattle() || CurrentBattle()->GetCurrentStateType() == BattleStateEnum::Result) return;
  switch (curPhase) {
    case AttackPhaseEnum::Ready: return UpdateReady();
    case AttackPhaseEnum::Attack: return UpdateAttack();
    case AttackPhaseEnum::Last: return UpdateLast();
    case AttackPhaseEnum::Back: return BackUpdate();
    case AttackPhaseEnum::None: return;
  }
}

BattleHero* BattleHeroAttackState::GetCurMainTarget() const {
  // Casts are kept after their skills end, so this still names the last target between skills. It
  // is null until the turn's first cast.
  return casts.empty() ? nullptr : casts.back()->Package().mainTarget.Get();
}

float BattleHeroAttackState::GetReadTimeout() const {
  const SailorAnimation* animation = hero.GetAnimationCtrl();
  return animation ? animation->GetAniLength(animation->GetCurrentAniName()) : 0;
}

void BattleHeroAttackState::Ready() {
  curPhase = AttackPhaseEnum::Ready;
  passTime = 0;
  // Read before the switch to idle below, so it is the length of the animation found running on
  // entry. Without an animation it is 0, and the first `UpdateReady` ends the phase.
  readyTimeout = GetReadTimeout();
  SailorAnimation* animation = hero.GetAnimationCtrl();
  if (!animation || !animation->IsLayerBusy(AnimationLayer::Body, AnimatorCtrlLayerPriority::High)) return;
  animation->ClearAnimattorLayer(AnimationLayer::Body, AnimatorCtrlLayerPriority::High);
  animation->Play(AniName::IDLE);
}

void BattleHeroAttackState::UpdateReady() {
  passTime += TheClock().delta;
  const Animator* animator = hero.GetAnimator();
  const bool isIdle = animator && animator->State().name == AniName::IDLE;
  if (isIdle || passTime >= readyTimeout) curPhase = AttackPhaseEnum::Attack;
}

void BattleHeroAttackState::UpdateAttack() {
  // A record whose skill is unknown is applied and dropped within `TakeNextExport`, which still
  // returns true. Hence `curExport` is tested again on the next line, and the following record
  // waits for the next frame.
  if (!curExport && !TakeNextExport()) return AwaitActionDone();
  if (!curExport || !isRealAttack || heroCtrl.bhFunctionMgr.rushFunction.IsInMovement()) return;
  DoSkill();  // should its rush have been cut short
  if (casts.back()->UpdateSkill(heroAttackState().IsHaveNextSkillInQueue())) EndSkill();
}

bool BattleHeroAttackState::TakeNextExport() {
  const auto cell = heroAttackState().DequeueSkillExport();
  // Counted after the removal: with two records queued, the first sets this to false and the
  // second to true.
  isExportLast = !heroAttackState().IsHaveNextSkillInQueue();
  if (!cell) return false;
  curExport = curExportCache = cell->skillExport;
  CurrentBattle()->UpdateSequential(cell->seqInfo);
  Attack();
  return true;
}

// Runs every frame once the queue is empty, and the flag keeps the report to one per turn. A QTE
// that is still valid holds the turn here, unless the unit has to die: then the others are sent
// back at once instead of after the linger, and the unit dies.
void BattleHeroAttackState::AwaitActionDone() {
  BattleViewCtrl& battle = *CurrentBattle();
  battle.timeoutMgr->Enable();
  if (!isNotifyHeroActionDone && battle.IsMySelfRole(hero.ownRole.get()) && !heroCtrl.IsQTEValid()) {
    NotifyHeroActionDone();
  }
  if (!heroCtrl.isActionDone) return;
  if (isExportLast) heroCtrl.SetLastSkill(true);
  if (!heroCtrl.IsQTEValid()) {
    hero.sailorActor->Reset();
    Last();
  } else if (heroCtrl.isNeedDead) {
    Last();
    CheckDefaultPosition();
    heroCtrl.Dead0();
  }
}

// Where one unit's action has drawn in another's, the second reports for the first.
void BattleHeroAttackState::NotifyHeroActionDone() {
  isNotifyHeroActionDone = true;
  BattleViewCtrl& battle = *CurrentBattle();
  HeroOnceAction* turn = battle.curHeroOnceAction();
  const BattleHero* cause = turn ? turn->dependHero.Get() : nullptr;
  // If A's action draws in B's, A's turn only marks itself done here. B's turn finds A in
  // `dependHero` and reports A instead of itself.
  if (turn && !cause && battle.GetDependHeroOnceAction(hero.uid, battle.roundNum)) {
    turn->isDone = true;
    return;
  }
  battle.ReportActionDone(cause ? *cause : hero);
}

void BattleHeroAttackState::Attack() {
  curSkill = hero.skillManager->GetBattleHeroSkill(*curExport);
  if (!curSkill) {
    heroCtrl.qteCtrl->Close();
    return ApplyUnseen(*std::exchange(curExport, nullptr));
  }
  const int effectId = curSkill->GetFeatureEffectId();
  // An effect that must come first holds the skill back: `isRealAttack` stays false, which stops
  // `UpdateAttack`, until the callback. Other effects start together with the skill.
  if (effectId > 0 && FeatureEffectManager::IsSkillBeforePlay(effectId)) {
    isRealAttack = false;
    return FeatureEffectManager::Instance().PlayFeatureEffect(
        effectId, hero.camp, {}, {this, &BattleHeroAttackState::OnFEffectCompleteCallback});
  }
  if (effectId > 0) FeatureEffectManager::Instance().PlayFeatureEffect(effectId, hero.camp);
  RealAttack();
}

void BattleHeroAttackState::OnFEffectCompleteCallback() {
  // The attack may have begun already through `FinishSkillAtOnce`, or been dropped. A late
  // callback must not add a second cast or use a cleared `curSkill`.
  if (!isRealAttack) RealAttack();
}

void BattleHeroAttackState::RealAttack() {
  isRealAttack = true;
  // Added before any movement, because `Rush` asks `GetCurMainTarget` for this cast's target.
  casts.push_back(std::make_shared<SkillCast>(*curSkill, curExport));
  if (curSkill->isSpecialCam && Battlefield::IsBoard()) return DoSkill();
  const Vec3 stand = hero.battleHeroTransform->ParseStandPos(curExport.get(), *curSkill);
  const bool isSpecialCam = curSkill->isSpecialCam;
  // Only an ordinary skill cast from elsewhere is rushed to. With a special camera, a teleport or
  // no distance to cover, the unit is placed and the skill starts in the same call.
  if (!isSpecialCam && !curExport->isTeleportAttackBefore && Distance(hero.node.LocalPosition(), stand) > 0) {
    Rush(stand);
  } else {
    hero.node.SetLocalPosition(stand);
    DoSkill();
  }
  if (!isSpecialCam) PushCameraEvent(BattleCameraEvent::DoSkillBegin{Battlefield::Centre().ToWorld(stand), hero.camp});
}

void BattleHeroAttackState::Rush(Vec3 stand) {
  PushCameraEvent(BattleCameraEvent::DoSkillDone{});
  PushCameraEvent(BattleCameraEvent::ClearFocusObj{});
  PushCameraEvent(BattleCameraEvent::AddFocusObj{hero.GetModelItem()});
  for (const ModelItem& follower : SkillFraming::FollowersInPicture(hero)) {
    PushCameraEvent(BattleCameraEvent::AddFocusObj{follower});
  }
  if (const BattleHero* target = GetCurMainTarget()) {
    PushCameraEvent(BattleCameraEvent::AddFocusObj{target->GetModelItem()});
  }
  heroCtrl.bhFunctionMgr.rushFunction.Begin(hero.node.LocalPosition(), stand);
}

void BattleHeroAttackState::DoSkill() {
  // Reached from the rush callback, `UpdateAttack` and `FinishSkillAtOnce`, so it does nothing
  // when the cast is already playing.
  if (curSkill && isRealAttack && !casts.back()->IsPlaying()) casts.back()->DoSkill(isExportLast);
}

void BattleHeroAttackState::FinishSkillAtOnce() {
  if (!curExport) return;
  // A skill still waiting for its feature effect has no cast yet. This makes one, which the next
  // two calls rely on.
  OnFEffectCompleteCallback();
  DoSkill();
  EndSkill();
}

void BattleHeroAttackState::EndSkill() {
  // Sets how long `Last` lingers: 0.5 from the cast and 0.3 from the skill give 0.8. Each skill
  // overwrites it, so the turn's final one counts.
  lastTimeout = casts.back()->DoSkillAfter() + curSkill->GetSkillLastLength();
  if (curSkill->isSpecialCam) heroCtrl.PlayIdle(true);
  lastSkill = std::exchange(curSkill, nullptr);
  curExport = nullptr;
  CurrentBattle()->unitManager->CheckSummonHeroValid();
}
