#pragma once
#include "data/LoginDataOf.h"
#include "features/chat/messages/ChatMsgContainer.h"

// Who has written in the channels.
struct ChannelChatPlayerData {
  int64_t PlayerId = 0;
  std::string Icon{}, Name{};
  int Level = 0;
  int IdentityId = 0;  // an IdentityType

  std::string FormatStrForLink() const;  // what a link to the player needs
};

// A line of the small chat that other pages show. The sender is named unless that is the system.
struct MiniChannelChatMsg {
  ChatType channel = ChatType::None;
  std::string senderName{};
  ChatMsgRef chatMsg{};
  std::string content{};  // its words alone
};

// What came while the player was away: of each conversation in numbered pieces, which are read once all are there.
struct OfflineChat {
  std::map<int64_t, std::map<int, ChatInfos>> fragments;
  bool isAsked = false;
};

struct ChatState {
  std::map<int64_t, std::shared_ptr<ContacterChatMsg>> contacterChatMsgContainer;
  std::map<int64_t, std::shared_ptr<GroupChatMsg>> groupChatMsgContainer;
  std::map<ChatType, std::shared_ptr<ChannelChatMsg>> channelChatMsgContainer;
  std::shared_ptr<SystemChatMsgContainer> systemChatMsgContainer;
  std::map<int64_t, ChannelChatPlayerData> channelPlayerData;

  std::deque<MiniChannelChatMsg> miniChannelChatMsgs;  // since the strip has last shown them
  std::deque<MiniChannelChatMsg> cacheMiniMsg;         // the latest, for a strip that is made anew
  std::shared_ptr<ChannelChatMsg> miniTeamChatMsg = std::make_shared<ChannelChatMsg>(ChatType::Chanel_Team);

  std::vector<std::string> HistroyRecord;  // what the player has typed lately, the oldest first
  std::vector<bool> channelSettings;       // which channels the strip shows; none until the server has told it
  OfflineChat offlinePrivate, offlineGroup;
};

// The player's chats: one conversation with each contact, of each group and on each channel, and the system's notices.
//   ChatMsgData::CSSendChannelChatRequest(ChatType::Chanel_Union, std::make_shared<TextChatMsg>(id, now, words, false),
//   0); On(CommonEvent::ON_CHAT_CHANNEL_NEW_MSG, &ChannelPage::ShowNewest); const auto& channel =
//   ChatMsgData::GetChatMsgData().CreateChannelChatMsg(ChatType::Chanel_Union); for (int i = 0; i <
//   channel->GetTotalMsgCount(); ++i) if (const auto message = channel->GetChatMsg(i)) ...
// Pages may keep a conversation; it stays as it is when the player clears it, and the next one is new. Names and words
// of other players have lost their tags by then, except links and emojis of messages.
class ChatMsgData : public LoginDataOf<ChatState> {
 public:
  static ChatMsgData& GetChatMsgData() { return Data<ChatMsgData>(); }

  // `Get...` finds none where nothing was said yet; `Create...` begins the conversation, with its history.
  std::shared_ptr<ContacterChatMsg> GetContacterChatMsgContainer(int64_t playerId) const;
  std::shared_ptr<ContacterChatMsg> CreateContacterChatMsgContainer(int64_t playerId);
  void AddContacterSend(int64_t playerId, ChatMsgRef message);
  void ClearContacterChatMsg(int64_t playerId);  // its history too

  std::shared_ptr<GroupChatMsg> GetGroupChatMsgContainer(int64_t groupId) const;
  std::shared_ptr<GroupChatMsg> CreateGroupChatMsg(int64_t groupId);
  void AddGroupSend(int64_t groupId, ChatMsgRef message);
  void AddGroupChatNativeChatMsg(int64_t groupId, const std::string& words);
  void ClearGroupChatMsg(int64_t groupId);

  std::shared_ptr<ChannelChatMsg> GetChannelChatMsgContainer(ChatType channel) const;
  std::shared_ptr<ChannelChatMsg> CreateChannelChatMsg(ChatType channel);
  void AddChannelSend(ChatType channel, ChatMsgRef message);
  static void ClearChannnelChatCache(ChatType channel);
  static void ClearUFChatCache();  // of the union fight
  const ChannelChatPlayerData* GetChannelPlayerDataById(int64_t id) const;
  void SetChannelPlayerData(int64_t id, const msg::Ref<msg::FriendInfo>& info);

  const std::shared_ptr<SystemChatMsgContainer>& CreateSystemChatMsg();

  // The strip shows the newest lines from time to time, and clears them.
  void AddToMiniChannelChat(const MiniChannelChatMsg& line);
  const std::deque<MiniChannelChatMsg>& GetMiniChatRefreshMsgs() const { return miniChannelChatMsgs; }
  void ClearMiniChatMsgs() { miniChannelChatMsgs.clear(); }
  void InitCacheMiniMsg();  // a strip begins; with little memory there was none in between

  const std::shared_ptr<ChannelChatMsg>& MiniTeamChatMsg() const { return miniTeamChatMsg; }  // the team's words alone
  void ClearMiniTeamChatMsg() { miniTeamChatMsg->Clear(); }

  void SaveToHistroy(const std::string& typed);

  std::vector<bool> GetChannelSettingData() const;  // by ChatType, from `Chanel_World` to `Chanel_Battle`
  bool GetSingleChannelSetting(ChatType channel) const;

  // --- to the server. Own messages come back, and are there from then on.
  static void CSPushOfflineChatRequest(bool isPrivate, int64_t id);  // once for each kind
  static void CSSendContacterChatRequest(int serverId, int64_t playerId, const ChatMsgRef& message);
  static void CSSendContacterGroupChatRequest(int contactGroup, const ChatMsgRef& message);  // to all friends of one
  static void CSSendChannelChatRequest(ChatType channel, const ChatMsgRef& message, int flag = 0);
  static void CSSendBroadcast(ChatType channel, const msg::ContacterChatInfo& info);
  static void CSSendGroupChatRequest(int64_t groupId, const ChatMsgRef& message);
  static void CSSendChannelSetting(const std::vector<bool>& switches);
  static void CSVipCustomerComment(int64_t customerId, int degree, const std::string& reason);

  // Of the player, now, and with no horn. What asks others to come is marked as a call.
  static constexpr int Call = 1;
  static void SendText(ChatType channel, const std::string& words, int flag = 0);
  static void SendVoice(ChatType channel, const std::string& fileId, int seconds, const std::string& understood);

  static void AddLocalUFSystemMsg(const std::string& words);  // a notice of the union fight

  void Listen() override;

 private:
  void TakeOffline(const msg::SCPushOfflineChat& push);
  void TakePrivate(const msg::SCPushContacterChat& push);
  void TakeChannel(const msg::SCPushChannelChat& push);
  void TakeGroup(const msg::SCPushGroupChat& push);
  void TakeSystem(const msg::SCPushSystemContacterChat& push);

  int64_t ReceiveContacterPush(int64_t fromId, int64_t toId, const ChatInfos& infos);  // with whom; 0: not the player's
  void ReceiveGroupPush(int64_t groupId, int64_t senderId, const msg::Ref<msg::ContacterChatInfo>& info);
  void ReceiveChannelPush(ChatType channel, int64_t senderId, const msg::ContacterChatInfo& info, bool systemMsg);
  void ReceiveMiniChannelPush(ChatType channel, int64_t senderId, const msg::ContacterChatInfo& info, bool systemMsg);
};
