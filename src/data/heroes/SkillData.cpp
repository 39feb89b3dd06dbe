/*
 * Combines a skill's table row with its hero's state: the level cap, what the next level costs and
 * demands, and whether the skill can be raised now. A level change through SetLevel runs
 * Recompute, which refreshes costs, limits and property lists, while SetLevelMax sets the level
 * alone. IsCanLevelUp compares those stored limits with the hero's present values. Hero and row
 * may both be missing, so the methods check for them before use.
 */
#include "data/heroes/SkillData.h"

#include "base/Text.h"
#include "data/heroes/HeroData.h"
#include "protocol/hero.h"
#include "queries/TableHeroSkillBlo.h"
#include "queries/TableSailorBlo.h"
#include "tables/TableHeroPromote.h"
#include "tables/TableSailorSkill.h"
#include "tables/TableTextBlo.h"

using enum msg::SkillType;

SkillData::SkillData(int skillId, Handle<HeroData> hero)
    : skillId(skillId), ownHero(hero), dictData(TableHeroSkillBlo::GetTableSkill(skillId)) {
  // Without a row the fields keep their defaults and Recompute does not run.
  if (!dictData) return;
  const TableSkill& row = *dictData;
  skillName = row.skillName;
  skillIcon = row.skillIcon;
  skillType = row.skillType;
  skillStep = row.skillStep;
  skillCostType = row.skillCostType;
  const auto pieces = text::Split(row.skillDesc, "$", text::Empty::Drop);
  // Of several pieces the second is shown: "a$b$c" gives b, while a plain "a" gives a.
  if (!pieces.empty()) skillDesc = pieces[pieces.size() > 1 ? 1 : 0];
  specialSkill = row.specialSkill;
  costActionPoint = row.costActionPoint;
  isFinal = row.isFinal > 0;
  isSuperUltimate = row.ultimateType > 0;
  skillViewHierarychy = row.viewHierarychy;
  skillViewVertical = row.viewVertical;
  maxLevel = row.maxLevel;
  // Has to follow skillCostType, which picks the cap, and precede Reset, whose limits are looked
  // up by maxLevel.
  SetSkillMaxLevel();
  preSkillIds = row.preSkillId;
  Range = GetSkillRange();
  Reset();
}

void SkillData::SetSkillMaxLevel() {
  if (!ownHero || ownHero->promotionLevel < 1) return;
  const auto* row = Find(tableHeroPromoteDao.GetByOneIndex(ownHero->heroId), &TableHeroPromote::promotionLevel,
                         ownHero->promotionLevel);
  if (!row) return;
  if (skillCostType == 1 || skillCostType == 2) maxLevel = row->positiveSkillImprove;
  if (skillCostType == 3) maxLevel = row->passiveSkillImprove;
}

void SkillData::SetInstData(const msg::Skill& inst) {
  // A switchType of 0 means on; a skill without a switch is on whatever was sent.
  isSwitchOn = !IsSkillHaveSwitch() || inst.switchType == 0;
  SetLevel(inst.level);
}

void SkillData::SetLevel(int value) {
  level = value;
  Recompute();
}

// Relies on levelUpLimitLevel from the last Recompute, which after a Reset is the hero level that
// unlocking takes. Costs and limits are not refreshed here.
void SkillData::SetLevelMax() { level = ownHero && ownHero->level < levelUpLimitLevel ? 0 : maxLevel; }

void SkillData::Recompute() {
  ParseLevelUpCostValues();
  ParseLevelUpLimitValues();
  skillAdditionProperty = dictData ? dictData->PropList : "";
  skillAdditionPropertyPercent = dictData ? dictData->PropPercentList : "";
}

void SkillData::ParseLevelUpCostValues() {
  // At level 4 this asks for the row of level 5; no row means a cost of 0.
  const auto* cost = TableHeroSkillBlo::GetTableLevelUpCost(level < 1 ? 1 : level + 1, skillCostType);
  levelUpCostSkillPoint = cost ? cost->skillPoint : 0;
  levelUpCostCoin = cost ? cost->levelUpCost : 0;
}

TableSkillLevelupUnlock* SkillData::UnlockRow(int skillLevel) const {
  return TableHeroSkillBlo::GetTableSkillLevelUpUnlock(skillLevel, skillStep, maxLevel);
}

void SkillData::ParseLevelUpLimitValues() {
  // Breach, star, promotion and awakening hold back only the unlocking. From level 1 on their
  // limits are 0, so they no longer stop IsCanLevelUp.
  const bool locked = level < 1 && dictData;
  levelUpLimitLevel = FieldOr(UnlockRow(level < 1 ? 1 : level + 1), &TableSkillLevelupUnlock::heroLevel, 0);
  levelUpLimitBreach = locked ? dictData->unlockHeroBreachLevel : 0;
  levelUpLimitStar = locked ? dictData->unlockHeroStarNum : 0;
  levelUpLimitPromotion = locked ? dictData->unlockHeroPromotionLevel : 0;
  unlockHeroAwakeLevel = locked ? dictData->unlockHeroAwakeLevel : 0;
}

bool SkillData::IsCanLevelUp() const {
  if (IsRelatedSkill() || IsLevelMax() || !ownHero) return false;
  const HeroData& hero = *ownHero;
  if (hero.level < levelUpLimitLevel || hero.breachLevel < levelUpLimitBreach || hero.star < levelUpLimitStar ||
      hero.promotionLevel < levelUpLimitPromotion || hero.awakeLevel < unlockHeroAwakeLevel) {
    return false;
  }
  if (IsUnlock()) return true;
  // Predecessors matter only for the first level. With level 0 here, a predecessor capped at 10
  // must have reached level 3; one that the hero lacks does not block.
  return std::ranges::all_of(preSkillIds, [&](int id) {
    const auto before = hero.GetSkillById(id);
    return !before || before->level - level >= GetPreSkillLimitLevelDelta(before->maxLevel);
  });
}

int SkillData::GetPreSkillLimitLevelDelta(int maxLevel) {
  if (maxLevel < 5 || maxLevel > 30) return 0;
  return maxLevel >= 20 ? 5 : maxLevel >= 10 ? 3 : 1;
}

std::shared_ptr<SkillData> SkillData::Clone() const {
  // The constructor starts again at level 0, so SetLevel has to bring over the level with its
  // costs and limits. The links point to the same passives, not to copies.
  auto copy = std::make_shared<SkillData>(skillId, ownHero);
  copy->effectPassiveSkills = effectPassiveSkills;
  copy->SetLevel(level);
  copy->isSwitchOn = isSwitchOn;
  return copy;
}

bool SkillData::IsSkillHaveSwitch() const { return FieldOr(dictData, &TableSkill::needSwitch, 0) > 0; }
int SkillData::GetSkillCostAnger() const { return FieldOr(dictData, &TableSkill::costAnger, 0); }
int SkillData::GetCoolDownNum() const { return FieldOr(dictData, &TableSkill::cooldown, 0); }
int SkillData::GetSailorSkillId() const { return FieldOr(dictData, &TableSkill::SailorSkillId, 0); }
int SkillData::GetBelongSkillId() const { return FieldOr(dictData, &TableSkill::belongSkillId, 0); }
bool SkillData::IsRelatedSkill() const { return FieldOr(dictData, &TableSkill::isRelationSkill, 0) > 0; }
bool SkillData::IsExtensionSkill() const { return FieldOr(dictData, &TableSkill::isExtensionSkill, 0) > 0; }
bool SkillData::IsEquiped() const { return ownHero && ownHero->IsSkillequiped(*this); }

std::span<const int> SkillData::GetPassiveEffectSkillId() const {
  return FieldOr(dictData, &TableSkill::effectSkillId, {});
}

int SkillData::GetSkillRange() const {
  const TableSkill* row = dictData;
  if (skillType == passive_skill) {
    // A passive takes the range of the first skill it strengthens.
    const auto strengthened = GetPassiveEffectSkillId();
    row = TableHeroSkillBlo::GetTableSkill(strengthened.empty() ? 0 : strengthened.front());
  }
  if (!row) return -1;
  return FieldOr(TableSailorBlo::GetTableSailorSkill(row->SailorSkillId), &TableSailorSkill::SelectRuleMuti, -1);
}

int SkillData::GetSkillCostActionAdditionPoint() const {
  if (skillType != default_skill && skillType != normal_skill) return 0;
  int points = 0;
  for (const auto& link : effectPassiveSkills) {
    const auto passive = link.lock();
    // A passive that is gone, locked or switched off adds nothing: with 2 and 3 points and the
    // second one off, the sum is 2.
    if (passive && passive->IsUnlock() && passive->isSwitchOn) points += passive->costActionPoint;
  }
  return points;
}

std::string SkillData::GetSkillTypeName() const {
  return dictData ? T(fmt::format("skillTypeName_{}", skillType)) : "<tableNull>";
}
