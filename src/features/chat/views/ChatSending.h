#pragma once
#include "features/chat/ChannelChatPageParam.h"
#include "features/chat/messages/ChatMsg.h"

// With whom the player chats, and what may be said there. What is refused, a tip explains.
//   ChatTarget{ChatType::Chanel_Union}.SendTyped(input->GetText());
struct ChatTarget {
  ChatType type = ChatType::None;
  int serverId = 0;  // of a contact
  int64_t id = 0;    // of a contact or a group

  bool IsChannel() const;
  bool SendTyped(std::string_view typed) const;    // with its emojis and links, as the input has them
  bool SendWords(const std::string& typed) const;  // whether or not the player may take part in the channel
  bool SendVoice(const std::string& fileId, int seconds, const std::string& understood) const;
  bool SendPosition(const std::string& link) const;

 private:
  bool MayTakePart() const;
  bool MustWait() const;
  bool Send(const ChatMsgRef& message) const;
  int64_t PlayerId() const;
};
