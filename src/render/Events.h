/*
 * Defines event keys, each joining a number to the types of the arguments sent with it; the home
 * land events and the battle event carry none.
 */
#pragma once
#include "framework/events/GameEvent.h"

namespace CommonEvent {
inline constexpr GameEvent<> UF_StateChangeToBattle{1507};
inline constexpr GameEvent<std::string, std::string> On_SceneTriggerPageOpen{8046};
inline constexpr GameEvent<std::string, std::string> On_SceneTriggerShowTips{8047};
inline constexpr GameEvent<> HOME_LAND_ENTER_TRIGGER{501761};
inline constexpr GameEvent<> HOME_LAND_EXIT_TRIGGER{501762};
inline constexpr GameEvent<> HOME_LAND_STAY_TRIGGER{501763};
}
