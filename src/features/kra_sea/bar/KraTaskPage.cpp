/*
 * Shows the open-sea tasks in a panel that slides in while the scene shifts aside, and slides both
 * back on closing. CloseTween plays the panel in reverse and leaves the real Close to the end of
 * that tween.
 */
#include "features/kra_sea/bar/KraTaskPage.h"

#include "scene/cameras/SplitScreenManager.h"

static Class<KraDailyTaskTab> kraDailyTaskTabEntry{"KraDailyTaskTab"};
static const PageClass<KraTaskPage> kraTaskPageEntry{"KraTaskPage", PopUp};

void KraDailyTaskTab::Refresh() {
  static constexpr TaskState shown[] = {TaskState::TASK_ACCEPTABLE, TaskState::TASK_DOING, TaskState::TASK_OK};
  ShowTasks(shown);
}

void KraDailyTaskTab::FocusOnTask(int taskId) {
  for (auto* item : node.GetAllBelow<UITaskListItem>()) {
    if (item->TaskId() == taskId) item->Unfold(true);
  }
  UITaskListTab::FocusOnTask(taskId);
}

void KraTaskPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::On_TaskPageShouldClose, &KraTaskPage::CloseTween);
  dailyTab->Show();
  if (Params().Is<KraTaskPageParam>()) dailyTab->FocusOnTask(Param<KraTaskPageParam>().taskId);
  PlayTween();
}

void KraTaskPage::DoClose(bool immediately) {
  dailyTab->Hide();
  // Repeated here for a close that did not come through CloseTween, so that the scene still moves
  // back.
  SplitScreenManager::Instance().CloseTween();
  QXPage::DoClose(immediately);
}

void KraTaskPage::OnDisable() { SplitScreenManager::Instance().ResetValue(); }

void KraTaskPage::PlayTween() {
  // A Close left over from an earlier CloseTween would otherwise shut the page as soon as it had
  // slid in.
  tweenAnim->RemoveOnFinished({this, &KraTaskPage::Close});
  tweenAnim->Sample(0, false);
  tweenAnim->PlayForward();
  SplitScreenManager::Instance().OpenTween(-SplitScreenManager::ShiftBeside(bgRect->rect->Size().x));
}

void KraTaskPage::CloseTween() {
  tweenAnim->SetOnFinished({this, &KraTaskPage::Close});
  tweenAnim->PlayReverse();
  SplitScreenManager::Instance().CloseTween();
}
