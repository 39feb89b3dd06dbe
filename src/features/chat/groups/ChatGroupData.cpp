/*
 * Keeps the player's chat groups in step with the server. The request methods only send; the list
 * changes when a reply or push arrives at one of the handlers that Listen registers. A handler
 * changes the data first and then triggers an event, from which pages such as GroupChatTab draw
 * themselves again. Changes that the members should read about also leave a notice in the group's
 * chat. Invitations change no group; they are passed on as events for a message box.
 */
#include "features/chat/groups/ChatGroupData.h"

#include "base/Find.h"
#include "data/common/ChatMarkup.h"
#include "data/player/PlayerData.h"
#include "features/chat/ChatMsgData.h"
#include "features/chat/Events.h"
#include "features/friends/FriendData.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static const LoginDataEntry<ChatGroupData> chatGroupDataEntry;

namespace {
// Stands in for the player id in events about a notice that concerns no particular player.
constexpr int64_t nobody = -1;

// A notice among the group's messages.
void NoteInGroup(int64_t groupId, const std::string& words, int64_t playerId) {
  // No message is stored for a group that is not in the list, but the event goes out all the same.
  if (ChatGroupData::GetChatGroupData().GetChatGroup(groupId))
    ChatMsgData::GetChatMsgData().AddGroupChatNativeChatMsg(groupId, words);
  EventManager::TriggerEvent(CommonEvent::ON_CHAT_GROUP_NEW_MSG, groupId, playerId);
}
}

void ChatGroupData::Listen() {
  On([this](const msg::SCCreateChatGroup& reply) {
    CreateChatGroup(reply.chatGroup);
    EventManager::TriggerEvent(CommonEvent::ON_CREATE_CHAT_GROUP);
  });
  On([this](const msg::SCUpdateChatGroupMessageRemind& reply) {
    // The setting follows the server's reply, not the moment when the player touches the toggle. A
    // reply for a group that is gone is dropped.
    if (ChatGroup* group = GetChatGroup(reply.chatGroupId)) group->NewMsgAttention = reply.remind;
  });
  On([this](const msg::SCPushChatGroupOnlyMasterInvite& push) {
    if (ChatGroup* group = GetChatGroup(push.chatGroupId)) group->OnlyMasterCanInvite = push.onlyMasterInvite;
  });
  On(&ChatGroupData::TakeGroups);
  On(&ChatGroupData::TakeLeaver);
  On(&ChatGroupData::TakeEnd);
  On(&ChatGroupData::TakeName);
  On(&ChatGroupData::TakeNotice);
  On(&ChatGroupData::TakeInvitationToJudge);
  On(&ChatGroupData::TakeInvitation);
  On(&ChatGroupData::TakeMember);
  On(&ChatGroupData::TakeOwnJoining);
}

// --- what is there

ChatGroup* ChatGroupData::GetChatGroup(int64_t groupId) const {
  // The list remains the owner. The pointer is null for an unknown id, and it should not be kept
  // beyond the handling of one message, since the group can be erased by the next.
  return Find(chatGroupList, &ChatGroup::Id, groupId).get();
}

ChatGroup* ChatGroupData::CreateChatGroup(const msg::Ref<msg::ChatGroupInfo>& info) {
  if (!info) return nullptr;
  // A known group is returned as it is: nothing from info is copied into it. TakeGroups relies on
  // this to add no group twice.
  if (ChatGroup* known = GetChatGroup(info->chatGroupId)) return known;
  return chatGroupList.emplace_back(std::make_shared<ChatGroup>(*info)).get();
}

void ChatGroupData::DisbandChatGroup(int64_t groupId) {
  std::erase_if(chatGroupList, [&](const auto& group) { return group->Id == groupId; });
}

void ChatGroupData::SetUnreadChatMsg(int64_t groupId, bool have) {
  ChatGroup* group = GetChatGroup(groupId);
  // The server is told when an unread group becomes read, or when the group is gone. Clearing a
  // mark that was not set sends nothing, and setting one changes only the mark. For a missing
  // group the request goes out whatever `have` is, so that a red point without a group can be put
  // out. This has to be worked out before the next line overwrites the old mark.
  const bool isRead = !group || (group->UnreadChatMsg && !have);
  if (group) group->UnreadChatMsg = have;
  if (isRead) FriendData::CSReadRedPoinMsgRequest(msg::RedPointType::GROUP_MESSAGE, groupId);
}

// --- what the server says

void ChatGroupData::TakeGroups(const msg::SCGetChatGroup& reply) {
  for (const auto& info : reply.chatGroups) CreateChatGroup(info);
  // From here on CSGetChatGroupRequest sends nothing more. Set even if the reply held no groups,
  // since that is an answer too.
  IsLoad = true;
  EventManager::TriggerEvent(CommonEvent::ON_GET_CHAT_GROUP);
}

void ChatGroupData::TakeLeaver(const msg::SCPushPlayerQuitChatGroup& push) {
  // The push reaches those who stay as well as the one who goes. For the player's own leaving, the
  // whole group and its messages are dropped; for another's, only that member.
  if (push.playerId == Me().playerId) {
    ChatMsgData::GetChatMsgData().ClearGroupChatMsg(push.chatGroupId);
    // The group has to be out of the list before the event below, because GroupChatTab's
    // ForgetGone asks whether it can still be found.
    DisbandChatGroup(push.chatGroupId);
    Tip(T("popChatGroup"));
  } else {
    // The push carries only an id, so the name must come from FriendData. If it is not known
    // there, the notice is left out, but the member is still removed.
    if (const Contacter* leaver = FriendData::GetContacter(push.playerId))
      NoteInGroup(push.chatGroupId, T("NativeMsgDelMember", leaver->Friend->playerName), push.playerId);
    if (ChatGroup* group = GetChatGroup(push.chatGroupId)) group->Del(push.playerId);
  }
  EventManager::TriggerEvent(CommonEvent::ON_QUIT_GROUP_CHAT, push.chatGroupId, push.playerId);
}

void ChatGroupData::TakeEnd(const msg::SCPushDepartChatGroup& push) {
  // Removed before the event, for the same reason as in TakeLeaver.
  DisbandChatGroup(push.chatGroupId);
  EventManager::TriggerEvent(CommonEvent::ON_DISBAND_GROUP_CHAT, push.chatGroupId);
}

void ChatGroupData::TakeName(const msg::SCPushModifyChatGroupName& push) {
  // Cleaned once and used twice, so that the group's name and the notice about it read alike.
  const std::string name = ChatMarkup::OfName(push.name);
  if (ChatGroup* group = GetChatGroup(push.chatGroupId)) group->Name = name;
  // Carries no ids, so a listener has to read the names again from the list.
  EventManager::TriggerEvent(CommonEvent::ON_MODIFY_GROUP_CHAT_NAME);
  NoteInGroup(push.chatGroupId, T("NativeMsgChangeChatGroupName", name), nobody);
}

void ChatGroupData::TakeNotice(const msg::SCPushModifyChatGroupNotice& push) {
  // A notice is treated as message text, not as a name, just as in ChatGroup::InitData.
  if (ChatGroup* group = GetChatGroup(push.chatGroupId)) group->Notice = ChatMarkup::OfMessage(push.notice);
  EventManager::TriggerEvent(CommonEvent::ON_MODIFY_GROUP_CHAT_NOTICE);
}

void ChatGroupData::TakeInvitationToJudge(const msg::SCPushMasterJudgeInvitation& push) {
  // Both are needed for the three ids of the event; a push that lacks one is dropped whole.
  if (!push.target || !push.chatGroup) return;
  // Done before the event, so that the message box can look the player up by id.
  FriendData::GetFriendData().AddContacter(push.target, false);
  EventManager::TriggerEvent(CommonEvent::ON_MESSAGE_BOX_MASTER_JUDGE_INVITE, push.inviterId, push.target->playerId,
                             push.chatGroup->chatGroupId);
}

void ChatGroupData::TakeInvitation(const msg::SCPushChatGroupInvitation& push) {
  if (!push.inviter || !push.chatGroup) return;
  FriendData::GetFriendData().AddContacter(push.inviter, false);
  // The group itself is handed over, not just its id: an invited player does not have it in the
  // list yet.
  EventManager::TriggerEvent(CommonEvent::ON_MESSAGE_BOX_CHAT_GROUP_INVITATION, push.inviter->playerId, push.chatGroup);
}

void ChatGroupData::TakeMember(const msg::SCPushNewChatGroupMember& push) {
  if (!push.member) return;
  // The name comes with the push, so this notice does not depend on what FriendData knows.
  NoteInGroup(push.chatGroupId, T("NativeMsgAddMember", ChatMarkup::OfName(push.member->playerName)), nobody);
  if (ChatGroup* group = GetChatGroup(push.chatGroupId)) group->Add(push.member);
  EventManager::TriggerEvent(CommonEvent::ON_ADD_GROUP_CHAT_MEMBER, push.chatGroupId, push.member->playerId);
  // The first event tells who came to which group; this one makes the views of the group list draw
  // again.
  EventManager::TriggerEvent(CommonEvent::ON_GET_CHAT_GROUP);
}

void ChatGroupData::TakeOwnJoining(const msg::SCJoinChatGroupMember& push) {
  ChatGroup* group = push.chatGroup ? GetChatGroup(push.chatGroup->chatGroupId) : nullptr;
  if (!group) return;
  // Fills the object that is already in the list, so pointers to it stay good. Members are
  // replaced and the unread mark is cleared.
  group->InitData(*push.chatGroup);
  EventManager::TriggerEvent(CommonEvent::ON_GET_CHAT_GROUP);
}

// --- what the player asks for

void ChatGroupData::CSCreateChatGroupRequest(const std::string& name) { Ask(msg::CSCreateChatGroup{.name = name}); }

void ChatGroupData::CSGetChatGroupRequest() {
  // Asked again before the first reply, it sends a second request. That does no harm, as
  // TakeGroups skips groups that are known.
  if (!GetChatGroupData().IsLoad) Ask(msg::CSGetChatGroup{});
}

// The ids are taken by value and moved into the message, so a caller who is done with the list can
// move it in.
void ChatGroupData::CSChatGroupKickMemberRequest(int64_t groupId, std::vector<int64_t> playerIds) {
  Ask(msg::CSChatGroupKickMember{.chatGroupId = groupId, .kickIds = std::move(playerIds)});
}

void ChatGroupData::CSQuitChatGroupRequest(int64_t groupId) { Ask(msg::CSQuitChatGroup{.chatGroupId = groupId}); }
void ChatGroupData::CSDepartChatGroupRequest(int64_t groupId) { Ask(msg::CSDepartChatGroup{.chatGroupId = groupId}); }

// The group keeps its old name until TakeName hears of the new one. The notice below works the
// same way with TakeNotice.
void ChatGroupData::CSModifyChatGroupNameRequest(int64_t groupId, const std::string& name) {
  Tell(msg::CSModifyChatGroupName{.chatGroupId = groupId, .name = name});
}
void ChatGroupData::CSModifyChatGroupNoticeRequest(int64_t groupId, const std::string& notice) {
  Tell(msg::CSModifyChatGroupNotice{.chatGroupId = groupId, .notice = notice});
}
void ChatGroupData::CSUpdateChatGroupMessageRemindRequest(int64_t groupId, bool remind) {
  Tell(msg::CSUpdateChatGroupMessageRemind{.chatGroupId = groupId, .remind = remind});
}
// OnlyMasterCanInvite changes only with the push that Listen handles.
void ChatGroupData::CSUpdateChatGroupOnlyMasterInviteRequest(int64_t groupId, bool onlyMaster) {
  Tell(msg::CSUpdateChatGroupOnlyMasterInvite{.chatGroupId = groupId, .onlyMasterInvite = onlyMaster});
}
void ChatGroupData::CSInviteJoinChatGroupRequest(int64_t groupId, std::vector<int64_t> playerIds) {
  Tell(msg::CSInviteJoinChatGroup{.chatGroupId = groupId, .targetIds = std::move(playerIds)});
}
// Takes the three ids in the order in which ON_MESSAGE_BOX_MASTER_JUDGE_INVITE carries them,
// followed by the answer.
void ChatGroupData::CSMasterJudgeResultRequest(int64_t inviterId, int64_t targetId, int64_t groupId, bool agree) {
  Tell(msg::CSMasterJudgeResult{.inviterId = inviterId, .targetId = targetId, .groupId = groupId, .pass = agree});
}
// The answer to ON_MESSAGE_BOX_CHAT_GROUP_INVITATION; the group id comes from the group in that
// event.
void ChatGroupData::CSReplyChatGroupInvitationRequest(int64_t inviterId, int64_t groupId, bool agree) {
  Tell(msg::CSReplyChatGroupInvitation{.inviterId = inviterId, .groupId = groupId, .agree = agree});
}
