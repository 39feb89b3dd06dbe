#include "features/maps/MapDrag.h"

#include "engine/input/PointerEvent.h"
#include "engine/layout/Canvas.h"
#include "engine/templates/Class.h"

static Class<MapDrag> mapDragEntry{"MapDrag"};

void MapDrag::Tell(const Callback<void(Vec2)>& who, const PointerEvent& event) const {
  if (const auto point = ScreenToLocal(*node.rect, event.position, event.pressCamera)) who(*point);
}
