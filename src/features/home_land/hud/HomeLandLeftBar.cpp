#include "features/home_land/hud/HomeLandLeftBar.h"

#include "features/town/left_bar/TownLeftBar.h"
#include "features/town/SlideAway.h"
#include "framework/events/EventManager.h"

static Class<HomeLandLeftBar> homeLandLeftBarEntry{"HomeLandLeftBar"};

void HomeLandLeftBar::OnCreate() {
  buttonTweener->SetEnabled(false);
  tabsTweener->SetEnabled(false);
  taskTab->leftBar = this;
  for (int i = 0; i < toggles.Count(); ++i) {
    toggles[i].onChange.Add([this, i](bool) { OnToggleValue(i); });
    toggles[i].node.Add<PressedAgain>().again = [this, i] { OnToggleValue(i); };
  }
}

// Its tab is switched off while it is out of view, and would not learn of new tasks.
void HomeLandLeftBar::OnEnable() {
  On(CommonEvent::ON_TASK_TASKLIST_UPDATE_DONE, [this] { taskTab->Refresh(); });
  On(CommonEvent::On_RefreshTownLeftBarTaskTab, [this] { taskTab->Refresh(); });
}

void HomeLandLeftBar::Show() { OpenTabInternal(activeTabType, false); }

void HomeLandLeftBar::OpenTabInternal(TabType tabType, bool userClick) {
  activeTabType = tabType;
  taskTab->Init();
  taskTab->IsShow() ? taskTab->ReShow(userClick) : taskTab->Show(userClick);
  taskTab->Refresh();
}

void HomeLandLeftBar::SetShowHideAnim(bool isToShow) {
  if (isToShow != isShow) OnShowHideBtn();
}

void HomeLandLeftBar::OnShowHideBtn() {
  buttonTweener->Play(isShow);
  Run(SlideAway(*tabsTweener, isShow));
  for (Toggle* toggle : toggles) toggle->SetInteractable(!isShow);
  isShow = !isShow;
}

void HomeLandLeftBar::OnToggleValue(int tab) {
  const auto type = static_cast<TabType>(tab);
  if (GetToggle(type).On()) OpenTabInternal(type, true);
}
