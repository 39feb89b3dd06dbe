/*
 * Stages the single player's task page as a book. BeginShow hides the contents and plays the
 * opening effect, whose callback starts OpenBook, and that shows the contents and then the picture
 * after two waits.
 */
#include "features/tasks/pages/daily/ActivityDailyTaskPersonDetailPage.h"

#include "features/tasks/pages/crusade/PersonTaskBook.h"
#include "features/tasks/TaskLogic.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<ActivityDailyTaskPersonDetailPage> activityDailyTaskPersonDetailPageEntry{
    "ActivityDailyTaskPersonDetailPage", PopUp};

ExplainType ActivityDailyTaskPersonDetailPage::Rules() const { return ExplainType::DailyTaskPerson; }
void ActivityDailyTaskPersonDetailPage::HideHint() const {
  TaskLogic::Instance().SetShowDailyTaskPersonTaskHint(false);
}

void ActivityDailyTaskPersonDetailPage::BeginShow() {
  showHideContents->SetActive(false);
  const auto effect =
      UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_DailyTaskDetailOpen, openEffectAnchor,
                                           {this, &ActivityDailyTaskPersonDetailPage::OnEffectShowCallback});
  // Without an effect, or with one already over, the book is opened from here, so the contents
  // don't stay hidden.
  if (!effect || effect->IsOver()) Run(OpenBook());
}

void ActivityDailyTaskPersonDetailPage::OnEffectShowCallback(Node& effect) {
  // The effect is brought to a fixed rotation, scale and place under its anchor before the waits
  // begin.
  effect.SetLocalRotation({});
  effect.SetLocalScale(Vec3::one);
  effect.SetLocalPosition({0, 0, 200});
  Run(OpenBook());
}

Routine ActivityDailyTaskPersonDetailPage::OpenBook() {
  // With the default delays the contents appear after 1.2 seconds and the picture 0.5 seconds
  // later, at 1.7.
  co_await Seconds(showPageDelay);
  showHideContents->SetActive(true);
  co_await Seconds(showDianEffectDelay);
  PersonTaskBook::PlayPicture(*dianEffectAnchor);
}

void ActivityDailyTaskPersonDetailPage::OnAcceptButtonClick() {
  Close();
  PersonTaskBook::Accept();
}
