/*
 * Names the events by which the open sea's data, messages and triggers reach their listeners. The
 * type in angle brackets is what a handler is given; where it is empty, the listener has to read
 * the new state for itself.
 */
#pragma once
#include "framework/events/GameEvent.h"
#include "protocol/Ref.h"

namespace msg {
struct ItemBase;
}

namespace CommonEvent {
inline constexpr GameEvent<> CLOSE_DailyActivityPage{250514};
inline constexpr GameEvent<> ON_KRA_SHIP_REFRESH_HP{252431};
inline constexpr GameEvent<> ON_KRA_GET_INFO{252432};
inline constexpr GameEvent<> ON_SA_UPDATE_ENERGY{501406};
inline constexpr GameEvent<> ON_SA_UPDATE_MAIN{501408};
inline constexpr GameEvent<std::vector<msg::Ref<msg::ItemBase>>> ON_SA_GATHER_SALVAGE{501409};
inline constexpr GameEvent<bool> ON_SA_SYNC_STATE{501412};
inline constexpr GameEvent<std::string> ON_SA_SHOW_CHANGE_SHIP{501414};
inline constexpr GameEvent<> ON_SA_CHANGESHIP_STATE{501417};
inline constexpr GameEvent<int> ON_SA_GO_TO_SEA{501418};
inline constexpr GameEvent<> ON_SA_HANGUP_ENTER_HANGPAGE{501434};
}
