/*
 * Closes a unit's turn: `Last` starts the linger, `UpdateLast` waits it out, sends the other units
 * to their places and calls `Back`, and `BackUpdate` hands over to idle once the unit is home or
 * time is up. `ForceOver` skips all this and goes idle directly.
 */
#include "base/Clock.h"
#include "battle/attacks/BattleHeroAttackState.h"
#include "battle/attacks/SkillCast.h"
#include "battle/buffs/BattleHeroBuffMgr.h"
#include "battle/cameras/BattleCameraEvent.h"
#include "battle/Events.h"
#include "battle/exports/FightSkillExport.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/units/BattleHero.h"
#include "battle/units/places/BattleHeroTransform.h"
#include "battle/units/states/BattleHeroIdleState.h"
#include "engine/animation/Animator.h"
#include "framework/events/EventManager.h"
#include "render/models/AniName.h"
#include "render/models/SailorAnimation.h"

namespace {
constexpr float longestWayBack = 2;

// A state that holds its pose is left by a trigger while it runs, and by playing the next once it has ended.
struct HeldPose {
  std::string_view path, trigger, next;
};
// An empty `next` means that the pose is left by its trigger even after it has ended. For
// `floatb`, a time of 0.4 sets the trigger, while 1 or more plays `FLOATC`.
constexpr HeldPose heldPoses[] = {
    {"Base Layer.Float.floata", "floatcTrigger", ""},
    {"Base Layer.Float.floatb", "floatcTrigger", AniName::FLOATC},
    {"Base Layer.Death&lift.death", "lifeTrigger", AniName::LIFE},
};

void GetUp(BattleHero& unit) {
  Animator* animator = unit.node.Active() ? unit.GetAnimator() : nullptr;
  if (!animator) return;
  const AnimatorState state = animator->State();
  const HeldPose* pose = Find(heldPoses, &HeldPose::path, state.path);
  if (!pose) return;
  if (state.time < 1 || pose->next.empty()) return animator->SetTrigger(pose->trigger);
  unit.GetAnimationCtrl()->Play(pose->next);
}
}

void BattleHeroAttackState::Last() {
  heroCtrl.PlayIdle(false);
  curPhase = AttackPhaseEnum::Last;
  passTime = 0;
  // A turn whose skills were all unknown has no cast, hence the first test.
  if (!casts.empty() && casts.back()->Package().isNeedResetCamera) casts.back()->RefocusCamera();
}

void BattleHeroAttackState::UpdateLast() {
  if ((passTime += TheClock().delta) < lastTimeout) return;
  CheckDefaultPosition();
  Back();
}

void BattleHeroAttackState::CheckDefaultPosition() {
  const auto manner = lastSkill ? lastSkill->GetSpecialCamJumpBackType() : SpecialCamJumpbackType::Normal;
  for (BattleHero* unit : CurrentBattle()->GetAllBattleHeros()) {
    if (unit == &hero || !unit->isAlive || unit->unitType == BattleHero::UnitType::Static) continue;
    BattleHeroIdleState* idle = unit->battleHeroCtrl->AsIdle();
    // A unit whose animation is paused by a buff keeps its pose and is moved with `JustDo`,
    // whatever manner the last skill asks for. One that is not idle may get up, but is not sent
    // back.
    const bool isFrozen = idle && unit->buffMgr->IsBuffAnimPausing();
    if (!isFrozen) GetUp(*unit);
    if (idle) idle->Back(isFrozen ? SpecialCamJumpbackType::JustDo : manner);
  }
}

void BattleHeroAttackState::Back() {
  curPhase = AttackPhaseEnum::Back;
  passTime = 0;
  backTimeout = longestWayBack;
  const Vec3 here = hero.node.LocalPosition(), home = hero.battleHeroTransform->GetDefaultStandPosition();
  if (Distance(here, home) > 0) {
    // `curExport` is already cleared, so the cached record decides. From a distance of 3 the unit
    // jumps home with at most 2 to do so. After a teleport, or without a record, it is placed at
    // once and the limit drops to 0.
    if (curExportCache && !curExportCache->isTeleportAttackAfter) {
      heroCtrl.bhFunctionMgr.jumpbFunction.Begin(here, home);
    } else {
      backTimeout = 0;
      hero.node.SetLocalPosition(home);
    }
  }
  EventManager::TriggerEvent(CommonEvent::ON_HERO_ACTION_END, &hero);
  PushCameraEvent(BattleCameraEvent::DoSkillDone{});
  PushCameraEvent(BattleCameraEvent::ClearFocusObj{});
  PushCameraEvent(BattleCameraEvent::ClearUnitDead{});
  PushCameraEvent(BattleCameraEvent::HeroActionDone{});
}

void BattleHeroAttackState::BackUpdate() {
  passTime += TheClock().delta;
  const bool hasSettled = !heroCtrl.bhFunctionMgr.IsFunctionDoing() && IsAllShowOver();
  // The limit ends the turn even if the jump or the unit's show is still going on.
  if (hasSettled || passTime > backTimeout) SwitchToIdle();
}

// Its projectiles are gone by now: no skill ends before them.
bool BattleHeroAttackState::IsAllShowOver() const { return CurrentBattle()->IsAllShowOver(hero.uid); }

void BattleHeroAttackState::SwitchToIdle() {
  // Puts a unit whose jump was cut off in its place before idle begins.
  hero.battleHeroTransform->ResetPosition();
  heroCtrl.Idle();
}

void BattleHeroAttackState::ForceOver() {
  DropSkill();
  // In this phase `Update` does nothing, until `Enter` sets `Ready` again.
  curPhase = AttackPhaseEnum::None;
  SwitchToIdle();
}

void BattleHeroAttackState::DropSkill() {
  curExport = nullptr;
  curSkill = nullptr;
  // Makes a feature effect that completes later find nothing to start, since `curSkill` is gone.
  // The casts are told to stop but stay in the list until the next `Enter`.
  isRealAttack = true;
  for (const auto& cast : casts) cast->ForceOver();
}
