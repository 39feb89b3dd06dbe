/*
 * Fills one row with a property's name and icon and its values before and after, so that 120 and
 * 164 read "+120" and "+164".
 */
#include "features/equipment/refine/refining/EquipRefinePropItem.h"

#include "data/common/Properties.h"

static Class<EquipRefinePropItem> equipRefinePropItemEntry{"EquipRefinePropItem"};

void EquipRefinePropItem::RefreshUI(const RefinedProp& prop) {
  propNameText = CommonMethod::GetPropertyName(prop.type);
  propIconKit = CommonMethod::GetPropIconName(prop.type);
  refineFromText = fmt::format("+{}", prop.from);
  refineAfterText = fmt::format("+{}", prop.to);
}

template ClassInfo& ClassInfo::Of<EquipRefinePropItem>();
