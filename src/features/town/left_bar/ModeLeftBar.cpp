/*
 * Drives the task bar of a mode. Events only mark the tab as stale; OnFrame then lets it redraw
 * and slides the bar in or out by whether tasks are left. A choice made with the button therefore
 * holds until the next news.
 */
#include "features/town/left_bar/ModeLeftBar.h"

#include "data/Events.h"
#include "features/tasks/Events.h"
#include "features/town/SlideAway.h"
#include "framework/events/EventManager.h"

void ModeLeftBar::OnCreate() {
  buttonTweener->SetEnabled(false);
  tabsTweener->SetEnabled(false);
  toggles[0].onChange.Add([this](bool) { OnToggleValue(); });
  // A press on a toggle that is already on changes nothing, so it needs its own route to the
  // handler.
  toggles[0].node.Add<PressedAgain>().again = [this] { OnToggleValue(); };
}

// The tab is switched off while it is out of view, and would not learn of new tasks.
void ModeLeftBar::OnEnable() {
  On(CommonEvent::ON_TASK_TASKLIST_UPDATE_DONE, [this] { TaskTab().Refresh(); });
  On(CommonEvent::On_RefreshTownLeftBarTaskTab, [this] { TaskTab().Refresh(); });
}

void ModeLeftBar::OnFrame() {
  if (TaskTab().RefreshIfDue()) SetShowHideAnim(!TaskTab().IsEmpty());
}

void ModeLeftBar::Show() { OpenTabInternal(false); }

void ModeLeftBar::OpenTabInternal(bool userClick) {
  ModeTaskTab& tab = TaskTab();
  tab.Init();
  if (tab.IsShow()) {
    tab.ReShow(userClick);
  } else {
    tab.Show(userClick);
  }
  tab.Refresh();
}

void ModeLeftBar::SetShowHideAnim(bool isToShow) {
  if (isToShow != isShow) OnShowHideBtn();
}

void ModeLeftBar::OnShowHideBtn() {
  // isShow still holds the old state until the last line: when shown, the bar slides out and the
  // toggle is locked.
  buttonTweener->Play(isShow);
  Run(SlideAway(*tabsTweener, isShow));
  toggles[0].SetInteractable(!isShow);
  isShow = !isShow;
}

void ModeLeftBar::OnToggleValue() {
  if (toggles[0].On()) OpenTabInternal(true);
}
