/*
 * Holds the player's chats and hands out conversations by player id, group id or channel. Looking
 * one up leaves the maps as they are, while adding a message begins the conversation if there is
 * none. Conversations are shared, so a page and the map can hold the same one. Lines for the strip
 * go into two bounded queues: one is emptied once shown, the other stays to refill it.
 */
#include "features/chat/ChatMsgData.h"

#include "data/common/DeviceMemory.h"
#include "protocol/contacts.h"
#include "tables/TableConfig.h"

static const LoginDataEntry<ChatMsgData> chatMsgDataEntry;

// A name may hold what would end the entry, or the link.
std::string ChannelChatPlayerData::FormatStrForLink() const {
  // Works on a copy, so the stored name keeps its characters. Player 7 named "A#B" at level 3
  // gives "Name=A*B#Level=3" at the end, where '#' parts the fields.
  std::string name = Name;
  std::ranges::replace_if(name, [](char c) { return std::string_view("#&<>").contains(c); }, '*');
  return fmt::format("PlayerId={}#Icon={}#Name={}#Level={}", PlayerId, Icon, name, Level);
}

namespace {
template <class Map>
typename Map::mapped_type In(const Map& conversations, const typename Map::key_type& key) {
  // A lookup with find, so that merely asking never leaves an empty entry behind.
  const auto found = conversations.find(key);
  return found == conversations.end() ? nullptr : found->second;
}

template <class Map>
typename Map::mapped_type Begin(Map& conversations, const typename Map::key_type& key) {
  // The subscript inserts a null pointer for a new key, which is filled at once; later calls
  // return the same conversation.
  auto& conversation = conversations[key];
  if (!conversation) conversation = std::make_shared<typename Map::mapped_type::element_type>(key);
  return conversation;
}

template <class Map>
void End(Map& conversations, const typename Map::key_type& key) {
  if (const auto conversation = In(conversations, key)) conversation->Clear();
  conversations.erase(key);
}
}

// --- contacts

std::shared_ptr<ContacterChatMsg> ChatMsgData::GetContacterChatMsgContainer(int64_t playerId) const {
  return In(contacterChatMsgContainer, playerId);
}
std::shared_ptr<ContacterChatMsg> ChatMsgData::CreateContacterChatMsgContainer(int64_t playerId) {
  return Begin(contacterChatMsgContainer, playerId);
}
void ChatMsgData::AddContacterSend(int64_t playerId, ChatMsgRef message) {
  CreateContacterChatMsgContainer(playerId)->AddSend(std::move(message));
}
void ChatMsgData::ClearContacterChatMsg(int64_t playerId) { End(contacterChatMsgContainer, playerId); }

// --- groups

std::shared_ptr<GroupChatMsg> ChatMsgData::GetGroupChatMsgContainer(int64_t groupId) const {
  return In(groupChatMsgContainer, groupId);
}
std::shared_ptr<GroupChatMsg> ChatMsgData::CreateGroupChatMsg(int64_t groupId) {
  return Begin(groupChatMsgContainer, groupId);
}
void ChatMsgData::AddGroupSend(int64_t groupId, ChatMsgRef message) {
  CreateGroupChatMsg(groupId)->AddSend(std::move(message));
}
void ChatMsgData::AddGroupChatNativeChatMsg(int64_t groupId, const std::string& words) {
  if (!words.empty()) CreateGroupChatMsg(groupId)->AddNativeChatMsg(words);
}
void ChatMsgData::ClearGroupChatMsg(int64_t groupId) {
  CreateGroupChatMsg(groupId);  // so that an unread history ends as well
  End(groupChatMsgContainer, groupId);
}

// --- channels

std::shared_ptr<ChannelChatMsg> ChatMsgData::GetChannelChatMsgContainer(ChatType channel) const {
  return In(channelChatMsgContainer, channel);
}
std::shared_ptr<ChannelChatMsg> ChatMsgData::CreateChannelChatMsg(ChatType channel) {
  return Begin(channelChatMsgContainer, channel);
}
void ChatMsgData::AddChannelSend(ChatType channel, ChatMsgRef message) {
  CreateChannelChatMsg(channel)->AddSend(std::move(message));
}

void ChatMsgData::ClearChannnelChatCache(ChatType channel) {
  // Unlike `End`, this leaves the emptied conversation in the map, so a page that holds it still
  // gets what comes next.
  if (const auto messages = GetChatMsgData().GetChannelChatMsgContainer(channel)) messages->Clear();
}

void ChatMsgData::ClearUFChatCache() {
  using enum ChatType;
  for (const ChatType channel : {Chanel_UF_Both, Chanel_UF_Self, Chanel_UF_System, Chanel_UF_All})
    ClearChannnelChatCache(channel);
}

const ChannelChatPlayerData* ChatMsgData::GetChannelPlayerDataById(int64_t id) const {
  const auto found = channelPlayerData.find(id);
  // The pointer leads into the map: a later SetChannelPlayerData for the same id changes what it
  // shows. Ids below 1 find nobody, even if one was stored.
  return id < 1 || found == channelPlayerData.end() ? nullptr : &found->second;
}

void ChatMsgData::SetChannelPlayerData(int64_t id, const msg::Ref<msg::FriendInfo>& info) {
  if (!info) return;
  channelPlayerData[id] = {.PlayerId = id,
                           .Icon = info->playerIcon,
                           .Name = info->playerName,
                           .Level = info->playerLevel,
                           .IdentityId = info->identity ? std::to_underlying(info->identity->type) : 0};
}

// --- the system

const std::shared_ptr<SystemChatMsgContainer>& ChatMsgData::CreateSystemChatMsg() {
  if (!systemChatMsgContainer) systemChatMsgContainer = std::make_shared<SystemChatMsgContainer>();
  return systemChatMsgContainer;
}

// --- the strip

void ChatMsgData::AddToMiniChannelChat(const MiniChannelChatMsg& line) {
  // A negative setting counts as 0, and then each line is dropped as soon as it is added. With 3,
  // the fourth line pushes out the first.
  const auto most = static_cast<size_t>(std::max(TableConfig::MiniChannelRefreshCount, 0));
  for (auto* lines : {&miniChannelChatMsgs, &cacheMiniMsg}) {
    lines->push_back(line);
    if (lines->size() > most) lines->pop_front();
  }
}

void ChatMsgData::InitCacheMiniMsg() {
  if (CommonMethod::IsLowMemoryDevice()) miniChannelChatMsgs.assign(cacheMiniMsg.begin(), cacheMiniMsg.end());
}

// --- what the player has typed and chosen

void ChatMsgData::SaveToHistroy(const std::string& typed) {
  // Words typed again move to the end instead of appearing twice. With a limit of 3, "a b c" and
  // then "a" gives "b c a"; a new "d" then drops "b".
  std::erase(HistroyRecord, typed);
  HistroyRecord.push_back(typed);
  if (std::cmp_greater(HistroyRecord.size(), TableConfig::HISTROY_MSG_COUNT_MAX))
    HistroyRecord.erase(HistroyRecord.begin());
}

std::vector<bool> ChatMsgData::GetChannelSettingData() const {
  static const std::vector<bool> atFirst{true, true, true, true, true, false, false};
  return channelSettings.empty() ? atFirst : channelSettings;
}

bool ChatMsgData::GetSingleChannelSetting(ChatType channel) const {
  const auto switches = GetChannelSettingData();
  // `None` is -1 and would become a huge index, so the range is tested before the switch is read.
  // The size test covers a list from the server that is shorter than seven.
  const auto index = static_cast<size_t>(channel);
  return channel >= ChatType::Chanel_World && channel <= ChatType::Chanel_Battle && index < switches.size() &&
         switches[index];
}
