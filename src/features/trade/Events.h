/*
 * Declares trade events as typed constants, so that an event's id and the arguments its handlers
 * receive are fixed in one place.
 */
#pragma once
#include "framework/events/GameEvent.h"

namespace msg {
struct ItemBase;
}

namespace CommonEvent {
inline constexpr GameEvent<msg::ItemBase, int> ON_FACETOFACEDEAL_CHOOSE_ITEM{17027};
inline constexpr GameEvent<int64_t> ON_PlayerShop_MoneyChanged{17503};
inline constexpr GameEvent<std::string> ON_PlayerShop_NameChanged{17504};
inline constexpr GameEvent<int64_t> Share_ShipTrade_Suc{252418};
inline constexpr GameEvent<> Update_ShipTrade_Info{252423};
}
