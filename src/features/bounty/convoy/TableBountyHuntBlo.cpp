#include "features/bounty/convoy/TableBountyHuntBlo.h"

#include "base/AnyOf.h"

namespace {
// Each text is as likely as the others, however many rows carry it.
std::string_view AnyTextOf(std::vector<std::string_view> texts) {
  std::ranges::sort(texts);
  texts.erase(std::unique(texts.begin(), texts.end()), texts.end());
  return texts.empty() ? std::string_view() : AnyOf(texts);
}
}

std::string_view TableBountyHuntBlo::GetRandomTableBountyHuntChatText(int chatType) {
  return AnyTextOf(
      Each(All(tableBountyHuntChatDao, &TableBountyHuntChat::chatType, chatType), &TableBountyHuntChat::text));
}

std::string_view TableBountyHuntBlo::GetRandomTableBountyHuntChatReplyText(std::string_view chatTextId, int replyType) {
  const auto replies =
      All(tableBountyHuntChatDao, &TableBountyHuntChat::text, chatTextId, &TableBountyHuntChat::replyType, replyType);
  return AnyTextOf(Each(replies, &TableBountyHuntChat::replyText));
}
