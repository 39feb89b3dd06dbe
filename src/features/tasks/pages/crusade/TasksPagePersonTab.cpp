/*
 * Fills and runs the tab of the daily task done alone. PreLoadTab marks it as not ready, and Fill
 * sets the terms and marks it ready, for which the page waits before showing it.
 */
#include "features/tasks/pages/crusade/TasksPagePersonTab.h"

#include "common/PageShortcuts.h"
#include "common/UICommonMethod.h"
#include "data/settings/GameUserData.h"
#include "features/tasks/DailyActivityManager.h"
#include "features/tasks/DispatchPageParams.h"
#include "features/tasks/pages/crusade/PersonTaskBook.h"
#include "features/tasks/pages/crusade/TasksPage.h"
#include "protocol/task.h"
#include "ui/shared_pages/ExplainType.h"

static Class<TasksPagePersonTab> tasksPagePersonTabEntry{"TasksPagePersonTab"};

void TasksPagePersonTab::PreLoadTab() {
  // Hidden until Fill knows whether sweeping is open, so that an earlier answer does not linger.
  sweepButton.SetActive(false);
  _tabPreloadDone = false;
  TasksSubContent::PreLoadTab();
}

void TasksPagePersonTab::Fill(const msg::DailyActivityInfo& info, const msg::SpecialInformation& special) {
  // The festival's item, if there is one, stands before the usual rewards.
  ItemList rewards = DailyTaskTerms::FestivalDrop(FestivalDropType::PERSONAL_TASK);
  std::ranges::copy(CommonMethod::ParseItemBase(info.reward), std::back_inserter(rewards));
  terms->Show(info, special, rewards);
  sweepButton.SetActive(special.openSweep == 1);
  // Set last, when the terms are in place, because ChangeTab shows the tab on this sign.
  _tabPreloadDone = true;
}

void TasksPagePersonTab::OnShowTab() {
  TasksSubContent::OnShowTab();
  formationBtn.SetActive(Account().isClassicServer);
  On([this](const msg::SCDailyTaskSweep&) { Refresh(); });
  PersonTaskBook::PlayPicture(*dianEffectAnchor);
}

void TasksPagePersonTab::CloseTab() {
  // OnShowTab plays a picture on this anchor each time, so the old one has to go.
  UICommonMethod::DestroyAllChildren(dianEffectAnchor);
  TasksSubContent::CloseTab();
}

void TasksPagePersonTab::OnAcceptButtonClick() {
  ParentPage().Close();
  PersonTaskBook::Accept();
}

void TasksPagePersonTab::OnSweepButtonClick() {
  if (!DailyActivityManager::Instance().CheckCanDoDailyTaskSweep(true)) return;
  OpenPage("DisPatchStartPage", DisPatchStartPageParam{.taskType = msg::TaskType::LOOPONE});
}

void TasksPagePersonTab::OnExplainButtonClick() { CommonMethod::OpenExplainPage(ExplainType::DailyTaskPerson); }
