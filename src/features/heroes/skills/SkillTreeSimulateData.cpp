/*
 * Keeps a plan of skill levels for a hero, apart from the hero's real ones. The constructor clones
 * the skills and then has the saved plan loaded. SkillCanSetThisLevel answers whether a level is
 * allowed, while SetLocalSkill applies one without asking, so callers have to check first.
 * skillPoint holds what the plan has left and moves with each change of level; the Judge methods
 * compare the plan with the hero or with what was saved.
 */
#include "features/heroes/skills/SkillTreeSimulateData.h"

#include "features/heroes/skills/SaveSimulateSkillTree.h"
#include "features/heroes/skills/SkillPrice.h"
#include "tables/TableConfig.h"
#include "tables/TableSkill.h"

SkillTreeSimulateData::SkillTreeSimulateData(std::shared_ptr<HeroData> hero)
    : originHero(std::move(hero)),
      skillPoint(originHero->skillPoint + originHero->addSkillPoint),
      knownPoints(PointsOfHero()) {
  for (const auto& skill : originHero->skillInfo) simulateSkills.push_back(skill->Clone());
  SaveSimulateSkillTree::GetSimulateData(originHero->heroId, *this);
}

std::shared_ptr<SkillData> SkillTreeSimulateData::GetSimulateSkillById(int skillId) const {
  return Find(simulateSkills, &SkillData::skillId, skillId);
}

bool SkillTreeSimulateData::SkillCanSetThisLevel(int skillId, int level) const {
  const auto skill = GetSimulateSkillById(skillId);
  // An unknown skill sets no bar, and SetLocalSkill ignores it.
  if (!skill) return true;
  if (skill->IsRelatedSkill() || level > skill->maxLevel) return false;
  const HeroData& hero = *originHero;
  const TableSkill* row = skill->dictData;
  // Level 0 asks nothing of the hero, so a skill can be taken back whatever the hero has reached.
  // Points are not looked at in this method.
  if (level > 0 && row &&
      (hero.level < HeroLevelFor(*skill, level) || hero.breachLevel < row->unlockHeroBreachLevel ||
       hero.star < row->unlockHeroStarNum || hero.promotionLevel < row->unlockHeroPromotionLevel))
    return false;
  const bool isReady = std::ranges::all_of(skill->preSkillIds, [&](int id) {
    const auto before = GetSimulateSkillById(id);
    // Skills required beforehand must have reached the limit for their own maximum; one that the
    // plan lacks does not hold this one back.
    return !before || before->level >= SkillData::GetPreSkillLimitLevelDelta(before->maxLevel);
  });
  // Matters only for a skill not yet unlocked in the plan.
  if (!skill->IsUnlock() && !isReady) return false;
  // At the limit or above, the skills built on this one keep their footing. Were the limit 3,
  // going from 4 to 3 would pass, but going to 2 is refused while a learned skill beyond the first
  // step requires this one.
  if (level >= SkillData::GetPreSkillLimitLevelDelta(skill->maxLevel)) return true;
  return std::ranges::none_of(simulateSkills, [&](const auto& other) {  // which are built on this one
    return other->IsUnlock() && other->skillStep != 1 && std::ranges::count(other->preSkillIds, skillId) > 0;
  });
}

void SkillTreeSimulateData::SetLocalSkill(int skillId, int level, bool isOn) {
  const auto skill = GetSimulateSkillById(skillId);
  if (!skill) return;
  // Must run before SetLevel, as the price starts from the old level. If levels 2 and 3 cost 2 and
  // 3 points, going from 1 to 3 takes 5; going back has a price of -5, which returns them.
  skillPoint -= SkillPrice::Of(*skill, skill->level, level).points;
  skill->SetLevel(level);
  skill->SetSwitch(isOn);
}

void SkillTreeSimulateData::ResetSimulateSkill() {
  for (const auto& skill : simulateSkills) {
    const int first = SkillPrice::FreeLevels(*skill);
    // A first-step skill still at level 0 lies below its free level 1. Without this test its price
    // would be negative and would take points away.
    if (skill->level > first) skillPoint += SkillPrice::Of(*skill, first, skill->level).points;
    skill->SetLevel(first);
    skill->SetSwitch(false);
  }
}

int SkillTreeSimulateData::PointsOfHero() const {
  // Counts unspent points and those put into skills, so the sum does not move when the hero spends
  // some: 4 left and 5 spent make 9, as do 3 and 6.
  int points = originHero->skillPoint + originHero->addSkillPoint;
  for (const auto& skill : originHero->skillInfo) {
    const int first = SkillPrice::FreeLevels(*skill);
    if (skill->level > first) points += SkillPrice::Of(*skill, first, skill->level).points;
  }
  return points;
}

void SkillTreeSimulateData::TakeUpGains() {
  const int now = PointsOfHero();
  // Only the difference since the last call is added, so the plan's own spending stays. If the sum
  // goes from 9 to 11, the plan gets 2 more, and a second call adds nothing.
  skillPoint += now - std::exchange(knownPoints, now);
}

std::vector<msg::Ref<msg::SkillLevelUp>> SkillTreeSimulateData::GetLevelChange() const {
  std::vector<msg::Ref<msg::SkillLevelUp>> changes;
  for (const auto& skill : simulateSkills) {
    // Skills whose level is unchanged are listed too.
    changes.push_back(msg::SkillLevelUp{
        .skillId = skill->skillId, .level = skill->level, .switchType = skill->IsSkillHaveSwitch() ? 1 : 0});
  }
  return changes;
}

bool SkillTreeSimulateData::JudgeSkillChangeDifference() const {
  return SaveSimulateSkillTree::JudgeSkillDifference(originHero->heroId, simulateSkills);
}

static int FreeResetLevel(int quality) {
  switch (quality) {
    case msg::HeroQuality::rare: return TableConfig::RFreeResetSkillLevel;
    case msg::HeroQuality::superrare: return TableConfig::SRFreeResetSkillLevel;
    case msg::HeroQuality::superiorrare: return TableConfig::SSRFreeResetSkillLevel;
    default: return 30;
  }
}

bool SkillTreeSimulateData::JudgeChangeNeedItem() const {
  // Up to and including the limit no item is needed. With a limit of 30, a hero of level 31 needs
  // one as soon as a single skill is planned lower than it is; raising skills never calls for it.
  if (originHero->level <= FreeResetLevel(originHero->heroQuality)) return false;
  return std::ranges::any_of(originHero->skillInfo, [&](const auto& skill) {
    const auto planned = GetSimulateSkillById(skill->skillId);
    return planned && planned->level < skill->level;
  });
}

bool SkillTreeSimulateData::JudgeSkillTreeNotDifferent() const {
  return std::ranges::all_of(originHero->skillInfo, [&](const auto& skill) {
    const auto planned = GetSimulateSkillById(skill->skillId);
    // Only levels count: a plan that differs just in a switch is reported as not different.
    return !planned || planned->level == skill->level;
  });
}
