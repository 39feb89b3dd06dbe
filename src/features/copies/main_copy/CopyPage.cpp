/*
 * Wraps the panel of the main copy in a page and passes the page's life on to it: opening, return,
 * refresh, covering and closing. The place to open travels as a CopyPageParam, which is handed to
 * the panel and then reset. Two events raise and lower the mask that blocks touches during a
 * chapter's opening effect.
 */
#include "features/copies/main_copy/CopyPage.h"

#include "features/copies/Events.h"
#include "features/guide/GuideManagerBase.h"
#include "framework/switches/ModuleEntrance.h"

static PageClass<CopyPage> copyPageEntry{"CopyPage"};

// New players are led through it from its beginning.
static const ModuleEntrance copyPageEntrance{
    "CopyPage", [](const ModuleArguments& arguments) {
      constexpr int firstCopyGuide = 22;
      // Opened without parameters, the page falls back to the default CopyPageParam, so the
      // remembered place is used and the argument is not.
      if (!GuideManagerBase::IsGuideComplete(firstCopyGuide)) return OpenPage("CopyPage");
      // Only the difficulty comes from the caller; the defaults give chapter 1 and section index
      // 1, the second section.
      OpenPage<CopyPage>({.isParamOpenPanel = true, .diff = msg::EpisodeDifficulty(arguments.Number(0))});
    }};

void CopyPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_SweepRaid_ChapterFisrtOpenEffectStart, &CopyPage::ChapterFistOpenStart);
  On(CommonEvent::ON_SweepRaid_ChapterFisrtOpenEffectEnd, &CopyPage::ChapterFistOpenEnd);
  // Lowers a mask that may still be up from an earlier showing.
  ChapterFistOpenEnd();
  mainCopyPanel->openParam = Params().GetOr(CopyPageParam());
  SetParams(CopyPageParam());  // it comes back to where the player has gone since
  mainCopyPanel->ShowTab("");
}

void CopyPage::DoReopen() {
  const auto called = Params().GetOr(CopyPageParam());
  // A return without a named place leaves the panel's openParam alone.
  if (called.isParamOpenPanel) mainCopyPanel->openParam = called;
  SetParams(CopyPageParam());
  mainCopyPanel->ReShowTab();
}

void CopyPage::DoRefresh() {
  mainCopyPanel->ComeToRest();
  mainCopyPanel->RefreshFightTimes();
}

void CopyPage::DoClose(bool immediately) {
  mainCopyPanel->CloseTab();
  QXPage::DoClose(immediately);
}

void CopyPage::NotifyCoverPageOpen(const std::string& coverPageName) {
  QXPage::NotifyCoverPageOpen(coverPageName);
  mainCopyPanel->OnOpenCoverPage();
}

void CopyPage::NotifyCoverPageRemove() {
  QXPage::NotifyCoverPageRemove();
  mainCopyPanel->OnRemoveCoverPage();
}
