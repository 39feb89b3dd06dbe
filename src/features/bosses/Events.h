/*
 * Gives one event its number; it carries no value.
 */
#pragma once
#include "framework/events/GameEvent.h"

namespace CommonEvent {
inline constexpr GameEvent<> ON_PersonBossInfoUpdate{251005};
}
