#pragma once
#include "scene/navigation/NavNode.h"

namespace NavSlide {
// Where a move ends that meets `edge`: the whole rest of its length goes along the edge, at most to the edge's end.
// `interactPoint` becomes the place where it meets the edge.
TInt3 MoveAlongEdge(const NavNode& node, int edge, const TInt3& src, const TInt3& dest, TInt3& interactPoint);
}
