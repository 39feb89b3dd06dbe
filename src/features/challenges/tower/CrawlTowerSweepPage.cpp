/*
 * Lists what a sweep brought, one row for each chapter from the first to the last swept, both
 * included. The page is given only chapter numbers and reads the rewards from the chapter table.
 */
#include "features/challenges/tower/CrawlTowerSweepPage.h"

#include "queries/TableCrawlTowerBlo.h"
#include "tables/ItemStrings.h"
#include "ui/effects/UIEffectManager.h"

static Class<CrawlTowerSweepItem> crawlTowerSweepItemEntry{"CrawlTowerSweepItem"};
static PageClass<CrawlTowerSweepPage> crawlTowerSweepPageEntry{"CrawlTowerSweepPage", PopUp};

void CrawlTowerSweepItem::Show(int chapterId, std::string_view rewards) {
  constexpr size_t fitting = 3;
  const auto items = CommonMethod::ParseItemBase(rewards);
  chapterNameLable = T("CrawlTopwerPassChapter", chapterId);
  content = items;
  scrollRect->SetHorizontal(items.size() > fitting);
}

void CrawlTowerSweepPage::DoOpen() {
  QXPage::DoOpen();
  if (Params().IsNone()) return Close();
  const auto param = Param<Parameter>();
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_crawtower_paiqianwancheng);
  const auto chapters = All(tableCrawlTowerChapterDao, [&](const TableCrawlTowerChapter& row) {
    return row.chapterId >= param.fromChapterId && row.chapterId <= param.toChapterId;
  });
  // First victories are taken to run from the list's front to the end of the sweep, so the front
  // must be the lowest. With chapters 1 to 5 and a list of 4 and 5, rows 1 to 3 show reward, 4 and
  // 5 firstReward; an empty list sets a limit that keeps rows on reward.
  const int firstNew = param.isFirstPassList.empty() ? std::numeric_limits<int>::max() : param.isFirstPassList.front();
  scrollView.Show(chapters, [=](CrawlTowerSweepItem& row, const auto& chapter) {
    row.Show(chapter->chapterId, chapter->chapterId >= firstNew ? chapter->firstReward : chapter->reward);
  });
}

template ClassInfo& ClassInfo::Of<CrawlTowerSweepItem>();
