/*
 * Declares typed events as compile-time constants, each pairing a numeric id with the types of its
 * arguments.
 */
#pragma once
#include "framework/events/GameEvent.h"

namespace CommonEvent {
inline constexpr GameEvent<std::string> On_ScenePageOpen{8004};
inline constexpr GameEvent<std::string> On_ScenePageClose{8005};
inline constexpr GameEvent<bool, bool> ON_STOP_TASK_AUTOMATION{22111};
inline constexpr GameEvent<int> ON_SA_BIG_MAP_SHIP_OUT{501416};
}
