/*
 * Fills one line of a bonus. Ids 1 to 4 pick the icon at propId - 1, other ids leave it alone, and
 * -5 is shown as 5.
 */
#include "features/collections/dressing_room/DRPropertyItem.h"

#include "data/common/Properties.h"

static Class<DRPropertyItem> drPropertyItemEntry{"DRPropertyItem"};

void DRPropertyItem::SetData(int propId, int value) {
  constexpr std::string_view icons[] = {"shizhuang_UI_gongjizhi", "shizhuang_UI_shengmingzhi", "shizhuang_UI_fangyuzhi",
                                        "shizhuang_UI_shengmingzhi"};
  if (propId >= 1 && propId <= std::ssize(icons)) icon = icons[propId - 1];
  propTypeText = CommonMethod::GetPropertyName(propId);
  propValueText = std::abs(value);
}
