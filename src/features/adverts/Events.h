/*
 * Defines the event that announces a new set of adverts.
 */
#pragma once
#include "framework/events/GameEvent.h"

namespace CommonEvent {
inline constexpr GameEvent<> ON_DailyActivityAds{250513};
}
