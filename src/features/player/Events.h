/*
 * Names events that carry no arguments, each with its own number; a new one needs a number not yet
 * taken here.
 */
#pragma once
#include "framework/events/GameEvent.h"

namespace CommonEvent {
inline constexpr GameEvent<> ON_GeneralQualityChanged{501};
inline constexpr GameEvent<> ON_FPSChanged{502};
inline constexpr GameEvent<> ON_MaxPlayerNumChanged{503};
inline constexpr GameEvent<> ON_WifiAutoVoiceChanged{505};
inline constexpr GameEvent<> ON_CurrentVoiceChanged{509};
inline constexpr GameEvent<> ON_AutoResponseTeamCallChanged{510};
inline constexpr GameEvent<> ON_WildPvpInfo_Click{16052};
}
