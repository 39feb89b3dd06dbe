#pragma once
#include "base/Callback.h"
#include "framework/events/GameEvent.h"

struct BagCell;
class CommonIcon;
struct ItemUseResultMsg;
class RecycleCellItem;
class WarehousePage;
class WarehousePanel;

namespace CommonEvent {
inline constexpr GameEvent<bool, std::shared_ptr<BagCell>, WarehousePage*> WarehourseItemClick{12002};
inline constexpr GameEvent<bool, std::shared_ptr<BagCell>, WarehousePage*> WarehourseDoubleClick{12003};
inline constexpr GameEvent<std::shared_ptr<BagCell>, int64_t, int, Callback<void(int)>> BagBuyClickConfire{12004};
inline constexpr GameEvent<bool, std::shared_ptr<BagCell>> RecycleCellLongPressClick{12006};
inline constexpr GameEvent<int, WarehousePage*, WarehousePanel*> WareHourseBuyClick{12007};
inline constexpr GameEvent<bool, std::shared_ptr<BagCell>, RecycleCellItem*> RecycleSingleClick{12008};
inline constexpr GameEvent<> FreshRecycle{12009};
inline constexpr GameEvent<ItemUseResultMsg> ItemUseCallback{12010};
inline constexpr GameEvent<int> BagITemDevrisConbineSucess{12012};
inline constexpr GameEvent<int, bool> BagITemDevrisChangeSucess{12013};
inline constexpr GameEvent<> ON_FACETOFACEDEAL_ITEMINFOPAGE_CLICK{17026};
inline constexpr GameEvent<bool> ON_Train_Item_Combine{252011};
inline constexpr GameEvent<int> GetWay_Jump{502201};
inline constexpr GameEvent<std::shared_ptr<BagCell>, CommonIcon*> ON_BAG_ITEM_TRIGGEREFFECT{10000001};
}
