/*
 * Holds what a red packet message says and how the player's try at it ended. The body is split at
 * its outer "#" signs, and the reply to a try is kept in the message itself.
 */
#include "features/chat/messages/RedPacketChatMsg.h"

#include "base/Parse.h"

void RedPacketChatMsg::SnatchResponse(msg::Ref<msg::ItemBase> result) {
  // No item, or one with a count below 1, means that the player came too late. The test must come
  // before the move, which empties `result`. The leading `::` is needed because the field hides
  // the enum of the same name.
  SnatchState = result && result->num >= 1 ? ::SnatchState::Snatched : ::SnatchState::SnatchedFial;
  SnatchedItem = std::move(result);
}

std::string RedPacketChatMsg::ParseToNetwork() const {
  return fmt::format("{}{}#{}#{}#{}", RedPacketChatMsgHead, RedPacketGuid, RedPacketID, LeavedMsg, isSnacthed ? 1 : 0);
}

// "900#3#Good luck!#0". The words may hold a "#" themselves.
void RedPacketChatMsg::ParseFromNetwork(std::string_view content) {
  const auto body = AfterHead(content, RedPacketChatMsgHead);
  if (!body) return;
  // In the example the signs are at 3, 5 and 16, so the words are the 10 characters from 6. Taking
  // the last sign from the end lets the words hold more of them.
  const size_t first = body->find('#'), second = body->find('#', first + 1), last = body->rfind('#');
  if (first == std::string_view::npos || second == std::string_view::npos || last == second) return;
  const auto guid = text::Parse<int64_t>(body->substr(0, first));
  const auto kind = text::Parse<int>(body->substr(first + 1, second - first - 1));
  // Both numbers are checked before the first field is set, so a bad body changes nothing.
  if (!guid || !kind) return;
  RedPacketGuid = *guid;
  RedPacketID = *kind;
  LeavedMsg = body->substr(second + 1, last - second - 1);
  isSnacthed = body->substr(last + 1) == "1";
}
