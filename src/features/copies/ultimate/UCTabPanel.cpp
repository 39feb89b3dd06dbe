/*
 * Shows the chapter tabs and turns a press into a request to the server. The pressed tab is marked
 * at once, and marked again from the shared data when the request is over.
 */
#include "features/copies/ultimate/UCTabPanel.h"

#include "features/copies/ultimate/TableUltimateChallengeBlo.h"
#include "features/copies/ultimate/UltimateChallengeData.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<UCTabItem> uCTabItemEntry{"UCTabItem"};
static Class<UCTabPanel> uCTabPanelEntry{"UCTabPanel"};

void UCTabItem::SetData(int chapterId) {
  ChapterId = chapterId;
  const auto* row = TableUltimateChallengeBlo::GetChapterInfo(chapterId);
  TitleTxt = row ? std::string(row->chapterNumTitle) : "";
}

void UCTabItem::SetSelected(int chapterId) {
  ActiveObj = ChapterId == chapterId ? theme::Paint::Ribbon : theme::Paint::Card;
}

void UCTabPanel::Init() {
  ItemPrefab.Show(Data<UltimateChallengeData>().Chapters(), [this](UCTabItem& tab, const auto& chapter) {
    tab.SetData(chapter->ChapterId);
    tab.clicked = {this, &UCTabPanel::OnClickTab};
  });
}

void UCTabPanel::OnClickTab(int chapterId) {
  // Openness goes by position in the list, not by id: with chapters 1, 2 and 3, a press on 3 gives
  // the tip and sends nothing. SelectChapter itself does not check this.
  constexpr int open = 2;
  const auto& chapters = Data<UltimateChallengeData>().Chapters();
  const auto isOpen = Find(chapters | std::views::take(open), &UltimateChapter::ChapterId, chapterId);
  if (isOpen) {
    SelectChapter(chapterId);
  } else {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip("notopenyield");
  }
}

void UCTabPanel::Mark(int chapterId) {
  for (const auto& tab : ItemPrefab.Shown()) tab->SetSelected(chapterId);
}

Routine UCTabPanel::Turn(int chapterId) {
  // Marked before the wait, so that the press shows an effect even while the answer is on its way.
  Mark(chapterId);
  co_await UltimateChallengeData::CSUltimateActivityInfo(chapterId);
  Mark(Data<UltimateChallengeData>().CurSelectedChapterId());  // the one before, if the server did not tell of it
}

template ClassInfo& ClassInfo::Of<UCTabItem>();
template ClassInfo& ClassInfo::Of<UCTabPanel>();
