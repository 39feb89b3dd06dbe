#pragma once
#include "base/Find.h"
#include "tables/TableLimitedRecruitHeroIcon.h"
#include "tables/TableRecruitParticle.h"
#include "tables/TableSuperiorRecruit.h"

namespace msg {
struct RecruitInfo;
}

struct TableRecruitsBlo {
  static std::string_view GetIconNameByHeroId(int heroId) {
    return FieldOr(tableLimitedRecruitHeroIconDao.GetById(heroId), &TableLimitedRecruitHeroIcon::icon, {});
  }
  static TableRecruitParticle* GetTableRecruitParticle(int heroId) { return tableRecruitParticleDao.GetById(heroId); }
  static int GetPromoteRecruitLastRewardDoTimes(const msg::RecruitInfo& info);  // of the hero chosen in that pool
  static int GetSuperiorRecruitLastRewardDoTimes() {
    return FieldOr(Last(tableSuperiorRecruitDao), &TableSuperiorRecruit::doTimes, 0);
  }
};
