#include "features/guide/skip_beginning/SkipNewUserPages.h"

#include "features/guide/SkipNewUserData.h"
#include "features/guide/SkipNewUserMgr.h"
#include "scene/SceneNames.h"
#include "startup/updates/AssetDownloadDriver.h"
#include "story/PlotManager.h"

static PageClass<SkipNewUserChossePage> skipNewUserChosseEntry{"SkipNewUser/SkipNewUserChossePage"};
static PageClass<SkipNewUserMessagePage> skipNewUserMessageEntry{"SkipNewUser/SkipNewUserMessagePage", PopUp};
static PageClass<SkipNewUserRewardGetPage> skipNewUserRewardGetEntry{"SkipNewUser/SkipNewUserRewardGetPage", PopUp};

static SkipNewUserMgr& Skipping() { return SkipNewUserMgr::Instance(); }

void SkipNewUserChossePage::DoOpen() {
  QXPage::DoOpen();
  tweenAlpha->ResetToBeginning();
  tweenAlpha->PlayForward();
  LeftTexture = SkipNewUserData::GetUpTextureIcon(true);
  RightTexture = SkipNewUserData::GetUpTextureIcon(false);
  for (const auto& [icon, isNewUser] : {std::pair(LeftCIcon.Get(), true), std::pair(RightCIcon.Get(), false)}) {
    if (const auto item = SkipNewUserData::GetShowRewardIcon(isNewUser)) icon->SetMain(*item);
  }
}

void SkipNewUserChossePage::OnClickNewUserRewBtn() { Run(Choose(true)); }

// Past the beginning the player needs all of the world.
void SkipNewUserChossePage::OnClickOldUserRewBtn() {
  const auto& driver = AssetDownloadDriver::Instance();
  if (!driver.AllResLoaded() && driver.CurrentState() != AssetUpdateState::Complete) return OpenPage("ResDownloadPage");
  Run(Choose(false));
}

Routine SkipNewUserChossePage::Choose(bool isNewUser) {
  if (!co_await Confirm(T(isNewUser ? "SkipNewUser_Tips_11" : "SkipNewUser_Tips_12"))) co_return;
  Skipping().SendCSSkipNewUser(isNewUser);
  Close();
}

void SkipNewUserChossePage::OnClickMsg() { MessagePage.SetActive(true); }
void SkipNewUserChossePage::OnClickMsgPageClose() { MessagePage.SetActive(false); }

// --- what was missed

void SkipNewUserMessagePage::DoOpen() {
  QXPage::DoOpen();
  constexpr int townAfterBeginning = 2, whatWasMissed = 602;
  if (CommonMethod::GetCurrentSceneId() != townAfterBeginning) return;
  cg->SetAlpha(0);
  const auto show = [page = Handle(this)] {
    if (!page) return SkipNewUserMgr::OpenGetRewardPage();
    page->node.SetActive(true);
    page->cg->SetAlpha(1);
  };
  const bool wasSeen = PlotManager::IsOnlyOncePlot(whatWasMissed) && PlotManager::IsPlotInHistory(whatWasMissed);
  if (wasSeen || !PlotManager::Instance().PlayPlotSequences({.plotSeqId = whatWasMissed, .onPreEndAction = show}))
    show();
}

void SkipNewUserMessagePage::OnClickCloseBtn() {
  SkipNewUserMgr::OpenGetRewardPage();
  SetAlwaysInMemory(false);
  Close();
}

// --- the reward

void SkipNewUserRewardGetPage::DoOpen() {
  QXPage::DoOpen();
  rewards = Skipping().GetReward();
}
