/*
 * Lists the events by which chat, groups and a few scene clicks tell other parts of the game what
 * happened. Each constant pairs a number with the types of its arguments, so whoever raises or
 * hears it must agree on their order. Types used only as arguments are declared and not included,
 * which keeps this header light.
 */
#pragma once
#include "data/common/Arguments.h"
#include "framework/events/GameEvent.h"
#include "protocol/Ref.h"
#include "ui/pages/AwakeEvent.h"

/* Scoped enums without a stated base use int, so these declarations suffice to pass them by value;
   a definition with another base would not compile. */
enum class ChatLinkType;
enum class ChatType;
struct ExpressionInputLink;
enum class GroupChatTabType;
namespace msg {
struct ChatGroupInfo;
}

namespace CommonEvent {
inline constexpr GameEvent<SceneEventArgs> ON_SE_ClickPayMargin{1210};
inline constexpr GameEvent<SceneEventArgs> ON_SE_ClickCollectMoney{1211};
inline constexpr GameEvent<SceneEventArgs> ON_SE_ClickViewReleaseTime{1212};
inline constexpr GameEvent<SceneEventArgs> ON_SE_ClickTheNumberOfHistoryBans{1213};
inline constexpr GameEvent<int, std::string> ON_FRIEND_TO_GAME_CHAT_LINK{14170};
inline constexpr GameEvent<int64_t> ON_CHAT_PRIVATE_NEW_MSG{14200};
/* Raised after the message was stored, so a listener can read it from the channel's conversation. */
inline constexpr GameEvent<ChatType> ON_CHAT_CHANNEL_NEW_MSG{14201};
inline constexpr GameEvent<> ON_SELF_SEND_SUCCESS{14204};
/* The group comes first and the sender second; both are int64_t, so the compiler will not notice a
   swap. */
inline constexpr GameEvent<int64_t, int64_t> ON_CHAT_GROUP_NEW_MSG{14205};
inline constexpr GameEvent<ChatType, std::string, int> ON_CHAT_CHANNEL_NEW_MSG_AUTO_PLAY{14206};
inline constexpr GameEvent<> ON_TEAM_CHAT_NEW_MSG{14207};
inline constexpr GameEvent<ChatType> ON_CHANNEL_REFRESH_CD{14208};
/* Carries the sender, the content as sent with its markup codes, and the message's `mdealChatId`
   narrowed to int. */
inline constexpr GameEvent<int64_t, std::string, int> ON_NEW_MSG_TIPS{14209};
inline constexpr GameEvent<> ON_TEAM_GATHERING_MEMBER_MSG{14211};
inline constexpr GameEvent<GroupChatTabType, int64_t> ON_POPUP_GROUP_CHAT_TAB{14350};
inline constexpr GameEvent<int64_t> ON_CLEAR_GROUP_CHAT_MSG{14352};
inline constexpr GameEvent<int64_t, int64_t> ON_QUIT_GROUP_CHAT{14353};
inline constexpr GameEvent<int64_t> ON_DISBAND_GROUP_CHAT{14354};
inline constexpr GameEvent<> ON_MODIFY_GROUP_CHAT_NAME{14355};
inline constexpr GameEvent<> ON_MODIFY_GROUP_CHAT_NOTICE{14356};
inline constexpr GameEvent<int64_t, int64_t> ON_ADD_GROUP_CHAT_MEMBER{14357};
inline constexpr GameEvent<> ON_CHANNEL_SETTING_CHANGE{14358};
inline constexpr GameEvent<int64_t, int64_t, int64_t> ON_MESSAGE_BOX_MASTER_JUDGE_INVITE{14400};
inline constexpr GameEvent<int64_t, msg::Ref<msg::ChatGroupInfo>> ON_MESSAGE_BOX_CHAT_GROUP_INVITATION{14401};
inline constexpr GameEvent<> ON_CREATE_CHAT_GROUP{14600};
inline constexpr GameEvent<> ON_GET_CHAT_GROUP{14601};
inline constexpr AwakeEvent<int, int> ON_CHAT_INPUT_NEW_EMOJI{14610};
inline constexpr AwakeEvent<ExpressionInputLink> ON_CHAT_INPUT_NEW_LINK{14611};
inline constexpr AwakeEvent<ChatLinkType, std::string> ON_CHAT_SEND_CHAT_MSG_DIRECT{14613};
inline constexpr GameEvent<> ON_MINICHANNEL_CHAT_NON_LINK_CLICK_TO_GAME{14615};
inline constexpr GameEvent<> ON_MINITEAM_CHAT_NON_LINK_CLICK_TO_GAME{14616};
inline constexpr GameEvent<int64_t, std::string> ON_DOMINATESEA_TEAM_CHAT{500204};
}
