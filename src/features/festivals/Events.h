#pragma once
#include "framework/events/GameEvent.h"

namespace msg {
struct SCBlessInfo;
struct SCBlessInvite;
struct SCBlessRefreshStranger;
}

namespace CommonEvent {
inline constexpr GameEvent<> YEAR_ACTIVITY_MAIN_DATA_REFRESH{250136};
inline constexpr GameEvent<> YEAR_ACTIVITY_CHAPTER_DATA_REFRESH{250145};
inline constexpr GameEvent<> YEAR_ACTIVITY_CHAPTER_UI_REFRESH{250146};
inline constexpr GameEvent<bool> YEAR_ACTIVITY_CHAPTER_INFOPART_MODEL_OPEN{250147};
inline constexpr GameEvent<> YEAR_ACTIVITY_CHAPTER_INFOPART_UI_OPEN{250148};
inline constexpr GameEvent<> YEAR_ACTIVITY_CHAPTER_UI_SHIPPING_MOVE{250149};
inline constexpr GameEvent<> YEAR_ACTIVITY_CHAPTER_UI_PLAY_SKIP_FX{250150};
inline constexpr GameEvent<int> YEAR_ACTIVITY_CHAPTER_UI_REFRESH_ACT_INFO{250151};
inline constexpr GameEvent<> YEAT_ACTIVITY_TASK_DATA_REFRESH{250155};
inline constexpr GameEvent<int> SPRING_BLESS_WATER{501866};
inline constexpr GameEvent<msg::SCBlessInfo> SPRING_BLESS_OPEN_MAIN{501867};
inline constexpr GameEvent<msg::SCBlessRefreshStranger> SPRING_BLESS_REFRESH_STRANGER{501869};
inline constexpr GameEvent<msg::SCBlessInvite> SPRING_BLESS_INVITE_SUCCESS{501870};
inline constexpr GameEvent<> SPRING_BLESS_TASK_REFRESH{501872};
inline constexpr GameEvent<> SPRING_ON_CLICK_TREE{501874};
inline constexpr GameEvent<> SPRING_ON_CLICK_BOXMODEL{501875};
inline constexpr GameEvent<int, int> PersonCanival_BPExpChange{507811};
}
