/*
 * Fills one sheet of the book from a chapter: texts, icon, lock hint and rewards.
 */
#include "features/daily_voyage/adventure/PlotChallengePageChapter.h"

#include "tables/TableTextBlo.h"

static Class<PlotChallengePageChapter> plotChallengePageChapterEntry{"PlotChallengePageChapter"};

void PlotChallengePageChapter::InitChapterDetail(const msg::AdventureChapterInfo& chapter,
                                                 const std::string& iconName) {
  curChaptName = chapter.taskName;
  curChaptDesc = chapter.taskDesc;
  curChaptIconTexKit = iconName;
  InitCurChapterTaskDesc(*chapter.breif);
  InitCurChapterRewards(chapter.rewards);
}

void PlotChallengePageChapter::InitCurChapterTaskDesc(const msg::AdventureChapterBreif& chapter) {
  // IsLocked covers just the two states handled below, so a visible hint always gets a fresh text.
  // A chapter 5 that waits for its predecessor names chapter 4; one that waits for its day names
  // openNeedDay.
  chapterHintText.SetActive(IsLocked(chapter.state));
  if (chapter.state == int(ChapterState::previousNotFinished)) {
    chapterHintText = T("Plot_Challenge_Prev_Not_Finished", chapter.chapterId - 1);
  } else if (chapter.state == int(ChapterState::timeNotReached)) {
    chapterHintText = T("Plot_Challenge_Time_Not_Reached", chapter.openNeedDay);
  }
}

void PlotChallengePageChapter::InitCurChapterRewards(const ItemList& rewardsList) {
  // An empty list is logged and never reaches the icons, which keep what they had.
  if (rewardsList.empty()) return Log::Error("航海历险当前章节的奖励信息错误！");
  curChaptReward = rewardsList;
}
