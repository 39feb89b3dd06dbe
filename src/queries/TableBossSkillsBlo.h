/*
 * Fetches a boss skill row by its skill id.
 */
#pragma once
#include "tables/TableBossSkills.h"

struct TableBossSkillsBlo {
  static TableBossSkills* GetBossSkillsById(int skillId) { return tableBossSkillsDao.GetById(skillId); }
};
