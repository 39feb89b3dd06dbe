#pragma once
#include "framework/events/GameEvent.h"

namespace msg {
struct ItemBase;
}

namespace CommonEvent {
inline constexpr GameEvent<msg::ItemBase> ComBine_Ship_Item{252411};
inline constexpr GameEvent<> ON_SHIP_LEVEL_UP{252428};
inline constexpr GameEvent<> ON_SHIP_ADD_POINT{252429};
}
