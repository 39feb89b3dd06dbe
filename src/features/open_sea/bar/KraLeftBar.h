#pragma once
#include "features/town/left_bar/ModeLeftBar.h"

class KraLeftBarTaskTab : public ModeTaskTab {
  TaskType Type() const override { return TaskType::KRA_TASK; }
  const char* PageOfAll() const override { return "KraTaskPage"; }
};

// What the pages over the open sea and its islands have at their left edge.
class KraLeftBar : public ModeLeftBar {
 public:
  void Show();  // slides it in
  void Hide() { isShow = false; }

 private:
  ModeTaskTab& TaskTab() const override { return *taskTab; }
  Ui<KraLeftBarTaskTab> taskTab{this, "taskTab"};
};
