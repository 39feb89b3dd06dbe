#pragma once
#include "features/tasks/pages/board/SingleTaskDetial.h"
#include "features/tasks/pages/board/SingleTaskItem.h"

// The errands for one player.
class SingleTaskPanel : public Component {
 public:
  void Show(const msg::SCGetDailyTaskList& list);

 private:
  void RefreshTop(const msg::SCGetDailyTaskList& list);

  Ui<Text> reciveText{this, "reciveText"}, refreshText{this, "refreshText"};
  Ui<Node> diamondObj{this, "diamondObj"}, freshObj{this, "freshObj"};  // whether the next refresh costs something
  Cell<SingleTaskItem> task{this, "task"};
  Ui<SingleTaskDetial> detial{this, "detial"};
};
