/*
 * Fills the row of one blessing task and asks for its reward on a click. Refresh has to come
 * first, as it stores the id that the click sends.
 */
#include "features/festivals/blessing/pages/SpringFestivalBlessingTaskItem.h"

#include "network/Talk.h"
#include "protocol/blessing.h"
#include "tables/ItemStrings.h"
#include "tables/TableBlessTask.h"

static Class<SpringFestivalBlessingTaskItem> springFestivalBlessingTaskItemEntry{"SpringFestivalBlessingTaskItem"};

void SpringFestivalBlessingTaskItem::Refresh(const TableBlessTask& task, RewardState state) {
  taskId = task.id;
  Name = std::string(task.title);
  Details = text::Format(task.description, task.num);
  itemRoot = CommonMethod::ParseItemBase(task.reward);
  marks->SetMain(state);
}

// The row's mark stays as it is until Refresh brings a new state.
void SpringFestivalBlessingTaskItem::OnClickGetButton() { Ask(msg::CSBlessGetTaskReward{.taskId = taskId}); }
