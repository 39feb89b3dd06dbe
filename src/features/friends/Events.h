#pragma once
#include "framework/events/GameEvent.h"

struct ChatReportInfoData;

namespace CommonEvent {
inline constexpr GameEvent<> ON_FRIEND_GROUP_TAB_GROUP_BTN_CLICK{14001};
inline constexpr GameEvent<bool> ON_FRIEND_EDIT_GROUP_TAB_SHOW{14003};
inline constexpr GameEvent<int64_t, bool> ON_FRIEND_ONLINE{14100};
inline constexpr GameEvent<> ON_FRIEND_NEW_FRIEND_APPLY{14111};
inline constexpr GameEvent<> ON_FRIEND_ADD_LAST_INTERACTION{14112};
inline constexpr GameEvent<> ON_FRIEND_NETWORK_APPLY_CONTACTER{14113};
inline constexpr GameEvent<int64_t> ON_FRIEND_NETWORK_ADD_BLACKLIST{14114};
inline constexpr GameEvent<> ON_FRIEND_NETWORK_MODIFY_SETTING{14115};
inline constexpr GameEvent<> ON_FRIEND_NETWORK_GET_RECENT_CONTACTERS{14116};
inline constexpr GameEvent<> ON_FRIEND_NETWORK_GET_RECENT_INTERACTION{14117};
inline constexpr GameEvent<int64_t> ON_FRIEND_NETWORK_PUSH_FRIEND_INFO_CHANGE_FRIEND_DEGREE{14118};
inline constexpr GameEvent<int64_t> ON_FRIEND_NETWORK_DELETE_CONTACTER{14119};
inline constexpr GameEvent<int64_t> ON_FRIEND_NETWORK_REMOVE_BLACKLIST{14120};
inline constexpr GameEvent<int64_t> ON_FRIEND_NETWORK_REMOVE_ENEMY{14121};
inline constexpr GameEvent<int, int64_t> ON_FRIEND_NETWORK_REMOVE_RECENT_CONTACT{14122};   // the list, and who
inline constexpr GameEvent<int, int64_t> ON_FRIEND_NETWORK_REMOVE_RECENT_INTERACT{14123};  // likewise
inline constexpr GameEvent<int64_t> ON_FRIEND_NETWORK_PUSH_FRIEND_INFO_CHANGE_NAME{14124};
inline constexpr GameEvent<> ON_FRIEND_VALUE_CHANGE{14174};
inline constexpr GameEvent<std::string> ON_FRIEND_UI_POPUP_WORD_TIP{14500};
inline constexpr GameEvent<ChatReportInfoData> ON_POPUP_REPORT_PAGE{14501};
inline constexpr GameEvent<int64_t> ON_FACETOFACEDEAL_CREATE_TRADE_PURPOSE{17021};
inline constexpr GameEvent<> ON_FriendTabPageClose{19002};
inline constexpr GameEvent<int64_t> Add_Friend_Suc{252422};
inline constexpr GameEvent<int64_t> ON_CLICK_INVITE_BTN{501906};
}
