#pragma once
#include "framework/events/GameEvent.h"

struct Vec4;

namespace CommonEvent {
inline constexpr GameEvent<std::string> PLATFORM_PHOTO_PICK_RESULT{400001};
inline constexpr GameEvent<Vec4> PLATFORM_REQUEST_NOTCH_SCREEN_INFO_RESULT{400002};
inline constexpr GameEvent<> PLATFORM_LOW_MEMORY_WARNING{400004};
inline constexpr GameEvent<int> LOG_CAN_UPLOAD{500100};
inline constexpr GameEvent<> LOG_UPLOAD_SUCC{500104};
inline constexpr GameEvent<bool> ON_SAB_RES_LOAD_END{501991};
inline constexpr auto ON_VOCHER_REDPOINT = ON_SAB_RES_LOAD_END;
}
