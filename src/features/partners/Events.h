/*
 * Names the events by which the partner data and its pages tell each other of changes, with the
 * payload types fixed in each declaration. Listeners and triggers must agree on the order of the
 * two numbers.
 */
#pragma once
#include "framework/events/GameEvent.h"

namespace CommonEvent {
inline constexpr GameEvent<> ON_REFRESH_PARTNER_INFO_PAGE{501901};
inline constexpr GameEvent<> PARTNER_TASK_OPEN{501902};
inline constexpr GameEvent<> PARTNER_TASK_GOT{501903};
inline constexpr GameEvent<> LEAVE_PARTNER{501905};
inline constexpr GameEvent<> PARTNER_TASK_REFRESH_DETAIL{501907};
/* Carries the level, then the experience. */
inline constexpr GameEvent<int, int> PARTNER_BOTTOM_REFRESH_UN_EFFECT{501908};
inline constexpr GameEvent<int, int> PARTNER_TASK_REFRESH_SLIDER{501909};
inline constexpr GameEvent<> PARTNER_INVITE_PAGE_REFRESH{501910};
inline constexpr GameEvent<> PARTNER_INVITE_EFFECT_PLAY{501911};
inline constexpr GameEvent<> ON_REFRESH_INVITE_PAGE{501953};
inline constexpr GameEvent<> ON_JOIN_PARTNER_TEAM{501954};
}
