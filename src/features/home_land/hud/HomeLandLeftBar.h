/*
 * Fits the general left bar to the home land: the tab names its task type and the page listing all
 * tasks, and the bar hands over that tab.
 */
#pragma once
#include "features/town/left_bar/ModeLeftBar.h"

class HomeLandLeftBarTaskTab : public ModeTaskTab {
  TaskType Type() const override { return TaskType::HOME_TASK; }
  const char* PageOfAll() const override { return "HomeRightTaskPage"; }
};

// The home land's tasks at the left edge.
class HomeLandLeftBar : public ModeLeftBar {
  ModeTaskTab& TaskTab() const override { return *taskTab; }
  Ui<HomeLandLeftBarTaskTab> taskTab{this, "taskTab"};
};
