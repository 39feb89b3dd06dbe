/*
 * Turns one table row into a release that is ready to use, with its text cells parsed and its
 * defaults filled in. The row is kept by pointer and still read later for the weight and the
 * select rule, so it must outlive the release.
 */
#include "battle/skills/BattleHeroSkillRelease.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "battle/projectiles/ProjData.h"
#include "battle/skills/BattleHeroSkill.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "tables/CellFaults.h"
#include "tables/TableSailorSkillRelease.h"

// A displacement limit of 0 or less means no limit. The count is 0 for an empty release and at
// least 1 otherwise; it reads isEmptyRelease, which must therefore stay declared before it.
BattleHeroSkillRelease::BattleHeroSkillRelease(const TableSailorSkillRelease& row, BattleHeroSkill& owner)
    : ownSkill(&owner),
      dictData(&row),
      releaseId(row.ReleaseId),
      releaseTime(row.ReleaseTime),
      hitParticleCell(row),
      displacementValue(Battlefield::VectorOf(row.DisplacementFactor)),
      displacementLimitHeight(row.DisplacementLimit > 0 ? row.DisplacementLimit : std::numeric_limits<float>::max()),
      isEmptyRelease(row.IsEmptyRelease > 0),
      isBuffEffect(row.IsBuffEffect > 0),
      releaseCountNum(isEmptyRelease ? 0 : std::max(HowMany(row.ReleaseEffectNum, 100), 1)) {
  if (owner.ownHero->camp == FightCampEnum::Right) displacementValue.x = -displacementValue.x;
  auto delay = text::Split(row.DealDelay, ",");
  // Missing parts become empty and fall back to 0: "1,0.2" gives BEFORE_2_AFTER, 0.2 and 0.
  delay.resize(3);
  delayType = SkillReleaseDelayDealType{text::ParseOr(delay[0], 0)};
  delayTime = text::ParseOr(delay[1], 0.f);
  delayRandomNum = text::ParseOr(delay[2], 0);
  // Comes last, since ProjData is handed this release and should find its fields set.
  if (row.ProjParticleId > 0) projData = std::make_unique<ProjData>(*this);
}

BattleHeroSkillRelease::~BattleHeroSkillRelease() = default;

int BattleHeroSkillRelease::GetReleaseWeight() const { return std::max(dictData->ReleaseWeight, 1); }
int BattleHeroSkillRelease::GetReleaseSelectRule() const { return dictData->ReleaseSelectRule; }
