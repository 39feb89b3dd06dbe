/*
 * Defines events as constants, each with its number and the types of the values that it carries.
 */
#pragma once
#include "framework/events/GameEvent.h"
#include "protocol/Ref.h"

namespace msg {
/* The name alone is enough here, as the event below only uses the type inside a Ref. */
struct CarnivalTask;
}

namespace CommonEvent {
inline constexpr GameEvent<> On_PageOpen{8000};
inline constexpr GameEvent<> On_UIAutoSize{8003};
inline constexpr GameEvent<> On_Hide_AllPlayingUIEffect{8010};
inline constexpr GameEvent<> On_Show_AllPlayingUIEffect{8011};
inline constexpr GameEvent<std::vector<msg::Ref<msg::CarnivalTask>>, int> ACTIVITY_SERVECARNIVAL_TABITEM{250176};
inline constexpr GameEvent<std::string> ON_DailyActivitySelectOneItem{250510};
inline constexpr GameEvent<int> ON_DailyActivityDragStart{250511};
inline constexpr GameEvent<bool> On_DragEnhanceView_Begin{252600};
inline constexpr GameEvent<bool> On_DragEnhanceView_End{252601};
inline constexpr GameEvent<> On_DragEnhanceView{252602};
}
