#include "features/home_land/tasks/HomeRightTaskPage.h"

#include "scene/cameras/SplitScreenManager.h"

static PageClass<HomeRightTaskPage> homeRightTaskPageEntry{"HomeRightTaskPage", PopUp};

void HomeRightTaskPage::OnDisable() { SplitScreenManager::Instance().ResetValue(); }

void HomeRightTaskPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::On_TaskPageShouldClose, &HomeRightTaskPage::CloseTween);
  ShowTaskTab(TabType::Daily);
  PlayTween();
}

void HomeRightTaskPage::DoClose(bool immediately) {
  dailyTab->Hide();
  SplitScreenManager::Instance().CloseTween();
  QXPage::DoClose(immediately);
}

void HomeRightTaskPage::ShowTaskTab(TabType tab) {
  taskTabToggles[std::to_underlying(tab)].SetQuiet(true);
  dailyTab->Show();
  if (Params().Is<HomeRightTaskPageParam>()) dailyTab->FocusOnTask(Param<HomeRightTaskPageParam>().taskId);
}

void HomeRightTaskPage::PlayTween() {
  tweenAnim->RemoveOnFinished({this, &HomeRightTaskPage::Close});
  tweenAnim->Sample(0, false);
  tweenAnim->PlayForward();
  SplitScreenManager::Instance().OpenTween(-SplitScreenManager::ShiftBeside(bgRect->rect->Size().x));
}

void HomeRightTaskPage::CloseTween() {
  tweenAnim->SetOnFinished({this, &HomeRightTaskPage::Close});
  tweenAnim->PlayReverse();
  SplitScreenManager::Instance().CloseTween();
}
