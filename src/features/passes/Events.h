/*
 * Names the ON_BP events with which BattlePassData reports changes to the panels, and two task
 * events that carry one int.
 */
#pragma once
#include "framework/events/GameEvent.h"
#include "ui/pages/AwakeEvent.h"

namespace CommonEvent {
inline constexpr GameEvent<> ON_BP_DATA_UPDATE{501301};
inline constexpr GameEvent<> ON_BP_LEVEL_CHANGE{501303};
inline constexpr GameEvent<> ON_BP_LEVEL_CHANGE_BUY{501304};
inline constexpr GameEvent<> ON_BP_ACTIVE_CHANGE{501305};
inline constexpr AwakeEvent<int> COMMON_TASK_GET_REWARD{507912};
inline constexpr AwakeEvent<int> COMMON_TASK_JUMP{507914};
}
