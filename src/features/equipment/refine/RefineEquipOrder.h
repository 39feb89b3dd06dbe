#pragma once
#include "data/heroes/EquipData.h"
#include "features/equipment/refine/RefinePageParam.h"

// What the forge's list offers for a tab, and in which order.
namespace RefineEquipOrder {
bool CanWorkOn(RefineTabType tab, const EquipData& piece);
void Sort(Equips& pieces, RefineTabType tab, bool isTarget);  // `isTarget`: for the piece that inherits
}
