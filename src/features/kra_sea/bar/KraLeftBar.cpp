/*
 * Runs the sliding bar and its one tab: Show brings the bar into view if needed and opens the
 * active tab, while a press on the toggle opens it as a user's click.
 */
#include "features/kra_sea/bar/KraLeftBar.h"

#include "features/town/SlideAway.h"

static Class<KraLeftBar> kraLeftBarEntry{"KraLeftBar"};

void KraLeftBar::OnCreate() {
  taskTab->leftBar = this;
  buttonTweener->SetEnabled(false);
  tabsTweener->SetEnabled(false);
  Toggle& toggle = toggles[0];
  toggle.onChange.Add([this](bool) { OnToggleValue(TabType::TaskTab); });
  toggle.node.Add<PressedAgain>().again = [this] { OnToggleValue(TabType::TaskTab); };
}

void KraLeftBar::Show() {
  if (!isShow) OnShowHideBtn();
  OpenTabInternal(activeTabType, false);
}

void KraLeftBar::OpenTabInternal(TabType tabType, bool userClick) {
  activeTabType = tabType;
  taskTab->Init();
  taskTab->IsShow() ? taskTab->ReShow(userClick) : taskTab->Show(userClick);
  taskTab->Refresh();
}

void KraLeftBar::OnToggleValue(TabType tabType) {
  if (toggles[std::to_underlying(tabType)].On()) OpenTabInternal(tabType, true);
}

void KraLeftBar::OnShowHideBtn() {
  // Both tweens and the toggles read the old isShow, so it flips last. Going from shown to hidden,
  // the toggles are locked.
  buttonTweener->Play(isShow);
  Run(SlideAway(*tabsTweener, isShow));
  for (Toggle* toggle : toggles) toggle->SetInteractable(!isShow);
  isShow = !isShow;
}
