#pragma once
#include "engine/layout/LayoutSource.h"

// An effect lies over what it belongs to, and pushes nothing away where that is a row or a column.
inline void LieOver(Node& effect) {
  if (effect.rect) effect.GetOrAdd<LayoutElement>().SetIgnored(true);
}
