/*
 * Declares the task row with a foldable detail part and the two captions of its button.
 */
#pragma once
#include "features/tasks/pages/book/TaskListItemBase.h"

// A task that unfolds to tell everything about itself.
class UITaskListItem : public TaskListItemBase {
 public:
  void SetData(const TaskLocal& task) override;
  void Unfold(bool isOpen);

 private:
  void OnDetailButtonClick();

  Ui<Text> briefTargetDescLabel{this, "briefTargetDescLabel"};
  Ui<Button> detailButton{this, "detailButton", &UITaskListItem::OnDetailButtonClick};
  Ui<Node> detailButtonText_Detail{this, "detailButtonText_Detail"};
  Ui<Node> detailButtonText_Collapse{this, "detailButtonText_Collapse"};
  // Its active state is the only record of whether the row is open; the button reads it to decide.
  Ui<Node> detailUIRoot{this, "detailUIRoot"};
};
