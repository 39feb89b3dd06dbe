/*
 * Lists the heroes won from the rookie pool with quality, name and time. The page takes the
 * records as its parameter, turns their order round and lets the scrolling list refresh an item
 * for each record it displays.
 */
#include "features/recruit/rookie/RookieRecruitRecordPage.h"

#include "data/common/Qualities.h"
#include "features/recruit/RecruitUtility.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableHeroBlo.h"

static PageClass<RookieRecruitRecordPage> rookieRecruitRecordPageEntry{"NewPlayerRecruitRecordPage", PopUp};

void RookieRecruitRecordItem::Refresh(const msg::HadNewbieRecruitInfo& info) {
  const auto* hero = TableHeroBlo::GetTableHero(info.heroId);
  if (!hero) return Log::Error("heroid不存在：{}", int{info.heroId});
  qualityText = std::string(CommonMethod::HeroQualityToString(hero->quality));
  heroName = std::string(hero->heroName);
  time = ServerTimerTool::Java2CSTimeLocale(info.recruitTime).Text();
  // The colour index is the distance from superiorrare: that quality gives 0, one step lower gives
  // 1.
  const Color color = RecruitUtility::RecordColor(msg::HeroQuality::superiorrare - hero->quality);
  for (auto* text : {&qualityText, &heroName, &time}) (*text)->SetColor(color);
}

RookieRecruitRecordPage::Parameter RookieRecruitRecordPage::Sample() {
  Parameter records;
  // The last digit of the id sets the age in days, a day being 86,400,000 milliseconds: 111002 was
  // won two days ago.
  for (const int hero : {111002, 111003, 112004, 111001, 114003})
    records.push_back(msg::HadNewbieRecruitInfo{
        .heroId = hero, .recruitTime = ServerTimerTool::CurrentUTCJavaTime() - hero % 10 * int64_t{86'400'000}});
  return records;
}

void RookieRecruitRecordPage::DoOpen() {
  QXPage::DoOpen();
  auto records = Param<Parameter>();
  // Reverses a copy, so the parameter keeps its order if the page opens again.
  std::ranges::reverse(records);
  title = T("RookieRecruitRecordTitle", records.size());
  scrollView.Show(records, [](RookieRecruitRecordItem& item, const auto& record) { item.Refresh(*record); });
}
