#include "features/recruit/VideoRecruitTableUtility.h"

#include "tables/TableVideoRecruitConfig.h"
#include "tables/TableVideoRecruitUI.h"

std::string VideoRecruitTableUtility::ConfigValue(int id) {
  const TableVideoRecruitConfig* row = tableVideoRecruitConfigDao.GetById(id);
  return row ? std::string(row->value) : "";
}

std::vector<VideoRecruitTableUtility::HeroChangeData> VideoRecruitTableUtility::GetTableHeroChange() {
  NOT_BUILT("the heroes of the video recruit's current group");
  constexpr int firstBackground = 6;
  std::vector<HeroChangeData> heroes;
  for (const TableVideoRecruitUI* row : tableVideoRecruitUIDao) {
    if (heroes.size() < 2) heroes.push_back({ConfigValue(firstBackground), row->id});
  }
  return heroes;
}
