#pragma once
#include "base/Find.h"
#include "tables/TableBountyHuntChat.h"

// What people say about bounty hunts. Texts are keys of the text table, and none is the empty one.
struct TableBountyHuntBlo {
  static Rows<TableBountyHuntChat> GetAllTableBountyHuntChat() { return tableBountyHuntChatDao.CacheList(); }
  static std::string_view GetRandomTableBountyHuntChatText(int chatType);
  static std::string_view GetRandomTableBountyHuntChatReplyText(std::string_view chatTextId, int replyType);
  static bool IsReplyText(std::string_view textId) {
    return Find(tableBountyHuntChatDao, &TableBountyHuntChat::replyText, textId);
  }
};
