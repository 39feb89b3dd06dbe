/*
 * Fetches a row of the hero expedition skills table by its id.
 */
#pragma once
#include "tables/TableHeroExpeditionSkills.h"

struct TableHeroExpeditionSkillsBlo {
  static TableHeroExpeditionSkills* GetTableHeroExpeditionSkillId(int id) {
    return tableHeroExpeditionSkillsDao.GetById(id);
  }
};
