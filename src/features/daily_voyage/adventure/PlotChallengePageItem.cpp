/*
 * Draws a chapter's button and keeps the chapter's id and state for later clicks and highlighting.
 */
#include "features/daily_voyage/adventure/PlotChallengePageItem.h"

#include "ui/texts/ArabicToCHSParser.h"

static Class<PlotChallengePageItem> plotChallengePageItemEntry{"PlotChallengePageItem"};

void PlotChallengePageItem::InitItem(const msg::AdventureChapterBreif& chapter) {
  chapterId = chapter.chapterId;
  state = chapter.state;
  chapterText = "Chapter " + ArabicToCHSParser::ParseInt(chapterId);
  chaptIconTexKit = chapter.picture;
  lockImg.SetActive(IsLocked(state));
  clearImg.SetActive(state == int(ChapterState::finished));
  acceptableImg.SetActive(state == int(ChapterState::canReceive));
}

void PlotChallengePageItem::SetHighLighten(bool isChosen) {
  // Relies on the state from InitItem, so that must run first, as it does in ShowGroup. A locked
  // chapter keeps its normal image even when chosen.
  const bool isLit = isChosen && !IsLocked(state);
  highLightenImg.SetActive(isLit);
  normalLightenImgImg.SetActive(!isLit);
}
