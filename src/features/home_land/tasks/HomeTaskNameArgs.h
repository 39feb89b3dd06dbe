/*
 * Carries the newcomer's task to show, empty unless one is given.
 */
#pragma once
#include "protocol/home_land.h"

// For "HomeTaskNamePage".
struct HomeTaskNameArgs {
  msg::Ref<msg::HomeLandNewUserTaskInfo> newUserTask{};
};
