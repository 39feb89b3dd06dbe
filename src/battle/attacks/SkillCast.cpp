/*
 * Plays one recorded skill from its costs to its final values. The constructor builds the attack
 * package and starts the delayed exports; DoSkill fills the cue lists, pays, frames the camera and
 * starts the animation. UpdateSkill then advances the cast's own clock and hands due releases to
 * the dealer, and DoSkillAfter deals the remainder and takes over the recorded values. The staging
 * exists from DoSkill until EndStaging and decides IsPlaying, so UpdateSkill may only run in
 * between. ForceOver leaves without settling.
 */
#include "battle/attacks/SkillCast.h"

#include "base/Clock.h"
#include "base/Numbers.h"
#include "battle/attacks/SkillFraming.h"
#include "battle/BattleManager.h"
#include "battle/cameras/BattleCameraEvent.h"
#include "battle/cameras/close_ups/SkillSpecialViewCtrl.h"
#include "battle/Events.h"
#include "battle/exports/BattleExportUtility.h"
#include "battle/exports/FightSkillExport.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/panels/BattlePanel.h"
#include "battle/panels/counters/TotalDamageShowCtrl.h"
#include "battle/skills/BattleHeroSkillManager.h"
#include "battle/units/actors/ModelCell.h"
#include "battle/units/actors/ModelPartOf.h"
#include "battle/units/Battlefield.h"
#include "battle/units/places/BattleHeroTransform.h"
#include "battle/units/states/BattleHeroIdleState.h"
#include "framework/events/EventManager.h"
#include "protocol/Enumerations.h"
#include "render/models/looks/ModelMaterialKit.h"
#include "render/models/parts/ModelSkinRenderCtrl.h"

namespace {
// Takes its argument by value, so the routine keeps its own copy across the wait.
Routine ApplyLater(DelayExport delayed) {
  co_await Seconds(delayed.delayTime);
  std::ranges::for_each(delayed.exports, &BattleExportUtility::CalcExport);
}

void TakeFinalValues(const UnitPropertyChange& change) {
  if (!change.target) return;
  BattleHero& unit = *change.target;
  // A negative value means that the record has none and leaves the field alone, while 0 is a real
  // value: 0 sets hp to 0, -1 does not touch it.
  if (change.newHpValue >= 0) unit.hp = change.newHpValue;
  if (change.newAngerValue >= 0) unit.anger = change.newAngerValue;
  if (change.newActionPointValue >= 0) unit.actionPoint = change.newActionPointValue;
  if (change.newPainValue >= 0) unit.pain = change.newPainValue;
  CurrentBattle()->OnHpChange();
  EventManager::TriggerEvent(CommonEvent::ON_ALL_HP_REFRESH);
}
}

// The initializers depend on the order of the members in the class: hero comes from skill, and the
// attack package needs both hero and the record that has just been moved in.
SkillCast::SkillCast(BattleHeroSkill& skill, std::shared_ptr<const FightSkillExport> played)
    : skill(skill),
      record(std::move(played)),
      attackPackage(AttackPackageFactory::GetAttackPackage(BattleViewCtrl::GetFightType(), hero, skill, *record)),
      specialViewPosCache(hero.node.LocalPosition()) {
  // These waits start with the construction, before DoSkill, and are kept so that ForceOver can
  // stop them.
  for (const DelayExport& delayed : attackPackage->beforeSkillExports) {
    delayedExports.push_back(hero.Run(ApplyLater(delayed)));
  }
}

SkillSpecialViewCtrl* SkillCast::specialViewCtrl() const {
  return hero.skillAniMounter ? hero.skillAniMounter->Get<SkillSpecialViewCtrl>() : nullptr;
}

void SkillCast::DoSkill(bool isExportLast) {
  BattleViewCtrl& battle = *CurrentBattle();
  releaseQueue.Set(skill.allReleases, &BattleHeroSkillRelease::releaseTime);
  hitStops.Set(skill.hitStopInfos, &TableSailorSkillReleaseHitStop::HitStopTime);
  for (BattleHero* target : attackPackage->preferTargets) {
    if (target && battle.Panel()) battle.Panel()->DoSkillRefreshHpBarPanel(target, skill.skillLength + 1);
  }
  PayCosts();
  hero.battleHeroCtrl->ResetQTE(skill, isExportLast);
  const IBattleTypeResolve* resolve = BattleManager::Instance().GetCurResolve();
  // Must be settled before the first release, since the dealer reads it to decide on waves and
  // numbers.
  dealer.isJumpUltimate = skill.isSpecialCam && resolve && resolve->IsSkipSpecialCamSkill();

  // A skill with a special camera keeps the place stored at construction; others take the present
  // one. It has to be stored before StartCloseUp, which may shift the caster and relies on this
  // value for the way back.
  if (!skill.isSpecialCam) specialViewPosCache = hero.node.LocalPosition();
  curCameraArgs =
      SkillFraming::GenerateDoSkillArgs(*attackPackage, *record, Battlefield::Centre().ToWorld(specialViewPosCache));
  PushCameraEvent(BattleCameraEvent::DoSkill{curCameraArgs});
  StartCloseUp();

  hero.battleHeroCtrl->PlaySkill(skill);
  if (const auto* materials = ModelPartOf<ModelMaterialKit>(hero)) {
    lastPlayTasks = materials->GetLastPlayAnimModelTasks();
  }
  modelSkinRenderCtrl = ModelPartOf<ModelSkinRenderCtrl>(hero);
  staging.emplace(skill, attackPackage->mainTarget, curCameraArgs);
  InitTotalDamageLogic();

  if (skill.isEnd) battle.CacheComboNum(hero.camp, battle.GetComboCounter(hero.camp));
  hero.skillManager->OnSkillCastBegin(&skill);
  battle.UpdateComboCounterTarget(record->comboTargetNum, hero.camp);
  EventManager::TriggerEvent(CommonEvent::ON_HERO_ACTION_BEGIN, &hero, &skill, battle.curSequential);
}

// Its action points have left the planned ones when the skill was confirmed.
void SkillCast::PayCosts() const {
  for (const auto& cost : record->skillCost) {
    const auto* change = cost->As<PropertyExport>();
    // Only the caster's own action points go this way. Those of another unit, and every other
    // property, are applied as ordinary exports.
    if (change && change->propId == msg::HeroPropEnum::ap && change->target == _SingleHero{hero.uid, hero.camp}) {
      BattleExportUtility::CalcActionPoint(hero, ToInt(change->deltaValue), false);
    } else {
      BattleExportUtility::CalcExport(cost);
    }
  }
}

void SkillCast::StartCloseUp() {
  SkillSpecialViewCtrl* view = specialViewCtrl();
  const bool hasCloseUp = view && view->PlaySkill(skill.skillAniName, skill.isSpecialCam, skill.GetSpecialCamUrl(),
                                                  skill.IsCamRevertProcess(), !record->killUnits.empty(),
                                                  {this, &SkillCast::OnSkillCloseUpOver}, skill.IsModifyRotationY());
  // The hit shot or grab starts whether or not the caster has a close-up of its own.
  StartHitShot();
  if (!hasCloseUp) return;
  isInCloseUp = true;
  if (!Battlefield::IsBoard()) {
    const Vec3 offset = skill.specialCamOffset;
    // The right camp is mirrored in x and z: an offset of (1, 2, 3) moves its caster by (-1, 2,
    // -3). OnSkillCloseUpOver puts the caster back.
    const float turned = hero.camp == FightCampEnum::Right ? -1 : 1;
    hero.node.SetLocalPosition(hero.node.LocalPosition() + Vec3{offset.x * turned, offset.y, offset.z * turned});
  }
  if (!skill.GetSpecialLightAnimPath().empty()) CurrentBattle()->PlaySpecialSceneLightAnim(skill);
  CurrentBattle()->OnSpecialCameraEnter(skill);
  if (ModelCell* worn = hero.CurModelCell()) worn->OnSpecialCameraOn();
}

// A shot that moves the targets leaves nothing to grab.
void SkillCast::StartHitShot() {
  SkillSpecialViewCtrl* view = specialViewCtrl();
  BattleHero* mainTarget = attackPackage->mainTarget;
  if (view && view->PlaySkillHit(skill.skillAniName, curCameraArgs.targets, !record->killUnits.empty())) {
    for (const ModelItem& item : curCameraArgs.targets) {
      const BattleHero* unit = item.sourceObj ? item.sourceObj->Get<BattleHero>() : nullptr;
      // Items without a BattleHero behind them, and units that are not idle, are passed over.
      if (auto* idle = unit ? unit->battleHeroCtrl->AsIdle() : nullptr) idle->StopAllFunction();
    }
  } else if (skill.IsGrabbingSkill() && mainTarget && !mainTarget->isHugeUnit) {
    grab.emplace(skill, dealer, *mainTarget);
  }
}

void SkillCast::EndCloseUp() {
  // Only asks the camera to end; isInCloseUp stays set until OnSkillCloseUpOver clears it.
  if (SkillSpecialViewCtrl* view = isInCloseUp ? specialViewCtrl() : nullptr) view->closeUpCamera->End();
}

void SkillCast::OnSkillCloseUpOver() {
  isInCloseUp = false;
  // The caster is moved back only while it is still in its attack state. The battle is checked
  // too, because the close-up can end after the cast.
  if (hero.battleHeroCtrl->AsAttack()) hero.node.SetLocalPosition(specialViewPosCache);
  if (CurrentBattle()) CurrentBattle()->OnSpecialCameraLeave();
}

void SkillCast::InitTotalDamageLogic() const {
  if (!skill.IsTotalDamageShow()) return;
  double total = 0;
  for (const auto& each : record->allExports) {
    const auto* change = each->As<PropertyExport>();
    if (change && change->propId == msg::HeroPropEnum::hp && change->target.camp != hero.camp) {
      // Each loss is cut to a whole number before it is added, and gains count as 0: changes of
      // -10.7, -5.9 and +3 give 10 + 5 + 0 = 15.
      total += std::trunc(std::max(-change->deltaValue, 0.0));
    }
  }
  CurrentBattle()->totalDamageShowCtrl->AddTotalDamageShowTask(skill.skillId, hero.camp, ToInt(total),
                                                               skill.GetTotalDamageShowTime());
}

bool SkillCast::UpdateSkill(bool isFollowed) {
  skillPassTime += TheClock().delta;
  if (grab) grab->UpdateGrabLogic(skillPassTime);
  staging->Update(skillPassTime);
  // Takes at most one hit stop per call, whereas the loop below fires every release that is due.
  // One without a length or a curve is used up with no effect.
  if (const auto* stop = hitStops.TakeDue(skillPassTime).value_or(nullptr)) {
    if (stop->HitStopDuration > 0 && !stop->HitStopCurve.empty()) {
      CurrentBattle()->HitStop(stop->HitStopDuration, stop->HitStopCurve);
    }
  }
  while (const auto release = releaseQueue.TakeDue(skillPassTime)) dealer.DoRelease(**release);
  // The jump moves the clock to the skill's length, so a skill that nothing follows passes the
  // test below in this same call. Releases still queued when it ends are dealt by DealTheRest.
  if (dealer.isJumpUltimate && !hasJumped && skillPassTime >= skill.GetSpecialCamSkillSkipTimePoint()) JumpToTheEnd();

  if (skillPassTime < (isFollowed ? skill.skillComboLength : skill.skillLength)) return false;
  staging->ResetHideUnit();
  if (!dealer.IsHaveProjectileShooting()) return true;
  // Flying projectiles hold the skill open past its length until they land or time out. Even the
  // call that times them out answers false; a later one finds none flying and ends the skill.
  dealer.UpdateProjectileTimeout();
  return false;
}

void SkillCast::JumpToTheEnd() {
  hasJumped = true;
  // Needs the time left, so it must come before the clock is moved: at 4 of 10 it passes 6,
  // afterwards it would pass 0.
  CurrentBattle()->totalDamageShowCtrl->AccelerateTotalDamageShowTask(skill.skillId, skill.skillLength - skillPassTime);
  skillPassTime = skill.skillLength;
  staging->ChangeSceneInfoLogicJumpUltimate();
  if (SkillSpecialViewCtrl* view = specialViewCtrl()) {
    view->closeUpCamera->HideCurClip();
    view->closeUpCamera->End();
  }
  hero.battleHeroCtrl->QteTimeSkip();
  for (const ModelTask& task : std::exchange(lastPlayTasks, {})) task->End();
  if (modelSkinRenderCtrl) modelSkinRenderCtrl->StopAllTask();
  skill.Reset();
}

float SkillCast::DoSkillAfter() {
  const float shownFor = Settle();
  EndStaging();
  BattleViewCtrl& battle = *CurrentBattle();
  // Sets the counter to the target that DoSkill took from the record, whatever the single hits
  // have added up to.
  battle.UpdateComboCounter(battle.GetComboCounterTarget(hero.camp), hero.camp);
  EventManager::TriggerEvent(CommonEvent::ON_COMBO_FORCE_UPDATE, battle.GetComboCounterTarget(hero.camp));
  return skill.isSpecialCam ? shownFor : 0;
}

float SkillCast::Settle() {
  if (dealer.isJumpUltimate) {
    for (const UnitPropertyChange& all : attackPackage->heroPropChange) {
      dealer.DealNumbers({all.target, all.deltaHp, all.deltaSheild, all.deltaAnger, all.deltaPain, all.hpSpecialType});
    }
  }
  dealer.DealTheRest();
  float shownFor = 0;
  for (const auto& late : attackPackage->endSkillExports) {
    // The longest view time wins: 0.5, 2 and 1 give 2.
    shownFor = std::max(shownFor, BattleExportUtility::CalcExport(late).preferViewTime);
  }
  for (BattleHero* killed : attackPackage->endSkillDeaths) {
    if (killed) killed->battleHeroCtrl->Dead();
  }
  // Comes last so that the recorded values override all that was dealt: a unit that the changes
  // brought to 120 hp ends at 118 if the record says so.
  std::ranges::for_each(attackPackage->heroPropChange, &TakeFinalValues);
  return shownFor;
}

void SkillCast::EndStaging() {
  // Makes a second call harmless, such as ForceOver after DoSkillAfter.
  if (!IsPlaying()) return;
  if (CurrentBattle() && !skill.GetSpecialLightAnimPath().empty()) CurrentBattle()->ResetSpecialSceneLightAnim();
  staging->End();
  staging.reset();
  if (grab) grab->LetGo();
  hero.skillManager->OnSkillCastEnd();
  if (Battlefield::Units()) {
    // Whatever parent a unit was given during the skill, it hangs under the centre of the field
    // again.
    for (BattleHero* unit : CurrentBattle()->GetAllBattleHeros()) unit->node.SetParent(&Battlefield::Centre());
  }
  if (SkillSpecialViewCtrl* view = specialViewCtrl()) view->closeUpHit->HitDone();
}

void SkillCast::ForceOver() {
  dealer.ForceOver();
  for (Running& delayed : delayedExports) delayed.Stop();
  // Has to be asked before EndStaging, which makes IsPlaying false. EndCloseUp stands outside the
  // check because a close-up can outlast the staging.
  if (IsPlaying()) skill.PlayParticleOver();
  EndStaging();
  EndCloseUp();
}

void SkillCast::RefocusCamera() {
  curCameraArgs.posItems = {SkillFraming::PositionItemOf(hero, hero.node.Position())};
  if (const BattleHero* target = attackPackage->mainTarget) {
    // The target is framed where it stands by default and not where it is at this moment; the
    // caster is framed where it is. Without a main target only the caster remains.
    const Vec3 place = Battlefield::Centre().ToWorld(target->battleHeroTransform->GetDefaultStandPosition());
    curCameraArgs.posItems.push_back(SkillFraming::PositionItemOf(*target, place));
  }
  PushCameraEvent(BattleCameraEvent::DoSkill{curCameraArgs});
}
