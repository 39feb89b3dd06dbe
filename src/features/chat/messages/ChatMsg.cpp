/*
 * Writes a message as one line of a history file and reads it back. A line holds the type, the
 * sender, the time and the content, in that order; ParseFromeFile takes them off from the front,
 * so both methods must change together. A private chat notes only which side wrote, a group chat
 * the sender's id.
 */
#include "features/chat/messages/ChatMsg.h"

#include "base/Parse.h"
#include "features/chat/history/ChatFileManager.h"

std::optional<std::string_view> AfterHead(std::string_view text, std::string_view head) {
  // Text that is nothing but the head counts as no match, since nothing follows it.
  if (text.size() <= head.size() || !text.starts_with(head)) return {};
  return text.substr(head.size());
}

// The number that the text begins with, taken off; one that ends the text is none, it was cut.
static int64_t TakeNumber(std::string_view& text) {
  const size_t end = text.find_first_not_of("0123456789");
  // The text is left untouched here: "123" gives 0 and stays, while "123x" gives 123 and leaves
  // "x".
  if (end == 0 || end == std::string_view::npos) return 0;
  const int64_t number = text::ParseOr<int64_t>(text.substr(0, end), 0);
  text.remove_prefix(end);
  return number;
}

std::string ChatMsg::ParseToFile(bool isPrivateChat) const {
  const std::string who = isPrivateChat ? std::string(IsOwn() ? HeadSelf : HeadOther) : fmt::to_string(PlayerId);
  // The reader skips a single character for the type, so its number has to stay below 10.
  return fmt::format("{}{}{}{}{}", std::to_underlying(Type), who, HeadTime, SendTime, ParseToNetwork());
}

std::string_view ChatMsg::ParseFromeFile(bool isPrivateChat, std::string_view fileName, std::string_view line) {
  // The type is skipped, not restored. The minimum keeps an empty line from throwing.
  std::string_view rest = text::Trim(line.substr(std::min<size_t>(1, line.size())));
  if (isPrivateChat) {
    // The file's name is the contact's id, so PlayerId is the contact even for the player's own
    // messages.
    PlayerId = text::ParseOr<int64_t>(fileName, 0);
    const auto own = AfterHead(rest, HeadSelf);
    Source = own ? ChatMsgSource::Self_Send : ChatMsgSource::Other_Read;
    // Whatever is not marked as the player's own is taken as the other's, and the head's length is
    // cut off without a look at it.
    rest = own ? *own : rest.substr(std::min(HeadOther.size(), rest.size()));
  } else {
    PlayerId = TakeNumber(rest);
  }
  if (const auto time = AfterHead(rest, HeadTime)) {
    rest = *time;
    SendTime = TakeNumber(rest);
  }
  // What is left is the content, still a view into `line`, which therefore has to outlive it.
  return rest;
}

void ChatMsg::WriteFile(int64_t groupId) const {
  auto& files = ChatFileManager::Instance();
  // Group id 0 means a private chat, filed under the contact's id.
  if (groupId == 0) {
    files.AddContacterChat(PlayerId, ParseToFile(true));
  } else {
    files.AddGroupChat(groupId, ParseToFile(false));
  }
}

msg::ContacterChatInfo ChatMsg::Letter(msg::ChatContentType contentType) const {
  return {.content = ParseToNetwork(), .sendTime = SendTime, .contentType = contentType};
}
