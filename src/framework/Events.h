/*
 * Pairs event numbers with payload types; ON_GET_PLAYER_LOCATION alone carries one, a string.
 */
#pragma once
#include "framework/events/GameEvent.h"

namespace CommonEvent {
inline constexpr GameEvent<> JOYSTICKOPERATION{16005};
inline constexpr GameEvent<> On_SwitchStateChanged{22200};
inline constexpr GameEvent<std::string> ON_GET_PLAYER_LOCATION{300056};
}
