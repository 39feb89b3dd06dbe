#pragma once
#include "framework/events/GameEvent.h"

class Message;
namespace msg {
struct SCPrisonInfo;
}

namespace CommonEvent {
inline constexpr GameEvent<int> ChangeExtractButtonState{14};  // the menu unfolds for 1
inline constexpr GameEvent<> On_PlayerConvoyStart{215};
inline constexpr GameEvent<> On_PlayerBeConvoyStart{217};
inline constexpr GameEvent<> ACTIVITY_ONLINEREWARD{250109};
inline constexpr GameEvent<bool> ACTIVITY_BUYGIFT{250113};
inline constexpr GameEvent<> ACTIVITY_LIMITGIFTICON{250115};
inline constexpr GameEvent<msg::SCPrisonInfo> ON_SetPrisonInfoData{252113};
inline constexpr GameEvent<Message> ON_WardenFightResult{252114};
inline constexpr GameEvent<Message> ON_HelpWardenFightResult{252115};
}
