#pragma once
#include <deque>

#include "features/chat/ChannelChatPageParam.h"
#include "features/chat/messages/ChatMsg.h"

using ChatInfos = std::vector<msg::Ref<msg::ContacterChatInfo>>;

// The messages of one conversation, the oldest first.
class ChatMsgContainer {
 public:
  virtual ~ChatMsgContainer() = default;

  const std::deque<ChatMsgRef>& ChatMsgs() const { return chatMsgs; }
  virtual int GetTotalMsgCount() const { return static_cast<int>(chatMsgs.size()); }
  virtual ChatMsgRef GetChatMsg(int index) const;  // none outside of the list
  virtual void AddSend(ChatMsgRef message);
  virtual void Clear() { chatMsgs.clear(); }

  // Messages that have come; all but a channel's also go into the history.
  void ReceiveChatMsg(int64_t groupId, int64_t playerId, const ChatInfos& infos, bool isOwn);
  // Own ones that the server has passed on.
  void ReceiveSelfChatMsg(int64_t groupId, const ChatInfos& infos);

  // None for what is no message of a known kind.
  static ChatMsgRef CreateChatMsg(int64_t playerId, const msg::ContacterChatInfo& info, bool systemMsg);
  static ChatMsgRef CreateChatMsg(bool isPrivateChat, std::string_view fileName, std::string_view line);

 protected:
  void AddHistory(bool isPrivateChat, std::string_view fileName, const std::vector<std::string>& lines);
  std::deque<ChatMsgRef> chatMsgs;
};

// One channel. It keeps the newest messages only, and nothing after the login; yet a place, once told, stays right.
class ChannelChatMsg : public ChatMsgContainer {
 public:
  explicit ChannelChatMsg(ChatType channel) : Channel(channel) {}
  const ChatType Channel;
  int offset = 0;  // how many have made way since the last `Clear`

  int GetTotalMsgCount() const override { return ChatMsgContainer::GetTotalMsgCount() + offset; }
  ChatMsgRef GetChatMsg(int index) const override { return ChatMsgContainer::GetChatMsg(index - offset); }
  void AddSend(ChatMsgRef message) override;
  void Clear() override;
};

// A conversation with one other player.
class ContacterChatMsg : public ChatMsgContainer {
 public:
  explicit ContacterChatMsg(int64_t playerId);
  const int64_t PlayerId;

  void ReceivePush(int64_t sendPlayerId, int64_t recvPlayerId, const ChatInfos& infos);
  void Clear() override;  // the history too
};

class GroupChatMsg : public ChatMsgContainer {
 public:
  explicit GroupChatMsg(int64_t groupId);
  const int64_t GroupId;

  void ReceivePush(int64_t playerId, const ChatInfos& infos);  // only of the group's members
  void AddNativeChatMsg(const std::string& words);             // a notice of what happened here
  void Clear() override;
};

class SystemChatMsgContainer : public ChatMsgContainer {
 public:
  SystemChatMsgContainer();
  void Receive(const msg::SystemContacterChatInfo& info);
  void Clear() override;  // of the history; what was read stays until the next login
};
