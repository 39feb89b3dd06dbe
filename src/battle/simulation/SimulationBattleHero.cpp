/*
 * Lets a unit act out a skill without a battle record. SimulateOnceAction starts PlaySkill, which
 * brings the unit into place, plays the skill and awaits PlayHit; that one prepares a package for
 * each release and fires the releases when they are due. A release deals its package directly or
 * through a projectile, and both ways meet in DealDamage and ShowHit. The packages, the projectile
 * cache and curDamage belong to the current action, so each new action has to clear up after the
 * last one.
 */
#include "battle/simulation/SimulationBattleHero.h"

#include "base/Random.h"
#include "battle/attacks/CueList.h"
#include "battle/attacks/ReleaseDealer.h"
#include "battle/cameras/BattleCameraEvent.h"
#include "battle/cameras/close_ups/SkillSpecialViewCtrl.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/packages/AttackPackage.h"
#include "battle/projectiles/ProjectileFactory.h"
#include "battle/projectiles/SkillProjectile.h"
#include "battle/simulation/BattleHeroTransformSimulation.h"
#include "battle/skills/BattleHeroSkill.h"
#include "battle/skills/BattleHeroSkillManager.h"
#include "battle/units/actors/ModelCell.h"
#include "battle/units/BattleHeroCtrl.h"
#include "queries/SimulationBattleBlo.h"
#include "tables/TableSailorSkillRelease.h"

void SimulationBattleHero::Init(const SimulationFightHero& hero, FightCampEnum side) {
  heroId = hero.heroId;
  fashionId = hero.fashionId;
  camp = side;
  fightPos = hero.fightPos;
  // A hero acts twice in the staged fight, so a real damage of 1000 leaves at most 500 for each
  // action.
  allDamage = hero.damage / 2;
  isAlive = true;
  // One table value serves twice: above 0 it marks the boss, and it is also the boss's id.
  isBoss = hero.isBoss > 0;
  bossId = hero.isBoss;
  Assemble();
  battleHeroTransform = std::make_unique<BattleHeroTransformSimulation>(*this, fightPos);
  bhFunctionMgr.emplace(*this);
  // The order matters, since the skillIndex of an action is a position in this list.
  skillIds = SimulationBattleBlo::GetHeroSkills(heroId);
  for (const int id : skillIds) skillManager->ConfirmBattleHeroSkill0(id);
}

void SimulationBattleHero::OnFrame() {
  constexpr float projectileTimeOut = 3;
  BattleHero::OnFrame();
  if (bhFunctionMgr) bhFunctionMgr->Tick();
  // The time only runs while projectiles are out, and PlayHit sets it back. After 3 seconds in
  // all, those left are made to disappear, so none can fly on forever.
  if (!projectileCache.empty() && (projectileTimeoutPass += TheClock().delta) >= projectileTimeOut) EndProjectiles();
}

void SimulationBattleHero::SimulateOnceAction(BattleHero* target, int skillIndex) {
  // Comes before curDamage is cleared, so that what old projectiles still deal counts for the old
  // action and not against the new one.
  EndProjectiles();
  curDamage = 0;
  targetHero = target;
  auto* skill = skillIndex < std::ssize(skillIds) ? skillManager->GetBattleHeroSkill(skillIds[skillIndex]) : nullptr;
  // Set before the routine runs, so that a caller who asks IsInAction() right away gets the true
  // answer.
  inAction = skill != nullptr;
  if (skill) Run(PlaySkill(*skill));
  if (isBoss && skillIndex != 0) SimulationBattleManager::Instance().OnCastBossFinalSkill();
}

Routine SimulationBattleHero::PlaySkill(BattleHeroSkill& skill) {
  // The leap home from the last action may still be going on, as PlaySkill doesn't wait for it; it
  // would pull against the new move.
  bhFunctionMgr->jumpbFunction.ForceStop();
  const Vec3 stand = battleHeroTransform->ParseStandPos(nullptr, skill);
  // Taken before any move, so that OnSkillCloseUpOver can put the unit back where it was before
  // the skill.
  specialViewPosCache = node.LocalPosition();
  // With a special camera the unit is put into place at once; otherwise it rushes there and the
  // skill waits for its arrival.
  if (skill.isSpecialCam) {
    node.SetLocalPosition(stand);
  } else if (stand != node.LocalPosition()) {
    bhFunctionMgr->rushFunction.Begin(node.LocalPosition(), stand);
    co_await Until{[this] { return !bhFunctionMgr->IsFunctionDoing(); }};
  }

  StartCloseUp(skill);
  battleHeroCtrl->PlaySkill(skill);
  skillManager->OnSkillCastBegin(&skill);
  co_await PlayHit(skill);
  skillManager->OnSkillCastEnd();
  // Cleared before the leap home, so the next one in the group may start while this unit is still
  // on its way back.
  inAction = false;

  const Vec3 home = battleHeroTransform->GetDefaultStandPosition();
  if (!skill.isSpecialCam && home != node.LocalPosition()) {
    bhFunctionMgr->jumpbFunction.Begin(node.LocalPosition(), home);
  }
}

void SimulationBattleHero::StartCloseUp(BattleHeroSkill& skill) {
  auto* view = skillAniMounter ? skillAniMounter->Get<SkillSpecialViewCtrl>() : nullptr;
  // Without a view, or if the view declines the skill, the unit is not shifted and the skill plays
  // on without a close-up.
  if (!view ||
      !view->PlaySkill(skill.skillAniName, skill.isSpecialCam, skill.GetSpecialCamUrl(), skill.IsCamRevertProcess(),
                       false, {this, &SimulationBattleHero::OnSkillCloseUpOver}, skill.IsModifyRotationY())) {
    return;
  }
  // The offset is mirrored for the right camp in x and z but not in height: (1, 2, 3) becomes (-1,
  // 2, -3).
  const float turned = camp == FightCampEnum::Right ? -1 : 1;
  node.SetLocalPosition(node.LocalPosition() + skill.specialCamOffset * Vec3{turned, 1, turned});
  if (!skill.GetSpecialLightAnimPath().empty()) CurrentBattle()->PlaySpecialSceneLightAnim(skill);
  if (ModelCell* worn = CurModelCell()) worn->OnSpecialCameraOn();
}

void SimulationBattleHero::OnSkillCloseUpOver() {
  node.SetLocalPosition(specialViewPosCache);
  if (ModelCell* worn = CurModelCell()) worn->OnSpecialCameraOff();
}

Routine SimulationBattleHero::PlayHit(BattleHeroSkill& skill) {
  projectileTimeoutPass = 0;
  allReleasePackages.clear();
  // The targets of each release are settled before the skill's time runs; the loop below only
  // decides when they are shown. The later lookup counts on every release having its package.
  for (BattleHeroSkillRelease* release : skill.allReleases) DealHit(allReleasePackages.emplace_back(*release));
  CueList<BattleHeroSkillRelease*> releases;
  releases.Set(skill.allReleases, &BattleHeroSkillRelease::releaseTime);

  // The length is checked before the frame passes, so the last frame still fires what falls due in
  // it: with a length of 1 and a step from 0.98 to 1.01, a release at 1 is taken.
  for (float elapsed = 0; elapsed < skill.skillLength;) {
    co_await NextFrame();
    elapsed += TheClock().delta;
    // A slow frame can make several releases due at once, so they are taken until none is left.
    while (BattleHeroSkillRelease* release = releases.TakeDue(elapsed).value_or(nullptr)) {
      if (release->IsHaveProjectile()) {
        ShootProjectile(*release);
      } else {
        DealAttackReleasePackage(*GetReleasePackage(release));
      }
    }
  }
}

void SimulationBattleHero::DealHit(AttackReleasePackage& package) {
  const BattleHeroSkillRelease& release = *package.release;
  // Rule 0 of the boss strikes all the heroes. Any other release strikes only targetHero, and
  // nobody where there is none.
  if (isBoss && release.GetReleaseSelectRule() == 0) {
    for (BattleHero* hero : SimulationBattleManager::Instance().GetAllPlayerHeros()) {
      AttackPackage::OnHit(*hero, release, package);
    }
  } else if (targetHero) {
    AttackPackage::OnHit(*targetHero, release, package);
  }
}

// Null for a release that is not part of the current action, since PlayHit clears the packages;
// projectile callbacks have to check for it.
AttackReleasePackage* SimulationBattleHero::GetReleasePackage(const BattleHeroSkillRelease* release) {
  const auto found = std::ranges::find(allReleasePackages, release, &AttackReleasePackage::release);
  return found == allReleasePackages.end() ? nullptr : &*found;
}

// What a projectile has dealt already is not counted twice.
void SimulationBattleHero::DealAttackReleasePackage(AttackReleasePackage& package) {
  if (std::exchange(package.isDeal, true)) return;
  // Where doneHeros has entries, damage was already counted, so the remaining targets only get
  // their effects, and never as a mighty blow.
  const bool isMighty = package.doneHeros.empty() && DealDamage(*package.release);
  for (const auto& [target, part] : package.targets) {
    if (target && std::ranges::count(package.doneHeros, target) == 0) {
      ShowHit(*target, part.dealEffects, *package.release, isMighty);
    }
  }
}

bool SimulationBattleHero::DealDamage(const BattleHeroSkillRelease& release) {
  constexpr int mightyShake = 4;
  auto& show = SimulationBattleManager::Instance();
  if (const int totalWeight = release.ownSkill->releaseTotalWeight; !isBoss && totalWeight > 0) {
    const auto share = ToInt<int64_t>(static_cast<double>(allDamage) * release.GetReleaseWeight() / totalWeight);
    // Capped by what is left of the action: with allDamage 500, curDamage 400 and a weight of 30
    // out of 100, the share is 150 but only 100 is dealt. The boss's blows add nothing to the
    // count.
    const int64_t amount = std::min(share, allDamage - curDamage);
    curDamage += amount;
    show.OnSkillHit(amount);
  }
  const auto* row = SimulationBattleBlo::GetSimulationFightRelease(release.releaseId);
  // The greater the weight in the table, the likelier a mighty blow; a release without a row never
  // is one.
  const bool isMighty = row && row->ReleaseWeight >= Random::Int(0, 10);
  if (isMighty) show.OnSpecialCamEffect();
  PushCameraEvent(BattleCameraEvent::Shake{isMighty ? mightyShake : release.dictData->ShakeType});
  return isMighty;
}

// The boss flinches only from mighty blows, and shows each hero's effects on another spot of its body.
void SimulationBattleHero::ShowHit(BattleHero& target, const ReleaseEffectCell& effect,
                                   const BattleHeroSkillRelease& release, bool isMighty) const {
  const HitParticleCellData& cell = effect.hitParticleCell;
  if (target.isHugeUnit && cell.particleId != 0 && !cell.isGloabl && !cell.isBindBone) {
    const Vec3 spot = SimulationBattleManager::GetParticleOffsetByFightPos(fightPos);
    target.PlayReflectParticle(cell.particleId, cell.boneName, false, cell.GetOffset(target.camp) + spot);
  } else {
    target.PlayHitParticle(cell);
  }
  // isBoss speaks of the attacker here: heroes flinch at each blow of the boss that has a hit
  // animation.
  if (!effect.hitAnim.empty() && (isBoss || isMighty)) {
    target.PlayHit(effect.hitAnim, effect.hitAnimNormalizeTime, effect.hitAudio, effect.hitAnimPause);
  }
  if (effect.isForce) target.OnForce(release);
}

void SimulationBattleHero::ShootProjectile(BattleHeroSkillRelease& release) {
  SkillProjectile& projectile = ProjectileFactory::CreateProjectile(*release.projData);
  projectile.Init(release, targetHero ? SkillProjectile::Targets{targetHero} : SkillProjectile::Targets(),
                  {this, &SimulationBattleHero::OnProjectileColliderTarget},
                  {this, &SimulationBattleHero::OnProjectileDisappear});
  // Remembered before the shot, so that OnProjectileDisappear finds it even if it ends at once.
  projectileCache.emplace_back(projectile);
  projectile.Shoot();
}

void SimulationBattleHero::OnProjectileColliderTarget(SkillProjectile& projectile, BattleHero& target) {
  AttackReleasePackage* package = GetReleasePackage(projectile.ownRelease);
  // A late projectile may belong to a past action or to a release already dealt; neither may deal
  // again.
  if (!package || package->isDeal) return;
  const bool isMighty = DealDamage(*package->release);
  if (const auto* part = package->targets.Find(&target)) {
    ShowHit(target, part->dealEffects, *package->release, isMighty);
    ReleaseDealer::ShowMaterial(target, part->dealEffects);
  }
  package->OnDealSingelHero(target);
}

void SimulationBattleHero::OnProjectileDisappear(SkillProjectile& projectile) {
  std::erase(projectileCache, Handle(projectile));
  // A projectile that has hit nobody still deals its release here, so its share of the damage is
  // not lost.
  if (AttackReleasePackage* package = GetReleasePackage(projectile.ownRelease)) DealAttackReleasePackage(*package);
}

void SimulationBattleHero::EndProjectiles() {
  // The cache is emptied before the loop, because OnProjectileDisappear erases from it and would
  // otherwise change the list being walked.
  for (SkillProjectile* projectile : std::exchange(projectileCache, {})) {
    if (projectile) projectile->Disappear();
  }
}
