/*
 * Writes a gain of 12 as (+12) into the inherited row.
 */
#include "features/heroes/intensify/URActivePropItem.h"

static Class<URActivePropItem> urActivePropItemEntry{"URActivePropItem"};

// Reads propType, which must be set before, and leaves the value blank.
void URActivePropItem::Init(int addPropNum) { Show(propType, "", fmt::format("(+{})", addPropNum)); }

void URActivePropItem::Init(int property, int originPropNum, int addPropNum) {
  propType = property;
  Show(property, originPropNum, fmt::format("(+{})", addPropNum));
}
