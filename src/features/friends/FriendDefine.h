#pragma once

// Templates of the rows of chats.
namespace FriendDefine {
inline constexpr const char *PrefabPath_Friend_SelfChatMsgItem =
                                "restobundle/Pages/FriendPrefabs/PersonChat/SelfChatMsgItem",
                            *PrefabPath_Friend_OtherChatMsgItem =
                                "restobundle/Pages/FriendPrefabs/PersonChat/OtherChatMsgItem",
                            *PrefabPath_Friend_SystemMsgItem =
                                "restobundle/Pages/FriendPrefabs/PersonChat/SystemMsgItem",
                            *PrefabPath_Friend_SystemChatMsgItem = PrefabPath_Friend_SelfChatMsgItem,
                            *PrefabPath_Friend_BroadcastChatMsgItem =
                                "restobundle/Pages/FriendPrefabs/PersonChat/BroadcastChatMsgItem";
}
