#pragma once
#include "features/welfare/carnival/CarnivalSpecialItem.h"
#include "protocol/carnival.h"
#include "ui/rewards/CommonTaskItem.h"

// A task of the carnival, with the experience that it gives. "Go" is raised with the type of the task.
class NewOpenServiceCarnivalTaskItem : public CommonTaskItem {
 public:
  void SetData(const msg::CarnivalTask& task);
  int TaskId() const { return curTaskId; }

 private:
  Ui<CarnivalSpecialItem> carnivalSpecialItem{this, "carnivalSpecialItem"};
  int curTaskId = 0;
};
