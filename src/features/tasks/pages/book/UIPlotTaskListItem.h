/*
 * Declares a task row that adds a chapter line, a finished mark and a button text chosen by state.
 */
#pragma once
#include "features/tasks/pages/book/TaskListItemBase.h"

// The task of the timed adventure.
class UIPlotTaskListItem : public TaskListItemBase {
 public:
  void SetData(const TaskLocal& task) override;

 private:
  Ui<Text> chapterDescLabel{this, "chapterDescLabel"}, hasFinishedTxt{this, "hasFinishedTxt"};
  Ui<Text> acceptGotoBtnTxt{this, "acceptGotoBtnTxt"};
};
