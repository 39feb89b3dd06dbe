/*
 * Joins the heroes of the shown group with their table rows for videos and backgrounds.
 * ShownHeroes picks the ids for both lists, at most two, and heroes without a row are left out.
 */
#include "features/recruit/video/VideoRecruitTableUtility.h"

#include "base/Find.h"
#include "features/recruit/video/VideoRecruitNetwork.h"
#include "tables/TableVideoRecruitConfig.h"
#include "tables/TableVideoRecruitUI.h"
#include "tables/TableVideoRecruitVideo.h"

std::string VideoRecruitTableUtility::ConfigValue(int id) {
  // A missing row gives an empty text, so callers can compare or parse the result without a check
  // of their own.
  return std::string(FieldOr(tableVideoRecruitConfigDao.GetById(id), &TableVideoRecruitConfig::value, ""));
}

// Before the server has told of the groups the first two heroes of a table stand for them.
std::vector<int> VideoRecruitTableUtility::ShownHeroes(std::vector<int> ids) {
  const auto& pool = VideoRecruitNetwork::Instance();
  // Once a pool is known its heroes replace the table's, even if there are none.
  if (pool.recruitInfo) ids = pool.HeroIds();
  ids.resize(std::min<size_t>(ids.size(), 2));
  return ids;
}

std::vector<const TableVideoRecruitVideo*> VideoRecruitTableUtility::GetVideoPathTable() {
  std::vector<const TableVideoRecruitVideo*> rows;
  for (const int hero : ShownHeroes(Each(tableVideoRecruitVideoDao, &TableVideoRecruitVideo::id)))
    if (const auto* row = tableVideoRecruitVideoDao.GetById(hero)) rows.push_back(row);
  return rows;
}

VideoRecruitTableUtility::VideoTable VideoRecruitTableUtility::GetVideoPathTableOne(int member) {
  const auto rows = GetVideoPathTable();
  const auto* row = At(rows, member);
  // A member beyond the rows gets a table of empty texts.
  return row ? VideoOf(*row) : VideoTable();
}

std::vector<VideoRecruitTableUtility::HeroChangeData> VideoRecruitTableUtility::GetTableHeroChange() {
  constexpr int firstBackground = 6;
  const bool isTold = bool(VideoRecruitNetwork::Instance().recruitInfo);
  std::vector<HeroChangeData> heroes;
  for (const int hero : ShownHeroes(Each(tableVideoRecruitUIDao, &TableVideoRecruitUI::id))) {
    // With a known pool the first hero gets row 6 and the second row 7, counted by the heroes
    // already added; before that both get row 6.
    const int background = firstBackground + (isTold ? static_cast<int>(heroes.size()) : 0);
    if (tableVideoRecruitUIDao.GetById(hero)) heroes.push_back({ConfigValue(background), hero});
  }
  return heroes;
}
