/*
 * Gives a union event its number, shared by senders and listeners.
 */
#pragma once
#include "framework/events/GameEvent.h"

namespace CommonEvent {
inline constexpr GameEvent<> On_Union_FightSale_End{8035};
}
