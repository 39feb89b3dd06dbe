#pragma once
#include "base/OrderedMap.h"
#include "data/items/BagData.h"

// How many pieces of each item of a kind the player carries, in the order of the bags.
inline OrderedMap<int, int64_t> HeldMaterials(int itemSubType) {
  OrderedMap<int, int64_t> counts;
  for (const auto& cell : Bag().GetNormalItemList())
    if (cell->isFill && cell->cellInfo->itemSubType == itemSubType) counts[cell->item->itemId] += cell->Count;
  return counts;
}
