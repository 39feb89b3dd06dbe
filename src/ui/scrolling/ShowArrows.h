#pragma once
#include "engine/lists/ScrollView.h"

// Shows an arrow at each end of a list that goes on there. `low` is the lower or the left one.
void ShowArrows(ScrollView& view, Axis axis, Node& low, Node& high);
