#pragma once
#include "engine/nodes/Component.h"

// Marks the cameras of a cutscene, for which water shows its effects at any distance.
struct PlotClipCamera : Component {};
