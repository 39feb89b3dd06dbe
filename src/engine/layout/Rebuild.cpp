#include "engine/layout/Rebuild.h"

void MarkForLayout(Rect&) {}
