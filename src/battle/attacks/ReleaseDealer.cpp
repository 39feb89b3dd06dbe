/*
 * Turns the releases of a cast into damage, deaths, hit effects and buffs. DoRelease picks the
 * route: a projectile that deals on touch and settles the remainder when it disappears, a routine
 * that deals in waves, or everything at once. The routes meet in Deal and share the package's
 * isDeal and doneHeros, by which one route skips what another has dealt. DealTheRest closes every
 * package whatever its route, so waves still running after it find nothing to deal.
 */
#include "battle/attacks/ReleaseDealer.h"

#include "base/Clock.h"
#include "base/Random.h"
#include "battle/buffs/BattleHeroBuffMgr.h"
#include "battle/cameras/BattleCameraEvent.h"
#include "battle/Events.h"
#include "battle/exports/BattleExportUtility.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/projectiles/ProjectileFactory.h"
#include "battle/skills/BattleHeroSkill.h"
#include "battle/units/actors/ModelPartOf.h"
#include "battle/units/BattleHeroCtrl.h"
#include "framework/events/EventManager.h"
#include "render/models/looks/ModelMaterialKit.h"
#include "render/models/looks/ModelMaterialTransTaskFactory.h"
#include "tables/TableSailorSkillRelease.h"

namespace {
void ShakeFor(const BattleHeroSkillRelease& release) {
  PushCameraEvent(BattleCameraEvent::Shake{release.dictData->ShakeType});
}

// Relies on the order of the enum: the types after NONE, up to and including RANDOM_NUM, come in
// waves. A value beyond RANDOM_NUM is dealt at once.
bool ComesInWaves(const BattleHeroSkillRelease& release) {
  return release.delayType > SkillReleaseDelayDealType::NONE &&
         release.delayType <= SkillReleaseDelayDealType::RANDOM_NUM;
}

// One half of a pair of passes: false applies everything but the OffBuffExport records, true only
// those. Calling it once with each value therefore applies each record once.
void ApplyExportsOf(const AttackReleasePackage::Target& part, bool takesBuffsOff) {
  for (const auto& record : part.dealExports) {
    if ((record->As<OffBuffExport>() != nullptr) == takesBuffsOff) BattleExportUtility::CalcExport(record);
  }
}
}

void ReleaseDealer::DoRelease(BattleHeroSkillRelease& release) {
  // A projectile leaves here without a shake, since each touch brings its own in
  // OnProjectileColliderTarget.
  if (release.IsHaveProjectile()) return ShootProjectile(release);
  AttackReleasePackage& package = *attackPackage.GetReleasePackage(release);
  if (ComesInWaves(release) && !isJumpUltimate) {
    // The routine runs on the caster and not on the dealer, so it is given a handle by which it
    // can notice that the dealer is gone.
    coroutines.push_back(attackPackage.source->Run(DealAttackReleasePackageWithDelay(this, package)));
  } else {
    DealAttackReleasePackage(package, false);
    DoReleaseAfter(package);
  }
  ShakeFor(release);
}

void ReleaseDealer::DoReleaseAfter(AttackReleasePackage& package) {
  if (package.release->isLast) EventManager::TriggerEvent(CommonEvent::ON_HERO_ACTION_LAST_RELEASE, package.release);
}

// The first wave has those outside the main target's camp too. A wait follows every wave but the last.
std::vector<ReleaseDealer::Wave> ReleaseDealer::WavesOf(const AttackReleasePackage& package) const {
  const BattleHeroSkillRelease& release = *package.release;
  const BattleHero* mainTarget = attackPackage.mainTarget;
  Wave others, inCamp;
  for (const auto& [target, part] : package.targets) {
    (target && mainTarget && target->camp == mainTarget->camp ? inCamp : others).push_back(target);
  }
  std::vector<Wave> waves;
  if (release.delayType == SkillReleaseDelayDealType::RANDOM_NUM) {
    // With a batch of 2, five units give 5 / 2 + 1 = 3 waves, of 2, 2 and 1. A batch of 0 or less
    // puts all of them, unshuffled, into one wave. The added 1 also keeps waves.front() valid when
    // nobody is in the camp.
    const size_t batch = std::max(release.delayRandomNum, 0);
    if (batch > 0) Random::Shuffle(inCamp);
    waves.resize((batch > 0 ? inCamp.size() / batch : 0) + 1);
    for (size_t i = 0; i < inCamp.size(); ++i) waves[batch > 0 ? i / batch : 0].push_back(inCamp[i]);
  } else {
    const bool isFromFront = release.delayType == SkillReleaseDelayDealType::BEFORE_2_AFTER;
    constexpr int back = FPosition::MAX_COL_NUM - 1;
    std::ranges::stable_sort(inCamp, {},
                             [&](const auto& unit) { return unit->fPosition.row * (isFromFront ? 1 : -1); });
    // One wave for each column, empty ones included, so that an empty column still takes its
    // delay. The extra wave stays empty, because columns are clamped to 0..back; it puts one more
    // delay between the last column and the common part.
    waves.resize(FPosition::MAX_COL_NUM + 1);
    for (const auto& unit : inCamp) {
      const int col = std::clamp(unit->fPosition.col, 0, back);
      waves[isFromFront ? col : back - col].push_back(unit);
    }
  }
  waves.front().insert(waves.front().begin(), others.begin(), others.end());
  return waves;
}

// May outlast the cast, which has then dealt the rest.
Routine ReleaseDealer::DealAttackReleasePackageWithDelay(Handle<ReleaseDealer> dealer, AttackReleasePackage& package) {
  const std::vector<Wave> waves = dealer->WavesOf(package);
  for (const Wave& wave : waves) {
    for (BattleHero* target : wave) dealer->DealAttackReleasePackageForSingle(package, target);
    if (&wave == &waves.back()) break;
    co_await Seconds(package.release->delayTime);
    // The dealer and the package both belong to the cast, which may have ended during the wait.
    // Neither may be touched before this check.
    if (!dealer) co_return;
  }
  // Covers the case where no single deal counted as the last, for instance when there are no
  // targets.
  DealCommonPart(package);
  package.isDeal = true;
  DoReleaseAfter(package);
}

void ReleaseDealer::DealTheRest() {
  // Packages already dealt return at once. After the clear, neither FindHitParticle nor ForceOver
  // reaches these hit particles.
  for (AttackReleasePackage& package : attackPackage.allReleasePackages) DealAttackReleasePackage(package, true);
  hitParticleObjs.clear();
}

void ReleaseDealer::DealAttackReleasePackage(AttackReleasePackage& package, bool isForce) {
  // The flag is set before anything is dealt, so a call that comes back here through an export or
  // event does nothing.
  if (std::exchange(package.isDeal, true)) return;
  std::vector<Part> parts;
  for (const auto& [target, part] : package.targets) {
    // If a projectile touched two of three targets before it disappeared, only the third is left
    // to deal here.
    if (target && std::ranges::count(package.doneHeros, target) == 0) parts.emplace_back(target, &part);
  }
  Deal(package, parts, isForce, true);
  for (const ReleaseFieldTask& task : package.fieldTasks) {
    CurrentBattle()->PlayParticle(task.hitParticleCell.particleId, task.pos, task.euler);
  }
}

void ReleaseDealer::DealAttackReleasePackageForSingle(AttackReleasePackage& package, BattleHero* target) {
  if (!target || package.isDeal || std::ranges::count(package.doneHeros, Handle(target)) > 0) return;
  const auto* part = package.targets.Find(target);
  // A projectile may touch a unit for which this release has no part; that unit is passed over.
  if (!part) return;
  // IsLastHeroLeft is asked while this target has not yet been reported as dealt. Keep
  // OnDealSingelHero after it.
  Deal(package, {{target, part}}, false, package.IsLastHeroLeft());
  package.OnDealSingelHero(*target);
}

// Buffs come off last, so that one which takes effect with this release still shows that.
void ReleaseDealer::Deal(AttackReleasePackage& package, const std::vector<Part>& parts, bool isForce,
                         bool isLastOfThem) {
  BattleViewCtrl& battle = *CurrentBattle();
  const FightCampEnum camp = attackPackage.source->camp;
  // Each step runs over all the parts before the next begins, so every number is in before any
  // unit dies or shows its hit.
  for (const auto& [target, part] : parts) {
    // For a jumped ultimate, SkillCast::Settle deals each unit's whole change at the end. Dealing
    // the numbers here as well would count them twice.
    if (!isJumpUltimate) std::ranges::for_each(part->dealPropertyChanges, &DealNumbers);
  }
  for (const auto& [target, part] : parts) {
    if (part->dealEffects.isDead) target->battleHeroCtrl->Dead();
    if (!isForce) ShowHit(*target, part->dealEffects, *package.release);
    battle.UpdateComboCounter(battle.GetComboCounter(camp) + part->dealEffects.comboNum, camp);
  }
  for (const auto& [target, part] : parts) ApplyExportsOf(*part, false);
  if (isLastOfThem) DealCommonPart(package);
  for (const auto& [target, part] : parts) ApplyExportsOf(*part, true);
  EventManager::TriggerEvent(CommonEvent::ON_COMBO_UPDATE, camp, battle.GetComboCounter(camp));
}

void ReleaseDealer::DealNumbers(const UnitPropertyDivideChange& change) {
  if (!change.target) return;
  BattleHero& target = *change.target;
  BattleExportUtility::CalcHpExport(target, change.deltaHp, change.hpSpecialTypes, false);
  BattleExportUtility::CalcSheildExport(target, change.deltaSheild, change.hpSpecialTypes, false);
  target.AddAnger(change.deltaAnger);
  BattleExportUtility::CalcPainExport(target, change.deltaPain, false);
}

void ReleaseDealer::ShowHit(BattleHero& target, const ReleaseEffectCell& effect,
                            const BattleHeroSkillRelease& release) {
  if (effect.isDead && !release.ownSkill->isSpecialCam) {
    PushCameraEvent(BattleCameraEvent::AddUnitDead{target.GetModelItem()});
  }
  // Kept so that FindHitParticle can look it up and ForceOver can cut it short.
  if (ParticleObj* particle = target.PlayHitParticle(effect.hitParticleCell)) hitParticleObjs.emplace_back(*particle);
  if (!effect.hitAnim.empty()) {
    target.PlayHit(effect.hitAnim, effect.hitAnimNormalizeTime, effect.hitAudio, effect.hitAnimPause);
  }
  ShowMaterial(target, effect);
  if (effect.isForce) target.OnForce(release);
}

void ReleaseDealer::ShowMaterial(BattleHero& target, const ReleaseEffectCell& effect) {
  if (auto* materials = effect.materialTransInfo.empty() ? nullptr : ModelPartOf<ModelMaterialKit>(target)) {
    materials->DoTask(ModelMaterialTransTaskFactory::CreateModelMaterialTransTask(*materials, effect.materialTransInfo,
                                                                                  effect.materailTransDuration));
  }
}

// What belongs to no single target: summons, and the buffs that take effect. Only the first call finds any.
void ReleaseDealer::DealCommonPart(AttackReleasePackage& package) {
  // Both lists are taken out of the package before use, so a nested call cannot apply them a
  // second time.
  std::ranges::for_each(std::exchange(package.unFocusTargetExports, {}), &BattleExportUtility::CalcExport);
  const auto uids = std::exchange(package.effectBuffUids, {});
  if (uids.empty()) return;
  for (BattleHero* unit : CurrentBattle()->GetAllBattleHeros()) unit->buffMgr->BuffEffect(uids);
}

// Where several hits played the same particle, the earliest one still alive is returned.
ParticleObj* ReleaseDealer::FindHitParticle(int particleId) const {
  for (const ParticlePlaying& play : hitParticleObjs) {
    if (play.Get() && play.Get()->ParticleId() == particleId) return play.Get();
  }
  return nullptr;
}

// Deals nothing itself: the two callbacks do. The cache entry keeps SkillCast::UpdateSkill from
// ending the skill while the projectile flies.
void ReleaseDealer::ShootProjectile(BattleHeroSkillRelease& release) {
  SkillProjectile& projectile = ProjectileFactory::CreateProjectile(*release.projData);
  projectile.Init(release, attackPackage.preferTargets, {this, &ReleaseDealer::OnProjectileColliderTarget},
                  {this, &ReleaseDealer::OnProjectileDisappear});
  projectile.Shoot();
  projectileCache.emplace_back(projectile);
}

void ReleaseDealer::OnProjectileColliderTarget(SkillProjectile& projectile, BattleHero& target) {
  DealAttackReleasePackageForSingle(*attackPackage.GetReleasePackage(*projectile.ownRelease), &target);
  // Shakes on every touch, even if the target had already been dealt.
  ShakeFor(*projectile.ownRelease);
}

void ReleaseDealer::OnProjectileDisappear(SkillProjectile& projectile) {
  std::erase(projectileCache, Handle(projectile));
  AttackReleasePackage& package = *attackPackage.GetReleasePackage(*projectile.ownRelease);
  // Targets that the projectile never touched are dealt now, with their hits shown, since this is
  // not forced.
  DealAttackReleasePackage(package, false);
  DoReleaseAfter(package);
}

bool ReleaseDealer::IsHaveProjectileShooting() const {
  // A handle whose projectile is gone yields null and does not count as flying.
  return std::ranges::any_of(projectileCache, &Handle<SkillProjectile>::Get);
}

void ReleaseDealer::UpdateProjectileTimeout() {
  // The time adds up over calls and is not reset, so all projectiles of the cast share one
  // allowance of 3 seconds on the scaled clock.
  if ((projectileTimeoutPass += TheClock().delta) < projectileTimeOut) return;
  // The cache is emptied first because Disappear may call OnProjectileDisappear, which erases from
  // it and would upset a loop over the member itself.
  for (SkillProjectile* projectile : std::exchange(projectileCache, {})) {
    if (projectile) projectile->Disappear();
  }
}

void ReleaseDealer::ForceOver() {
  for (const ParticlePlaying& play : std::exchange(hitParticleObjs, {})) {
    if (ParticleObj* particle = play.Get()) particle->InValid();
  }
  for (SkillProjectile* projectile : std::exchange(projectileCache, {})) {
    if (projectile) projectile->ForceViewShowOver();
  }
  // Waves that have not come yet stay undealt; nothing here makes up for them.
  for (Running& waves : std::exchange(coroutines, {})) waves.Stop();
}
