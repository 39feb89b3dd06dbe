#pragma once
#include "framework/events/GameEvent.h"

namespace CommonEvent {
inline constexpr GameEvent<> ON_GUIDE_INIT{180};
inline constexpr GameEvent<> ON_GUIDE_UNINIT{181};
inline constexpr GameEvent<int> On_NewbieGuideGetAward{504301};
inline constexpr GameEvent<> On_NewbieGuideGetAllAward{504302};
inline constexpr GameEvent<int> On_NewbieGuideExpBuy{504303};
inline constexpr GameEvent<int> On_NewbieGuideRequestNetInfo{504304};
inline constexpr GameEvent<> On_NewbieGuideBuyPass{504305};
}
