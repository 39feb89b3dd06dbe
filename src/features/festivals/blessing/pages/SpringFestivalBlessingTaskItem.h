/*
 * One row of the task list. The page fills it through Refresh, finds it again by its task id when
 * a reward arrives, and can mark it taken in place without building the list anew.
 */
#pragma once
#include "engine/text/Text.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/rewards/RewardMarks.h"

struct TableBlessTask;

// A task of the blessing festival.
class SpringFestivalBlessingTaskItem : public Component {
 public:
  void Refresh(const TableBlessTask& task, RewardState state);
  void ShowTaken() { marks->SetMain(RewardState::Taken); }
  int TaskId() const { return taskId; }

 private:
  void OnClickGetButton();

  Ui<Text> Name{this, "Name"}, Details{this, "Details"};
  Ui<CommonIconCreateTools> itemRoot{this, "itemRoot"};
  Ui<RewardMarks> marks{this, "marks", &SpringFestivalBlessingTaskItem::OnClickGetButton};
  int taskId = -1;
};
