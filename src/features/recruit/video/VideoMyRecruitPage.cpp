#include "features/recruit/video/VideoMyRecruitPage.h"

#include "features/recruit/RecruitUtility.h"
#include "features/recruit/video/VideoRecruitNetwork.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableHeroBlo.h"

static PageClass<VideoMyRecruitPage> videoMyRecruitPageEntry{"VideoMyRecruitPage", PopUp};

void VideoMyRecruitItem::Show(int heroId, int64_t javaTime) {
  const int order = FieldOr(TableHeroBlo::GetTableHero(heroId), &TableHero::cardOrderId, 0);
  const int rank = order < 1000 ? 0 : order < 10'000 ? 1 : 2;
  constexpr const char* letters[] = {"SSR", "SR", "R"};
  name0 = std::string(TableHeroBlo::GetHeroName(heroId));
  ssr = letters[rank];
  time = ServerTimerTool::Java2CSTimeLocale(javaTime).Text();
  for (auto* text : {&name0, &ssr, &time}) (*text)->SetColor(RecruitUtility::RecordColor(rank));
}

void VideoMyRecruitPage::Sample() { Ask(msg::CSGetRecruitInfo{.recruitType = msg::RecruitType::VIDEORECRUIT}); }

void VideoMyRecruitPage::DoOpen() {
  QXPage::DoOpen();
  On(&VideoMyRecruitPage::SCGetVideoRecruitRecord);
  Ask(msg::CSGetVideoRecruitRecord{.activityAwardId = VideoRecruitNetwork::Instance().ActivityAwardId()});
}

void VideoMyRecruitPage::SCGetVideoRecruitRecord(const msg::SCGetVideoRecruitRecord& reply) {
  std::vector<std::pair<int, int64_t>> lines;
  for (const auto& record : reply.records | std::views::reverse)
    for (const int hero : record->ids | std::views::reverse) lines.emplace_back(hero, record->time);
  father.Show(lines, [](VideoMyRecruitItem& item, const auto& line) { item.Show(line.first, line.second); });
  allCount = T("VideoRecruitAllCount", lines.size());
}
