/*
 * Carries chat between the server and the stored conversations. Incoming players' messages are
 * dropped if the sender is blacklisted, stripped of unwanted markup, put into their conversation
 * and then announced by events, so that listeners find them there. System notices skip the
 * blacklist and the cleaning. Outgoing messages are turned into a letter and told to the server;
 * those for a channel or a group chat are not stored here, but appear when the server pushes them
 * back. Long absences arrive in numbered pieces that wait until their set is complete.
 */
#include "battle/Events.h"
#include "data/common/ChatMarkup.h"
#include "data/player/PlayerData.h"
#include "data/settings/GameSettingData.h"
#include "features/chat/ChatMsgData.h"
#include "features/chat/Events.h"
#include "features/chat/messages/TextChatMsg.h"
#include "features/chat/messages/VoiceChatMsg.h"
#include "features/friends/FriendData.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "startup/Events.h"

namespace {
// The player's own id passes without a look at the blacklist, so own messages coming back are not
// lost.
bool IsUnwanted(int64_t senderId) { return senderId != Me().playerId && FriendData::IsInBlackList(senderId); }

ChatInfos AllCleaned(const ChatInfos& infos) {
  ChatInfos cleaned;
  for (const auto& info : infos) {
    // Null entries are left out, so the result may be shorter than the input or even empty;
    // callers test for that before they use front().
    if (info) cleaned.push_back(ChatMarkup::Cleaned(info));
  }
  return cleaned;
}

msg::Ref<msg::ContacterChatInfo> LetterOf(const ChatMsgRef& message) {
  // The message itself must not be null, which callers check first. One that yields no letter
  // gives a null reference.
  const auto letter = message->GenerateCCI();
  return letter ? msg::Ref<msg::ContacterChatInfo>(*letter) : nullptr;
}

void TellOfNews(int64_t senderId, const msg::ContacterChatInfo& info) {
  EventManager::TriggerEvent(CommonEvent::ON_NEW_MSG_TIPS, senderId, info.content, int(info.mdealChatId));
}
}

void ChatMsgData::Listen() {
  On(&ChatMsgData::TakeOffline);
  On(&ChatMsgData::TakePrivate);
  On(&ChatMsgData::TakeChannel);
  On(&ChatMsgData::TakeGroup);
  On(&ChatMsgData::TakeSystem);
  // A new connection may ask for offline messages again; without this reset
  // CSPushOfflineChatRequest would stay silent after its first call.
  On(CommonEvent::On_ReconnectNet, [this] { offlinePrivate.isAsked = offlineGroup.isAsked = false; });
  On([this](const msg::SCChannelShowSetting& push) {
    // An empty list keeps the switches known so far, but the event is raised either way.
    if (!push.open.empty()) channelSettings = push.open;
    EventManager::TriggerEvent(CommonEvent::ON_CHANNEL_SETTING_CHANGE);
  });
}

// --- private chats

int64_t ChatMsgData::ReceiveContacterPush(int64_t fromId, int64_t toId, const ChatInfos& infos) {
  // The partner is whoever is at the other end. For player 5, a message from 5 to 8 and one from 8
  // to 5 both belong to 8, while one from 8 to 9 gives 0 and is not stored.
  const int64_t me = Me().playerId, partner = fromId == me ? toId : toId == me ? fromId : 0;
  if (partner != 0) CreateContacterChatMsgContainer(partner)->ReceivePush(fromId, toId, infos);
  return partner;
}

void ChatMsgData::TakePrivate(const msg::SCPushContacterChat& push) {
  if (IsUnwanted(push.fromId)) return;
  const ChatInfos infos = AllCleaned(push.msg);
  const int64_t partner = ReceiveContacterPush(push.fromId, push.toId, infos);
  if (infos.empty() || partner == 0) return;
  const auto& sender = infos.front()->friend_;
  auto& friends = FriendData::GetFriendData();
  // Without a sender's card the partner can only be moved up among the recent contacts. Another
  // player's card is added as a contact, and the player's own card changes nothing.
  if (!sender) {
    friends.ChangeRecentContactToHead(partner);
  } else if (sender->playerId != Me().playerId) {
    friends.AddContacter(sender, true);
  }
  TellOfNews(push.fromId, *infos.front());
  EventManager::TriggerEvent(CommonEvent::ON_CHAT_PRIVATE_NEW_MSG, partner);
}

// --- what came while the player was away

void ChatMsgData::TakeOffline(const msg::SCPushOfflineChat& push) {
  const bool isPrivate = push.chatType == msg::ChatOfflinePushType::PRIVATE;
  if (push.msg.empty() || (isPrivate && IsUnwanted(push.fromId))) return;
  // A private message from someone else is filed under its sender. The player's own, and those of
  // groups, are filed under the receiver.
  const int64_t conversation = isPrivate && push.fromId != Me().playerId ? push.fromId : push.toId;
  auto& waiting = (isPrivate ? offlinePrivate : offlineGroup).fragments[conversation];
  // A piece that arrives twice keeps its first copy and does not count again. With a total of 3,
  // the pieces 2, 1, 2, 3 are complete only after the fourth push.
  waiting.try_emplace(push.currentFragment, AllCleaned(push.msg));
  if (std::cmp_not_equal(waiting.size(), push.totalFragment)) return;

  // Taking the pieces out first leaves an empty set, so the next batch of this conversation starts
  // its count from zero.
  const auto fragments = std::exchange(waiting, {});
  int64_t partner = 0;
  // The map is sorted by piece number, so messages are read in order however the pieces arrived.
  for (const auto& [number, infos] : fragments) {
    if (!isPrivate) {
      for (const auto& info : infos) {
        // A group's batch mixes many writers, so the blacklist is asked for each message here and
        // not once for the push.
        if (!IsUnwanted(info->fromId)) ReceiveGroupPush(push.toId, info->fromId, info);
      }
      continue;
    }
    partner = ReceiveContacterPush(push.fromId, push.toId, infos);
    if (push.fromId != Me().playerId && !infos.empty())
      FriendData::GetFriendData().AddContacter(infos.front()->friend_, true);
  }
  // Private chats are announced once, after the last piece. For groups the partner stays 0, as
  // ReceiveGroupPush has already raised an event for each message.
  if (partner != 0) EventManager::TriggerEvent(CommonEvent::ON_CHAT_PRIVATE_NEW_MSG, partner);
}

// --- groups

void ChatMsgData::ReceiveGroupPush(int64_t groupId, int64_t senderId, const msg::Ref<msg::ContacterChatInfo>& info) {
  // Live and offline messages share this path; only TakeGroup adds the tip about news, so old
  // messages raise none.
  CreateGroupChatMsg(groupId)->ReceivePush(senderId, {info});
  EventManager::TriggerEvent(CommonEvent::ON_CHAT_GROUP_NEW_MSG, groupId, senderId);
}

void ChatMsgData::TakeGroup(const msg::SCPushGroupChat& push) {
  const auto info = ChatMarkup::Cleaned(push.msg);
  if (!info || IsUnwanted(push.fromId)) return;
  ReceiveGroupPush(push.chatGroupId, push.fromId, info);
  TellOfNews(push.fromId, *info);
}

// --- channels

void ChatMsgData::TakeChannel(const msg::SCPushChannelChat& push) {
  if (!push.msg || IsUnwanted(push.fromId)) return;
  using enum ChatType;
  const bool isSystem = push.chatFrom == msg::ChatFrom::SYSTEM, isPlayer = push.chatFrom == msg::ChatFrom::PLAYER;
  // Notices of the system keep their markup, while anything else loses what players may not use.
  const msg::Ref<msg::ContacterChatInfo> info = isSystem ? push.msg : ChatMarkup::Cleaned(push.msg);
  const auto channel = static_cast<ChatType>(push.toChatChannel);
  const int64_t sender = push.fromId;

  if (isPlayer) SetChannelPlayerData(sender, info->friend_);
  ReceiveChannelPush(channel, sender, *info, isSystem);
  // Chanel_UF_All gathers what comes on these two channels, so the message is stored a second time
  // there.
  if (channel == Chanel_UF_System || channel == Chanel_UF_Self)
    ReceiveChannelPush(Chanel_UF_All, sender, *info, isSystem);
  // Union fight channels do not reach the strip this way, because the setting is false for any
  // channel beyond `Chanel_Battle`.
  if (GetSingleChannelSetting(channel)) ReceiveMiniChannelPush(channel, sender, *info, isSystem);

  EventManager::TriggerEvent(CommonEvent::ON_CHAT_CHANNEL_NEW_MSG, channel);
  TellOfNews(sender, *info);
  // The sender's card is required since the event carries the name from it.
  if ((channel == Chanel_Current || channel == Chanel_Team) && !isSystem && info->friend_)
    EventManager::TriggerEvent(CommonEvent::ON_BATTLE_BULLET_MSG, sender, channel, info->content,
                               info->friend_->playerName);
  if ((channel == Chanel_Team || channel == Chanel_Union) && !isSystem && sender == Me().playerId)
    EventManager::TriggerEvent(CommonEvent::ON_TEAM_GATHERING_MEMBER_MSG);
  if (channel == Chanel_Team && isPlayer)
    EventManager::TriggerEvent(CommonEvent::ON_DOMINATESEA_TEAM_CHAT, sender, info->content);
}

void ChatMsgData::ReceiveChannelPush(ChatType channel, int64_t senderId, const msg::ContacterChatInfo& info,
                                     bool systemMsg) {
  const auto message = ChatMsgContainer::CreateChatMsg(senderId, info, systemMsg);
  // Leaving before the conversation is created means that a message which cannot be built does not
  // begin an empty one.
  if (!message) return;
  const auto conversation = CreateChannelChatMsg(channel);
  const bool isOwn = senderId == Me().playerId;
  const auto* voice = dynamic_cast<const VoiceChatMsg*>(message.get());
  if (isOwn) {
    message->SetSourceState(ChatMsgSource::Self_Send);
    EventManager::TriggerEvent(CommonEvent::ON_SELF_SEND_SUCCESS);
    // The sender learns of success here, when the server has pushed the message back, and not at
    // the moment of sending. Own voice messages also end in this branch, so they are not played by
    // themselves.
    EventManager::TriggerEvent(CommonEvent::ON_CHANNEL_REFRESH_CD, channel);
  } else if (voice && GameSettingData::PlaysVoiceByItself(std::to_underlying(channel))) {
    EventManager::TriggerEvent(CommonEvent::ON_CHAT_CHANNEL_NEW_MSG_AUTO_PLAY, channel, voice->VoiceId,
                               voice->VoiceSeconds);
  }
  if (channel == ChatType::Chanel_Team && message->Type == ChatMsgType::CHAT_MESSAGE_TEXT) {
    // The small team chat and the channel share one message object, so a change to its state shows
    // in both.
    miniTeamChatMsg->AddSend(message);
    EventManager::TriggerEvent(CommonEvent::ON_TEAM_CHAT_NEW_MSG);
  }
  conversation->AddSend(message);
  if (isOwn) conversation->ReceiveSelfChatMsg(0, {msg::Ref<msg::ContacterChatInfo>(info)});
}

void ChatMsgData::ReceiveMiniChannelPush(ChatType channel, int64_t senderId, const msg::ContacterChatInfo& info,
                                         bool systemMsg) {
  msg::ContacterChatInfo plain = info;
  // The ids are cleared on a copy and before the message is built, so the strip's message is made
  // without them while the caller's data stays whole.
  plain.mdealChatId = plain.mdealTitleId = 0;
  MiniChannelChatMsg line{.channel = channel, .chatMsg = ChatMsgContainer::CreateChatMsg(senderId, plain, systemMsg)};
  if (!systemMsg && info.friend_) line.senderName = info.friend_->playerName;
  if (const auto* words = dynamic_cast<const TextChatMsg*>(line.chatMsg.get())) line.content = words->Content;
  if (const auto* voice = dynamic_cast<const VoiceChatMsg*>(line.chatMsg.get())) line.content = voice->VoiceText;
  // Kinds that come after the red packet in the enum stay out of the strip, as does a message that
  // could not be built. Kinds without words pass with empty content.
  if (line.chatMsg && line.chatMsg->Type <= ChatMsgType::CHAT_MESSAGE_REDPACKET) AddToMiniChannelChat(line);
}

void ChatMsgData::AddLocalUFSystemMsg(const std::string& words) {
  // "Hi" becomes "Text<#f19b3d>Hi</color>". It goes straight to ReceiveChannelPush, so the colour
  // tag is not cleaned away and neither the strip nor ON_CHAT_CHANNEL_NEW_MSG is involved.
  const msg::ContacterChatInfo info{.content = fmt::format("Text<#f19b3d>{}</color>", words)};
  for (const ChatType channel : {ChatType::Chanel_UF_System, ChatType::Chanel_UF_All})
    GetChatMsgData().ReceiveChannelPush(channel, 0, info, true);
}

// --- the system

void ChatMsgData::TakeSystem(const msg::SCPushSystemContacterChat& push) {
  if (push.msg) CreateSystemChatMsg()->Receive(*push.msg);
}

// --- to the server

void ChatMsgData::CSPushOfflineChatRequest(bool isPrivate, int64_t id) {
  auto& offline = isPrivate ? GetChatMsgData().offlinePrivate : GetChatMsgData().offlineGroup;
  // The flag is set and its old value tested in one step. It belongs to the kind and not to the
  // id, so a second call with another id sends nothing until a reconnect.
  if (!std::exchange(offline.isAsked, true)) Tell(msg::CSPushOfflineChat{.chatType = isPrivate ? 0 : 1, .id = id});
}

void ChatMsgData::CSSendContacterChatRequest(int serverId, int64_t playerId, const ChatMsgRef& message) {
  if (message) Tell(msg::CSSendContacterChat{.msg = LetterOf(message), .toId = playerId, .toServerId = serverId});
}

void ChatMsgData::CSSendContacterGroupChatRequest(int contactGroup, const ChatMsgRef& message) {
  if (!message) return;
  // Each friend's conversation gets the same message object at once, while the server receives a
  // single request for the whole contact group.
  for (const int64_t playerId : FriendData::PlayersOf(contactGroup))
    GetChatMsgData().AddContacterSend(playerId, message);
  Tell(msg::CSSendContacterGroupChat{.msg = LetterOf(message), .toGroup = contactGroup});
}

void ChatMsgData::CSSendChannelChatRequest(ChatType channel, const ChatMsgRef& message, int flag) {
  auto letter = message ? message->GenerateCCI() : std::nullopt;
  // The flag has to be written into the letter, so a message without one ends here and nothing is
  // sent.
  if (!letter) return;
  letter->flag = flag;
  CSSendBroadcast(channel, *letter);
}

void ChatMsgData::CSSendBroadcast(ChatType channel, const msg::ContacterChatInfo& info) {
  Tell(msg::CSSendChannelChat{.msg = info, .toChatChannel = std::to_underlying(channel)});
}

void ChatMsgData::CSSendGroupChatRequest(int64_t groupId, const ChatMsgRef& message) {
  if (message) Tell(msg::CSSendGroupChat{.msg = LetterOf(message), .chatGroupId = groupId});
}

void ChatMsgData::CSSendChannelSetting(const std::vector<bool>& switches) {
  Tell(msg::CSUpdateChannelShowSetting{.open = switches});
}

void ChatMsgData::CSVipCustomerComment(int64_t customerId, int degree, const std::string& reason) {
  Tell(msg::CSVipCustomerComment{.customerId = customerId, .degree = degree, .reason = reason});
}

void ChatMsgData::SendText(ChatType channel, const std::string& words, int flag) {
  CSSendChannelChatRequest(
      channel, std::make_shared<TextChatMsg>(Me().playerId, ServerTimerTool::CurrentUTCJavaTime(), words, false), flag);
}

void ChatMsgData::SendVoice(ChatType channel, const std::string& fileId, int seconds, const std::string& understood) {
  CSSendChannelChatRequest(channel, std::make_shared<VoiceChatMsg>(Me().playerId, ServerTimerTool::CurrentUTCJavaTime(),
                                                                   fileId, seconds, understood));
}
