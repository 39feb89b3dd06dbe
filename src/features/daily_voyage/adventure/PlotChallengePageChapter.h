/*
 * Declares a sheet that is filled whole by one call, so the page can give its front and back
 * sheets the same chapter during a turn.
 */
#pragma once
#include "features/daily_voyage/adventure/PlotChallengePageItem.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIconCreateTools.h"

// A sheet of the adventure's book: what a chapter tells and what it pays.
class PlotChallengePageChapter : public Component {
 public:
  // Needs chapter.breif to be set, as it is dereferenced untested;
  // PlotChallengePage::SetCurrentChapter turns away chapters without it.
  void InitChapterDetail(const msg::AdventureChapterInfo& chapter, const std::string& iconName);

 private:
  void InitCurChapterTaskDesc(const msg::AdventureChapterBreif& chapter);
  void InitCurChapterRewards(const ItemList& rewardsList);

  Ui<Text> curChaptName{this, "curChaptName"}, curChaptDesc{this, "curChaptDesc"};
  Ui<TextureKit> curChaptIconTexKit{this, "curChaptIconTexKit"};
  Ui<CommonIconCreateTools> curChaptReward{this, "curChaptReward"};
  Ui<Text> chapterHintText{this, "chapterHintText"};
};
