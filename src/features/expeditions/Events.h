/*
 * Declares a pair of events without arguments, told apart by number.
 */
#pragma once
#include "framework/events/GameEvent.h"

namespace CommonEvent {
inline constexpr GameEvent<> ON_EXECUTION_MASK_ON{500042};
inline constexpr GameEvent<> ON_EXECUTION_MASK_OFF{500043};
}
