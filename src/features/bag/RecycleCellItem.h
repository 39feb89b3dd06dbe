#pragma once
#include "engine/nodes/Component.h"

// A cell on either side of the page of recycling.
class RecycleCellItem : public Component {};
