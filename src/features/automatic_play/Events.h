/*
 * Declares the events of automatic play, each with its number and the type it carries; the classes
 * carried are only forward declared here.
 */
#pragma once
#include "framework/events/GameEvent.h"

struct BagCell;
namespace msg {
struct SCSceneGetBotInfo;
}

namespace CommonEvent {
inline constexpr GameEvent<> ON_BOT_STATE_CHANGE{16002};
inline constexpr GameEvent<int> ON_BOT_STATE_CHANGE_SET{16003};
inline constexpr GameEvent<msg::SCSceneGetBotInfo> ON_BOT_BotDataAndAwards{16010};
inline constexpr GameEvent<> UPDATE_AUTOHP_ITEM{250720};
inline constexpr GameEvent<std::shared_ptr<BagCell>> UPDATE_AUTOHP_ITEM_BAGCELL{250721};
}
