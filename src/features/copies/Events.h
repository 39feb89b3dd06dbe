/*
 * Events that senders and listeners share: the template arguments fix what a trigger passes and
 * what a handler takes, and the number tells one event from another.
 */
#pragma once
#include "framework/events/GameEvent.h"
#include "protocol/Enumerations.h"

namespace CommonEvent {
inline constexpr GameEvent<> ClickAutoPath{15006};
inline constexpr GameEvent<> ClickUICancleAutoPath{15007};
inline constexpr GameEvent<int, int> ON_SweepRaid_ChapterItemClick{250301};
inline constexpr GameEvent<> ON_SweepRaid_ChapterFisrtOpenEffectStart{250302};
inline constexpr GameEvent<> ON_SweepRaid_ChapterFisrtOpenEffectEnd{250303};
inline constexpr GameEvent<> ON_SweepRaid_ChapterStarRewardRefresh{250304};
inline constexpr GameEvent<msg::EpisodeDifficulty> ON_DailyActivityPlayEffect{250512};
/* The episode's id, then the star's index, which counts from 0. */
inline constexpr GameEvent<int, int> ON_StarEffectPlayed{250810};
inline constexpr GameEvent<> On_UCRankUpdate{502172};
}
