#pragma once
#include "framework/events/GameEvent.h"

namespace CommonEvent {
inline constexpr GameEvent<> ON_POKEDEX_PREVIEW_COLLECTION_UPDATE{252205};
inline constexpr GameEvent<> ON_POKEDEX_PREVIEW_DATA_UPDATE{252206};
inline constexpr GameEvent<int> ON_ACTIVE_CHAPTER{252209};
inline constexpr GameEvent<> ON_FASHION_INFO_UPDATE{500401};
inline constexpr GameEvent<int> ON_FASHION_UNLOCK{500402};
inline constexpr GameEvent<int, int> ON_FASHION_EQUIP{500403};
inline constexpr GameEvent<int> ON_FASHION_SHOW{500404};
inline constexpr GameEvent<> ON_FASHION_ZHUANGBEI{500406};
inline constexpr GameEvent<> ON_FASHION_UNZHUANGBEI{500407};
inline constexpr GameEvent<int> RefreshMedalPage{507600};
}
