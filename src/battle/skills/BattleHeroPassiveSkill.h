#pragma once
#include "tables/TableSkill.h"

// A skill that is never cast, but may make others dearer.
struct BattleHeroPassiveSkill {
  explicit BattleHeroPassiveSkill(int id) : skillId(id), dictSkillData(tableSkillDao.GetById(id)) {}
  std::span<const int> GetEffectSkillId() const {
    return dictSkillData ? dictSkillData->effectSkillId : std::span<const int>();
  }
  int GetEffectAddtionSkillActionPoint() const { return dictSkillData ? dictSkillData->costActionPoint : 0; }

  int skillId;
  const TableSkill* dictSkillData;
};
