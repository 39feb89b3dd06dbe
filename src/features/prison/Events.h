#pragma once
#include "data/common/Arguments.h"
#include "framework/events/GameEvent.h"

namespace msg {
struct SCPrisonInfo;
struct SCRequestGuarantee;
}

namespace CommonEvent {
inline constexpr GameEvent<SceneEventArgs> ON_RequestGuarantee{1300};
inline constexpr GameEvent<SceneEventArgs> ON_Boss_Challenge{1301};
inline constexpr GameEvent<SceneEventArgs> ON_PayARansom{1302};
inline constexpr GameEvent<SceneEventArgs> ON_CheckTheDetainees{1304};
inline constexpr GameEvent<SceneEventArgs> ON_SE_RequestPrisonOut{1306};
inline constexpr GameEvent<> ON_PrisonOut{252110};
inline constexpr GameEvent<msg::SCPrisonInfo> ON_SCPrisonInfo{252111};
inline constexpr GameEvent<msg::SCRequestGuarantee> ON_RequestGaurentee{252112};
}
