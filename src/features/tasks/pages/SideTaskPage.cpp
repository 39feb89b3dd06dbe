/*
 * Slides the page in and out and has the split screen move along with it. SlideOut only starts the
 * way back; Close follows when the tween has finished.
 */
#include "features/tasks/pages/SideTaskPage.h"

#include "features/home_land/Events.h"
#include "scene/cameras/SplitScreenManager.h"

void SideTaskPage::OnDisable() { SplitScreenManager::Instance().ResetValue(); }

void SideTaskPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::On_TaskPageShouldClose, &SideTaskPage::SlideOut);
  SlideIn();
}

void SideTaskPage::DoClose(bool immediately) {
  SplitScreenManager::Instance().CloseTween();
  QXPage::DoClose(immediately);
}

void SideTaskPage::SlideIn() {
  // The page may be reopened while it slides out, and the Close left from that would shut it after
  // sliding in.
  tweenAnim->RemoveOnFinished({this, &SideTaskPage::Close});
  tweenAnim->Sample(0, false);
  tweenAnim->PlayForward();
  SplitScreenManager::Instance().OpenTween(-SplitScreenManager::ShiftBeside(bgRect->rect->Size().x));
}

void SideTaskPage::SlideOut() {
  tweenAnim->SetOnFinished({this, &SideTaskPage::Close});
  tweenAnim->PlayReverse();
  SplitScreenManager::Instance().CloseTween();
}
