#pragma once
#include <memory>
#include <optional>

#include "protocol/chat.h"

enum class ChatMsgType {  // one digit: the history writes it
  CHAT_MESSAGE_TEXT,
  CHAT_MESSAGE_VOICE,
  CHAT_MESSAGE_REDPACKET,
  CHAT_MESSAGE_NEW_REDPACKET,
  CHAT_MESSAGE_SERVER_CHALLENGE,
  CHAT_MESSAGE_NATIVE = 8
};

enum class ChatMsgSource { Self_Send, Self_Reach, Other_Read, Other_Unread, System_Read, System_Unread };

struct ChatMsgPersonalisation {
  int medalChatId = 0, medalTitleId = 0;  // of the bubble, and of the title
};

// One message of a chat. What it says travels, and lies in the history, as one text: the head of its kind and then
// the body. The kinds are the classes beside this one:
//   if (const auto* words = dynamic_cast<const TextChatMsg*>(message.get())) Quote(words->Content);
class ChatMsg {
 public:
  static constexpr std::string_view HeadSelf = "Self", HeadOther = "Other", HeadTime = "HT";

  const ChatMsgType Type;
  int64_t PlayerId = 0;  // with whom the player chats; in a channel or a group, who wrote it
  int64_t SendTime = 0;  // milliseconds since 1970 UTC
  ChatMsgSource Source = ChatMsgSource::Self_Send;
  std::optional<ChatMsgPersonalisation> chatMsgPersonalisation;

  explicit ChatMsg(ChatMsgType type, int64_t playerId = 0, int64_t sendTime = 0)
      : Type(type), PlayerId(playerId), SendTime(sendTime) {}
  virtual ~ChatMsg() = default;

  void SetSourceState(ChatMsgSource source) { Source = source; }
  bool IsOwn() const { return Source == ChatMsgSource::Self_Send || Source == ChatMsgSource::Self_Reach; }

  virtual std::string ParseToNetwork() const { return {}; }
  virtual void ParseFromNetwork(std::string_view /*content*/) {}  // what is wrong leaves its fields as they are
  virtual std::optional<msg::ContacterChatInfo> GenerateCCI() const { return {}; }  // none: it cannot be sent

  // A line of the history with a contact, or of a group's. Reading answers with the content; none if there is no head.
  std::string ParseToFile(bool isPrivateChat) const;
  std::string_view ParseFromeFile(bool isPrivateChat, std::string_view fileName, std::string_view line);
  void WriteFile(int64_t groupId) const;  // 0: into that of the contact

 protected:
  msg::ContacterChatInfo Letter(msg::ChatContentType contentType) const;
};

using ChatMsgRef = std::shared_ptr<ChatMsg>;

// The rest of a text that begins with that head and goes on.
std::optional<std::string_view> AfterHead(std::string_view text, std::string_view head);
