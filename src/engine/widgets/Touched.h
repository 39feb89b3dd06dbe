#pragma once
#include "engine/nodes/Component.h"

// Lies on a toggle or a field that the player has set by hand: what stands there is not only what its page shows.
struct Touched : Component {};
