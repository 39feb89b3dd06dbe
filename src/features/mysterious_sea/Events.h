/*
 * Declares two events of maze camping; the one for the start carries the members' camping infos.
 */
#pragma once
#include "framework/events/GameEvent.h"
#include "protocol/Ref.h"

namespace msg {
struct MazeMemberCampingInfo;
}

namespace CommonEvent {
inline constexpr GameEvent<> ON_MAZE_CAMP_END{250308};
inline constexpr GameEvent<std::vector<msg::Ref<msg::MazeMemberCampingInfo>>> ON_MAZE_CAMP_START{250309};
}
