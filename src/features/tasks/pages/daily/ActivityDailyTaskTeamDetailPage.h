#pragma once
#include "features/tasks/pages/daily/ActivityDailyTaskDetailPage.h"

// For a team: whoever takes the task takes it for all.
class ActivityDailyTaskTeamDetailPage : public ActivityDailyTaskDetailPage {
  msg::DailyActivityModuleType Module() const override { return msg::DailyActivityModuleType::DAILY_TEAM_TASK; }
  ExplainType Rules() const override;
  void HideHint() const override;
  void RefreshUI(const msg::DailyActivityInfo& info, const msg::SpecialInformation& special) override;
  void OnAcceptButtonClick() override;
  void LookForTeam();

  int dailyActivityTaskMinLevel = 0;
};
