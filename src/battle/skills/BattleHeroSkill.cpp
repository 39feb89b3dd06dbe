/*
 * Prepares a skill for showing and answers what it costs and where its caster goes. The
 * constructor reads the tables once into lists of particles, releases and cues, the timed ones
 * sorted. In play, PlayParticle and PlayParticleOver start and end the effects, while the cost
 * methods combine table values with the owner's present state. The static position methods need no
 * skill at all, only the two units and the stand type.
 */
#include "battle/skills/BattleHeroSkill.h"

#include "base/Numbers.h"
#include "battle/skills/BattleHeroPassiveSkill.h"
#include "battle/skills/BattleHeroSkillContainer.h"
#include "battle/units/actors/ActorCell.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "battle/units/places/BattleHeroTransform.h"
#include "queries/TableSailorBlo.h"
#include "queries/TableSailorModelBlo.h"

namespace {
// The order is fixed, as these are matched against the numbers in the table's AttackStandType,
// from 0 to 5.
enum CastStand { AtHome, BeforeTarget, InTargetsRow, InTheMiddle, OnTarget, WhereItIs };

// AnimationInfo is either the id of an animation or, with IsHaveTrans set, that of a chain of
// steps, whose first step names the animation. A missing row on the way gives an empty name.
std::string FirstAnimationOf(int skillAnimationId) {
  const auto* row = TableSailorModelBlo::GetTableSailorSkillAnimation(skillAnimationId);
  if (!row) return {};
  int id = row->AnimationInfo;
  if (row->IsHaveTrans > 0) {
    const auto* step = First(TableSailorModelBlo::GetTableSailorModelTransTasks(id));
    if (!step) return {};
    id = step->FromMAId;
  }
  const auto* animation = TableSailorModelBlo::GetTableSailorModelAnimation(id);
  return std::string(FieldOr(animation, &TableSailorModelAnimation::AniName, ""));
}
}

// Members are set in the order of their declaration, so skillAnimationId is ready when
// skillAniName is looked up from it. The owner needs its fashionId by now, because ReadParticles
// chooses its row by that.
BattleHeroSkill::BattleHeroSkill(const TableSailorSkill& look, const TableSkill& rules, BattleHero& owner)
    : ownHero(&owner),
      dictData(&look),
      skillDictData(&rules),
      skillAniName(FirstAnimationOf(skillAnimationId)),
      specialCamOffset(Battlefield::VectorOf(look.SpecialCamOffset)) {
  ReadParticles();
  ReadReleases();
  ReadCues();
  for (std::string_view place : look.ForceSelfPosition) {
    if (!place.empty()) forceSelfPositions.push_back(Battlefield::VectorOf(place));
  }
}

void BattleHeroSkill::ReadParticles() {
  const auto add = [&](std::span<const int> ids, std::span<const std::string_view> bones, bool isBound) {
    // Ids and bones are paired by index and the surplus of the longer list is dropped: 3 ids with
    // 2 bones give 2 particles.
    for (size_t i = 0; i < std::min(ids.size(), bones.size()); ++i)
      skillParticleDatas.push_back({ids[i], std::string(bones[i]), isBound});
  };
  const auto read = [&](const auto& row) {
    add(row.Effects, row.EffBones, true);
    add(row.WEffects, row.WEffBones, false);
    // Only an effect from the WEffects list can be the first particle; without one the id stays 0.
    if (!row.WEffects.empty() && !row.WEffBones.empty()) firstParticleId = row.WEffects[0];
  };
  const int fashionId = ownHero->fashionId;
  // A row for the fashion replaces the skill's own particles altogether; nothing is merged.
  const auto* ofFashion = fashionId > 0 ? TableSailorBlo::GetTableSailorSkillExt(sailorSkillId, fashionId) : nullptr;
  if (ofFashion) {
    read(*ofFashion);
  } else {
    read(*dictData);
  }
}

void BattleHeroSkill::ReadReleases() {
  for (const auto* row : TableSailorBlo::GetTableSailorSkillReleasesBySkillId(sailorSkillId))
    allReleases.push_back(&releases.emplace_back(*row, *this));
  if (allReleases.empty()) return;
  // Sorting comes before the marks below, which rely on front and back being the earliest and the
  // latest.
  std::ranges::stable_sort(allReleases, {}, &BattleHeroSkillRelease::releaseTime);
  realReleases = All(allReleases, &BattleHeroSkillRelease::isEmptyRelease, false);
  for (const auto* release : realReleases) releaseTotalWeight += release->GetReleaseWeight();
  // The first may be an empty release, but the last is a real one. With an empty one at 0.2 and
  // real ones at 0.5 and 0.9, 0.2 is marked first and 0.9 last.
  allReleases.front()->isFirst = true;
  if (!realReleases.empty()) realReleases.back()->isLast = true;
  firstHitParticleId = allReleases.front()->hitParticleCell.particleId;
}

void BattleHeroSkill::ReadCues() {
  const auto stops = TableSailorBlo::GetTableSailorSkillReleaseHitStopBySkillId(sailorSkillId);
  hitStopInfos.assign(stops.begin(), stops.end());
  std::ranges::stable_sort(hitStopInfos, {}, &TableSailorSkillReleaseHitStop::HitStopTime);
  for (size_t i = 0; i < std::min(dictData->ShowCoverTime.size(), dictData->ShowCoverType.size()); ++i)
    qiepingCells.push_back({static_cast<float>(dictData->ShowCoverTime[i]), dictData->ShowCoverType[i]});
  std::ranges::stable_sort(qiepingCells, {}, &SkillQiepingCell::time);
}

void BattleHeroSkill::PlayParticle() {
  // Effects that have ended are dropped here, so the cache does not grow with every cast.
  std::erase_if(loopObjCache, [](const ParticlePlaying& play) { return !play.Get() || !play.Get()->IsValid(); });
  for (const ParticleCellData& cell : skillParticleDatas) {
    const Vec3 offset = cell.GetOffset(ownHero->camp);
    if (auto* particle = ownHero->PlayParticle(cell.particleId, cell.boneName, cell.isBindBone, offset, true))
      loopObjCache.emplace_back(*particle);
  }
}

void BattleHeroSkill::PlayParticleOver() {
  // The cache is emptied before any effect is ended, so nothing can find a half-ended list in it.
  for (const ParticlePlaying& play : std::exchange(loopObjCache, {})) {
    if (play.Get()) play.Get()->InValid();
  }
}

std::vector<Node*> BattleHeroSkill::GetParticleObj(int particleId) const {
  std::vector<Node*> nodes;
  for (const ParticlePlaying& play : loopObjCache) {
    if (play.Get() && play.Get()->ParticleId() == particleId) nodes.push_back(&play.Get()->node);
  }
  return nodes;
}

void BattleHeroSkill::Reset() {
  audioCtrl.Stop();
  PlayParticleOver();
}

// Units that the player does not lead are not held to any cost here. Anger counts in whole points:
// 99.9 does not pay for 100.
bool BattleHeroSkill::IsSkillCanCast() const {
  if (!ownHero->IsLedByPlayer()) return true;
  return GetActionPointCost() <= ownHero->fakeActionPoint && std::trunc(ownHero->anger) >= GetAngerCost();
}

// The owner's changes apply only in an active skill's slot, and the percentage is rounded up
// before the flat addition. A cost of 2 with 1 from passives, raised by 0.5, makes 4.5 and so 5;
// an addition of 1 gives 6.
int BattleHeroSkill::GetActionPointCost() const {
  const int cost = actionPointCost + passiveSkillCostActionPoint;
  if (!skillContainer || skillContainer->skillClass != SkillClassType::ActiveSkill) return cost;
  const float raised = (1 + ownHero->m_costActionPointPercent) * cost;
  return ToInt(std::ceil(raised)) + ownHero->additionCostActionPoint;
}

void BattleHeroSkill::AddEffectPassiveSkill(const BattleHeroPassiveSkill& passiveSkill) {
  // Adds up over calls, so the same passive added twice counts twice. The ids that the passive
  // affects are not compared here; that is left to the caller.
  passiveSkillCostActionPoint += passiveSkill.GetEffectAddtionSkillActionPoint();
}

BattleHeroSkillRelease* BattleHeroSkill::GetReleaseByReleaseId(int id) const {
  return Find(allReleases, &BattleHeroSkillRelease::releaseId, id);
}

const TableSailorSkillReleaseHitStop* BattleHeroSkill::GetHitStopByIndex(int index) const {
  return At(hitStopInfos, index);
}

float BattleHeroSkill::GetSpecialCamSkillSkipTimePoint() const {
  // A special camera without a time of its own gets 1. Any other skill returns the table's value,
  // even 0.
  return isSpecialCam && dictData->SpecialCamSkipTimePoint <= 0 ? 1 : dictData->SpecialCamSkipTimePoint;
}

// On a board the forced places are left unused, even where the table has them.
bool BattleHeroSkill::IsForceSelfPosition() const { return !forceSelfPositions.empty() && !Battlefield::IsBoard(); }

// For a target on the right at x 4 with radius 0.5 and a fix of 1, ahead is -1: BeforeTarget gives
// 4 - 1.5 = 2.5 and OnTarget, which leaves out the radius, 3. InTargetsRow and InTheMiddle measure
// from x 0 instead and give 1, the former keeping the target's z. An unknown type falls through to
// the default vector.
Vec3 BattleHeroSkill::SelectCastPosition(const BattleHero& source, const BattleHero& target, int attackStandType,
                                         float fix) {
  const Vec3 place = target.battleHeroTransform->GetDefaultStandPosition();
  const float ahead = target.camp == FightCampEnum::Left ? 1 : -1;  // where the target looks
  switch (attackStandType) {
    case AtHome: return source.battleHeroTransform->GetDefaultStandPosition();
    case BeforeTarget: return {place.x + ahead * (target.sailorActor->Radius() + fix), 0, place.z};
    case InTargetsRow: return {-ahead * fix, 0, place.z};
    case InTheMiddle: return {-ahead * fix, 0, 0};
    case OnTarget: return {place.x + ahead * fix, 0, place.z};
    case WhereItIs: return source.node.LocalPosition();
  }
  return {};
}

Vec3 BattleHeroSkill::SelectCastPositionCommon(const BattleHero& source, const BattleHero& target, int attackStandType,
                                               float fix) {
  if (attackStandType != BeforeTarget) return source.battleHeroTransform->GetDefaultStandPosition();
  // The direction comes from the target's rotation, not from its camp as above, so it holds for
  // whichever way the target is turned.
  const Vec3 ahead = target.node.LocalRotation() * Vec3::forward;
  return target.battleHeroTransform->GetDefaultStandPosition() + ahead * (target.sailorActor->Radius() + fix);
}
