/*
 * Scans every tower chapter for the most demanding one that a fight power covers.
 */
#include "queries/TableCrawlTowerBlo.h"

int TableCrawlTowerBlo::GetFightPowerMaxChapter(int fightPower) {
  const TableCrawlTowerChapter* hardest = nullptr;
  for (const auto* chapter : tableCrawlTowerChapterDao) {
    // Starts from 0 and compares strictly, so on a tie the earlier row stays, and a chapter
    // recommending 0 is not chosen. With recommendations of 100, 200 and 300, a power of 250 picks
    // the 200 chapter, whatever the row order.
    const bool isHarder = chapter->recFightPower > FieldOr(hardest, &TableCrawlTowerChapter::recFightPower, 0);
    if (chapter->chapterId <= 100 && chapter->recFightPower <= fightPower && isHarder) hardest = chapter;
  }
  return FieldOr(hardest, &TableCrawlTowerChapter::chapterId, 0);
}
