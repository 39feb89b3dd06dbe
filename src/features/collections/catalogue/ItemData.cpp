/*
 * Both answers come from a scan of the targets, not from the entry's own state.
 */
#include "features/collections/catalogue/ItemData.h"

#include "base/Find.h"

bool ItemData::red() const { return Find(subItemDatas, &SubItemData::state, ActiveStateType::TO_ACTIVATE) != nullptr; }

SubItemData* ItemData::Target(int rowId) { return Find(subItemDatas, &SubItemData::id, rowId); }
