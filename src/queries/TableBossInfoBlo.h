/*
 * Fetches boss rows and boss skill rows by id, from two separate tables.
 */
#pragma once
#include "tables/TableBossInfo.h"
#include "tables/TableBossSkillInfo.h"

struct TableBossInfoBlo {
  static TableBossInfo* GetTableBossInfo(int bossId) { return tableBossInfoDao.GetById(bossId); }
  static TableBossSkillInfo* GetTableBossSkillInfo(int bossSkillId) {
    return tableBossSkillInfoDao.GetById(bossSkillId);
  }
};
