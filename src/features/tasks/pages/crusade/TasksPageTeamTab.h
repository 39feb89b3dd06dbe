/*
 * Declares the team's tab on top of TasksSubContent. Module names the activity that the tab stands
 * for, and the page hands the data to Fill.
 */
#pragma once
#include "features/tasks/pages/crusade/TasksSubContent.h"

// The daily task that a team does together.
class TasksPageTeamTab : public TasksSubContent {
 public:
  TasksPageTabType TabType() const override { return TasksPageTabType::DailyTaskTeam; }
  msg::DailyActivityModuleType Module() const override { return msg::DailyActivityModuleType::DAILY_TEAM_TASK; }

  void Fill(const msg::DailyActivityInfo& info, const msg::SpecialInformation& special) override;
  void OnShowTab() override;

 private:
  void OnAcceptButtonClick();
  void AcceptAndClose();
  void OnSweepButtonClick();
  void OnExplainButtonClick();
  // Static, as it depends on the current scene's reputation and the switch, not on this tab's
  // data.
  static bool IsSweepOpen();

  Ui<Button> acceptButton{this, "acceptButton", &TasksPageTeamTab::OnAcceptButtonClick};
  Ui<Button> sweepBtn{this, "sweepBtn", &TasksPageTeamTab::OnSweepButtonClick};
  Ui<Button> explainButton{this, "explainButton", &TasksPageTeamTab::OnExplainButtonClick};
  // Both are written by Fill alone and stay 0 until it has run.
  int dailyActivityTaskMinLevel = 0, leftTimes = 0;
};
