/*
 * Gathers the lookups of the UR recruit tables, so that callers needn't know the daos behind them.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableURRecruitConfig.h"
#include "tables/TableURRecruitHeroPreview.h"
#include "tables/TableURRecruitSkillIntroduce.h"
#include "tables/TableURRecruitUI.h"
#include "tables/TableURRecruitVideo.h"

struct TableURRecruitBlo {
  static TableURRecruitConfig* GetConfigInfoById(int id) { return tableURRecruitConfigDao.GetById(id); }
  static Rows<TableURRecruitConfig> GetConfigs() { return tableURRecruitConfigDao.CacheList(); }
  /* URRecruitData passes the hero's id here, so these rows are keyed by hero. */
  static TableURRecruitUI* GetUIInfoById(int id) { return tableURRecruitUIDao.GetById(id); }
  static TableURRecruitVideo* GetVideoInfoById(int id) { return tableURRecruitVideoDao.GetById(id); }
  /* Goes through an index rather than the row's id, so it may find several rows, of which the
     first is taken. */
  static TableURRecruitHeroPreview* GetHeroInfoById(int heroId) {
    return First(tableURRecruitHeroPreviewDao.GetByOneIndex(heroId));
  }
  static TableURRecruitSkillIntroduce* GetSkillInfoById(int skillId) {
    return tableURRecruitSkillIntroduceDao.GetById(skillId);
  }
};
