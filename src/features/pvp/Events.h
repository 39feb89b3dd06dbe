/*
 * Defines event keys that senders and listeners share, each with a number of its own. The template
 * arguments fix what an event carries: with empty brackets it is a bare signal, and listeners read
 * the new state from its holder.
 */
#pragma once
#include "framework/events/GameEvent.h"

namespace CommonEvent {
inline constexpr GameEvent<> ON_STOP_PLOT{9015};
inline constexpr GameEvent<> ON_STOP_DIALOG{9016};
inline constexpr GameEvent<> ON_LADDER_REFRESH{20000};
inline constexpr GameEvent<> ON_LADDER_MATCH_CANCEL{20003};
inline constexpr GameEvent<> ON_LADDER_READR_STATE{20011};
inline constexpr GameEvent<> ON_CLOSE_MATCH_SUCCESS{20012};
inline constexpr GameEvent<> ON_NEW_LADDER_OPEN_PINNACLE{20016};
inline constexpr GameEvent<> ON_ONCE_LADDER_COMPETITION_DATA_UPDATE{500301};
inline constexpr GameEvent<> ON_LADDER_COMPETITION_READY_FIGHT{500302};
inline constexpr GameEvent<> ON_LADDER_COMPETITION_CONFIRM_READY_UPDATE{500303};
inline constexpr GameEvent<> ON_LADDER_COMPETITION_FORMATION{500304};
/* Carries the ids of heroes newly added to the edited formation, and is raised after that
   formation has been stored. */
inline constexpr GameEvent<std::vector<int>> ON_LADDER_COMPETITION_FORMATION_UPDATE{500305};
inline constexpr GameEvent<> ON_LADDER_COMPETITION_SUPPORT_UPDATE{500306};
inline constexpr GameEvent<> ON_LADDER_COMPETITION_SUPPORT{500307};
inline constexpr GameEvent<> ON_LADDER_COMPETITION_FIGHT{500308};
inline constexpr GameEvent<> ON_LADDER_WAR_TREE_INFO_UPDATE{500309};
inline constexpr GameEvent<bool> SetCommonMaskPanelActive{507441};
}
