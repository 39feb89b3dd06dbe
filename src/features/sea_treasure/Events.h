/*
 * Gives the sea treasure code its numbered signals, by which news of a change reaches whoever
 * listens, without sender and listener knowing each other. The types in angle brackets are the
 * arguments that a trigger passes, in that order.
 */
#pragma once
#include "framework/events/GameEvent.h"

namespace CommonEvent {
inline constexpr GameEvent<> ST_SELECT_ITEMS{501100};
inline constexpr GameEvent<int> ST_SELECT_HERO{501101};
inline constexpr GameEvent<int> ST_SELECT_SHIP{501102};
inline constexpr GameEvent<> ST_SHIP_RETURN{501103};
inline constexpr GameEvent<> ST_CLOSESEARCH_SCENEUI{501104};
/* The state of the mission comes first, then its type; both are plain ints, so the compiler won't
   notice a swap. */
inline constexpr GameEvent<int, int> ST_GET_MISSION_REWARD{501105};
inline constexpr GameEvent<> ST_MISSION_DISPATCH{501106};
inline constexpr GameEvent<> ST_AREAINFO_UPDATE{501107};
inline constexpr GameEvent<int> ST_FORMATION_UPDATE{501109};
inline constexpr GameEvent<int64_t, int> ST_EQUIP_FITOUT{501110};
inline constexpr GameEvent<> ST_PLAYERHP_UPDATE{501111};
inline constexpr GameEvent<> ST_SELECT_TARGET{501112};
inline constexpr GameEvent<> ST_HERO_UPDATE{501113};
inline constexpr GameEvent<int> ST_SHIP_UPDATE{501114};
inline constexpr GameEvent<> ST_EQUIP_UPDATE{501115};
inline constexpr GameEvent<> ST_LEAVE_MAINSCENE{501116};
}
