/*
 * Collects what one release will show, in one entry for each target. Records, property shares and
 * effects are added while the skill is prepared, and nearly all of them reach their entry through
 * CheckTarget. Records without a target are kept in a list of their own.
 */
#include "battle/packages/AttackReleasePackage.h"

#include "base/AnyOf.h"
#include "battle/buffs/BattleHeroBuffMgr.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/units/BattleHero.h"
#include "queries/TableParticleBlo.h"

// Making an entry also raises the number of targets that IsLastHeroLeft waits for, so call it only
// for units that will be dealt with.
AttackReleasePackage::Target& AttackReleasePackage::CheckTarget(BattleHero& target) { return targets[&target]; }

void AttackReleasePackage::AddExport(const std::shared_ptr<FightExport>& one) {
  const auto* aimed = one->As<FightTargetExport>();
  if (!aimed) return unFocusTargetExports.push_back(one);
  if (auto* unit = CurrentBattle()->GetBattleHeroByCampAndGuid(aimed->target)) {
    CheckTarget(*unit).dealExports.push_back(one);
  }
}

void AttackReleasePackage::AddExport(const FightExports& exports) {
  for (const auto& one : exports) AddExport(one);
}

void AttackReleasePackage::AddPropertyChange(const std::vector<UnitPropertyDivideChange>& shares) {
  for (const auto& share : shares) CheckTarget(*share.target).dealPropertyChanges.push_back(share);
}

void AttackReleasePackage::AddEffectBuff(int64_t buffUid) {
  if (std::ranges::count(effectBuffUids, buffUid) == 0) effectBuffUids.push_back(buffUid);
}

void AttackReleasePackage::OnHit(BattleHero& target, std::span<const std::string_view> hitAnims, float norTime,
                                 std::vector<std::string> audio, std::span<const float> animPause) {
  // The sounds are handed on only together with an animation, so without one they are dropped too.
  if (hitAnims.empty()) return;
  const std::string_view drawn = AnyOf(hitAnims);
  if (drawn.empty()) return;
  const auto replaced = target.buffMgr->ReplacedHitAniName();
  // The start time belongs to the drawn animation. A replacement from a buff therefore starts at
  // 0.
  CheckTarget(target).dealEffects.OnHit(replaced.value_or(drawn), replaced ? 0 : norTime, std::move(audio), animPause);
}

void AttackReleasePackage::OnHitParticle(BattleHero& target, HitParticleCellData cell) {
  // The particle has to be drawn first, because the test for exceptions looks at the one drawn.
  // The cell is a copy, so the skill's own data keeps its choices.
  cell.RandomParticleId();
  const auto* replaced = IsNoReplaceParticle(cell.particleId) ? nullptr : target.buffMgr->ReplacedHitParticle();
  CheckTarget(target).dealEffects.OnHitParticle(replaced ? *replaced : cell);
}

void AttackReleasePackage::OnHitMaterialTrams(BattleHero& target, std::string_view materialTransData, float duration) {
  CheckTarget(target).dealEffects.OnHitMaterialTrans(materialTransData, duration);
}

bool AttackReleasePackage::IsNoReplaceParticle(int particleId) {
  return std::ranges::count(TableParticleBlo::GetExceptNormalParticles(), particleId) > 0;
}

// Doesn't check for duplicates. IsLastHeroLeft compares counts, so each target must be reported
// once.
void AttackReleasePackage::OnDealSingelHero(BattleHero& target) { doneHeros.emplace_back(&target); }
