#pragma once
#include "engine/nodes/Node.h"

// What lies under the player's last tap on the scene; none where that was the ground.
Node* TappedNode();
