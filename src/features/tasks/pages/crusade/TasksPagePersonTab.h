/*
 * Declares the solo tab as TasksPage drives it: it names its tab and its module, takes the answer
 * in Fill and tells when it can be shown.
 */
#pragma once
#include "features/tasks/pages/crusade/TasksSubContent.h"

// The daily task that the player does alone, or leaves to the crew.
class TasksPagePersonTab : public TasksSubContent {
 public:
  TasksPageTabType TabType() const override { return TasksPageTabType::DailyTaskPerson; }
  // TasksPage::Request sends this with its question, so it decides whose terms reach Fill.
  msg::DailyActivityModuleType Module() const override { return msg::DailyActivityModuleType::DAILY_PERSON_TASK; }

  void PreLoadTab() override;
  bool IsTabPreloadDone() const override { return _tabPreloadDone; }
  void Fill(const msg::DailyActivityInfo& info, const msg::SpecialInformation& special) override;
  void OnShowTab() override;
  void CloseTab() override;

 private:
  void OnAcceptButtonClick();
  void OnSweepButtonClick();
  void OnExplainButtonClick();

  Ui<Button> acceptButton{this, "acceptButton", &TasksPagePersonTab::OnAcceptButtonClick};
  Ui<Button> sweepButton{this, "sweepButton", &TasksPagePersonTab::OnSweepButtonClick};
  Ui<Button> explainButton{this, "explainButton", &TasksPagePersonTab::OnExplainButtonClick};
  Ui<Node> dianEffectAnchor{this, "dianEffectAnchor"};
  // False from PreLoadTab until Fill. A request that fails meanwhile closes the page.
  bool _tabPreloadDone = false;
};
