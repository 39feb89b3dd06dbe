/*
 * Fills a task row that has a detail part, and opens or folds that part. The button flips it and,
 * after opening, scrolls the list to the row.
 */
#include "features/tasks/pages/book/UITaskListItem.h"

#include "common/UICommonMethod.h"
#include "features/tasks/TaskDataHelper.h"
#include "ui/lists/UGUIScrollView.h"

static Class<UITaskListItem> uiTaskListItemEntry{"UITaskListItem"};

void UITaskListItem::SetData(const TaskLocal& task) {
  TaskListItemBase::SetData(task);
  taskDescLabel = TaskDataHelper::GetTaskStatusDesc(task);
  briefTargetDescLabel = TaskDataHelper::GetTaskTargetDesc(task, "#533e27", "#a04204");
  briefTargetDescLabel.SetActive(task.taskState != TaskState::TASK_FAIL);
  // Each fill folds the row, so a refresh of the list also closes what the player had opened.
  Unfold(false);
}

void UITaskListItem::OnDetailButtonClick() {
  const bool isOpen = !detailUIRoot->Active();
  Unfold(isOpen);
  if (!isOpen) return;
  CallLater(0, [this] {  // it has its new size then
    // A row that lies in no UGUIScrollView unfolds without scrolling.
    if (auto* list = node.GetAbove<UGUIScrollView>()) UICommonMethod::ScrollToItem(list->ScrollRect(), &node);
  });
}

void UITaskListItem::Unfold(bool isOpen) {
  detailUIRoot->SetActive(isOpen);
  detailButtonText_Detail->SetActive(!isOpen);
  detailButtonText_Collapse->SetActive(isOpen);
}
