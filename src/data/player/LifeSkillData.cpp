#include "data/player/LifeSkillData.h"

#include "base/Find.h"
#include "base/Log.h"
#include "data/red_points/RedPointTips.h"
#include "tables/TableLifeSkillLevel.h"

using enum msg::LifeSkillType;

void LifeSkillData::InitData(std::vector<msg::Ref<msg::LifeSkill>> skills) {
  lifeSkills = std::move(skills);
  CheckRedPoint();
}

void LifeSkillData::SetLifeSkill(const msg::Ref<msg::LifeSkill>& lifeSkill) {
  if (!lifeSkill) return Log::Warning("LifeSkill is null");
  for (auto& held : lifeSkills) {
    if (held->skillType != lifeSkill->skillType) continue;
    held = lifeSkill;
    break;
  }
  CheckRedPoint();
}

msg::Ref<msg::LifeSkill> LifeSkillData::GetLifeSkillByType(int type) const {
  return Find(lifeSkills, &msg::LifeSkill::skillType, type);
}

void LifeSkillData::CheckRedPoint() const {
  static const std::map<int, int> points{{LIFE_SKILL_FELLING, msg::RedPointType::LIFE_SKILL_LUMBER},
                                         {LIFE_SKILL_GATHER, msg::RedPointType::LIFE_SKILL_COLLECT},
                                         {LIFE_SKILL_FISHING, msg::RedPointType::LIFE_SKILL_FISH},
                                         {LIFE_SKILL_MINING, msg::RedPointType::LIFE_SKILL_MINING}};
  for (const auto& skill : lifeSkills) {
    const auto* row = First(tableLifeSkillLevelDao.GetByTwoIndex(skill->skillType, skill->level));
    const auto point = points.find(skill->skillType);
    if (row && row->exp != -1 && skill->exp >= row->exp && point != points.end()) ShowRedPoint(point->second, true);
  }
}
