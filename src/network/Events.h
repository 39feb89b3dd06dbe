/*
 * Defines one event, carrying two ints, that its includers share.
 */
#pragma once
#include "framework/events/GameEvent.h"

namespace CommonEvent {
inline constexpr GameEvent<int, int> ErrorMessage{0};
}
