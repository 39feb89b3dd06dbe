/*
 * Gives two events their numbers; each of them carries an int.
 */
#pragma once
#include "framework/events/GameEvent.h"

namespace CommonEvent {
inline constexpr GameEvent<int> CharactorBiography_ChallengeTimes{250811};
inline constexpr GameEvent<int> CBEpsiode_ReduceTimes{250812};
}
