#pragma once
#include "features/tasks/pages/book/UIMainTaskListItem.h"
#include "features/tasks/pages/book/UIPlotTaskListItem.h"
#include "features/tasks/pages/book/UITaskTabBase.h"

// The main story, which has one task at a time.
class UIMainTaskTab : public UITaskTabBase {
 public:
  void Refresh() override;

 private:
  Ui<UIMainTaskListItem> mainTaskListItem{this, "mainTaskListItem"};
};

// The timed adventure, likewise.
class UIPlotTaskTab : public UITaskTabBase {
 public:
  void Refresh() override;

 private:
  Ui<UIPlotTaskListItem> plotTaskListItem{this, "plotTaskListItem"};
  Ui<Node> noPlotTaskTab{this, "noPlotTaskTab"};
};
