/*
 * Fills one refine level's block with a numbered title and one property row for each value, using
 * the row's RefinePropValue overload.
 */
#include "features/equipment/properties/ExtraAttrLevelItem.h"

#include "tables/TableTextBlo.h"

static Class<ExtraAttrLevelItem> extraAttrLevelItemEntry{"ExtraAttrLevelItem"};

void ExtraAttrLevelItem::RefreshUI(int level, const std::vector<RefinePropValue>& values) {
  titie = T("Equip_GetNewExtraAttr", level);
  itemObj.Show(values, [](EquipPropKeyValue& row, const RefinePropValue& value) { row.SetKeyValue(value); });
}
