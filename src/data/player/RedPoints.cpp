#include "data/player/RedPoints.h"

#include "base/Log.h"

void ShowRedPoint(int, bool) { NOT_BUILT("red points"); }
