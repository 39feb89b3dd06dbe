#pragma once
#include "base/Hold.h"

// What is told hides the pages, and whoever would uncover the screen again sleeps with them. So who covers it for a
// page says how that makes way, for as long as the hold lasts.
[[nodiscard]] Hold MakesWayBy(std::function<void()> uncovering);

void MakeWay();
void MakeWayOfSleepers();  // only what those cover whose page sleeps now
