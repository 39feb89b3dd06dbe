/*
 * Fills the row of the timed adventure after the base class has set the common parts.
 */
#include "features/tasks/pages/book/UIPlotTaskListItem.h"

#include "data/activities/RoadToStrongData.h"
#include "ui/kit/Dress.h"
#include "ui/texts/ArabicToCHSParser.h"

using enum msg::TaskState;

static Class<UIPlotTaskListItem> uiPlotTaskListItemEntry{"UIPlotTaskListItem"};

void UIPlotTaskListItem::SetData(const TaskLocal& task) {
  TaskListItemBase::SetData(task);
  const bool isFinished = task.taskState == TASK_FINISHED;
  // The chapter number comes from RoadToStrongData, not from the task.
  chapterDescLabel = "Chapter " + ArabicToCHSParser::ParseInt(Data<RoadToStrongData>().curAdventChapt());
  hasFinishedTxt = dress::Caption("已完成");
  hasFinishedTxt.SetActive(isFinished);
  // Every state but TASK_ACCEPTABLE gets the second wording, a finished task included.
  acceptGotoBtnTxt = dress::Caption(task.taskState == TASK_ACCEPTABLE ? "接受任务" : "前往完成");
}
