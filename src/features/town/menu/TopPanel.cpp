/*
 * Folds and unfolds three groups of town widgets in the same way: a tap flips a flag, and the
 * flag's new value picks the direction of a SlideAway tween. TopPanel also swaps its red points at
 * once, while TopBtnsExtract swaps in a small fixed row that has to wait for the slide.
 */
#include "features/town/menu/TopPanel.h"

#include "features/town/SlideAway.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "startup/Events.h"
#include "startup/updates/AssetDownloadDriver.h"
#include "tables/TableTextBlo.h"
#include "ui/pages/PageManager.h"

static Class<TopBtnsExtract> topBtnsExtractEntry{"TopBtnsExtract"};
static Class<TopPanel> topPanelEntry{"TopPanel"};
static Class<RightGroup> rightGroupEntry{"RightGroup"};

void TopBtnsExtract::OnEnable() {
  topBtnsExtractBtn.SetActive(SwitchManager::Instance().GetSwitchStates("TopBtnsExtractBtn"));
  topBtnsFixedRoot.SetActive(!isExtract);  // the page may have gone while the strip was folding
}

void TopBtnsExtract::OnExtractButtonClick() {
  isExtract = !isExtract;
  Run(ChangeState());
}

// Brings the view in line with isExtract without flipping it, so OnStart can use it for the first
// state and a tap for later ones.
Routine TopBtnsExtract::ChangeState() {
  arrow->SetLocalScale({1, isExtract ? 1.f : -1.f, 1});
  extractBtnText = T(isExtract ? "TopBtnsExtractBtn_Up" : "TopBtnsExtractBtn_Down");
  // Unfolding hides the fixed row at once; folding brings it back only 0.3 seconds after the slide
  // starts.
  if (isExtract) topBtnsFixedRoot.SetActive(false);
  Run(SlideAway(*topBtnsTweenPos, !isExtract));
  if (isExtract) co_return;
  co_await Seconds(0.3f);
  if (!isExtract) topBtnsFixedRoot.SetActive(true);  // else it was unfolded meanwhile
}

void TopPanel::OnCreate() {
  m_buttonRotation->SetEnabled(false);
  lifeTween->SetEnabled(false);
}

void TopPanel::OnEnable() {
  const auto& downloads = AssetDownloadDriver::Instance();
  On(CommonEvent::ON_RESOURCE_DOWNLOAD_END, &TopPanel::OnResExtendUpdateEnd);
  downloadRes.SetActive(downloads.IsSilenceLoad() && !downloads.AllResLoaded());
}

void TopPanel::ShowTopPanel() {
  isShow = !isShow;
  m_buttonRotation->Play(!isShow);
  Run(SlideAway(*lifeTween, !isShow));
  redPoint_LifeSkill.SetActive(isShow);
  redPoint_TopBtns.SetActive(!isShow);
}

void TopPanel::OnButtonClick(std::string_view name) {
  if (name == "Title") OpenPage("TitlePage");
  if (name == "ResDownload") OpenPage("ResDownloadPage");
}

void RightGroup::ShowRightGroup() {
  isShow = !isShow;
  Run(SlideAway(*townTween, !isShow));
}
