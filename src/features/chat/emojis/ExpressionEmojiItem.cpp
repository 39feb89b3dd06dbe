/*
 * Shows one numbered emoji and turns a tap into one of two events. Init keeps a pointer to the
 * table row, which must outlive its use here; before Init a tap does nothing.
 */
#include "features/chat/emojis/ExpressionEmojiItem.h"

#include "features/chat/emojis/EmojiManager.h"
#include "features/chat/Events.h"
#include "features/chat/ExpressionInputAssembly.h"
#include "framework/events/EventManager.h"
#include "network/modules/ChatLinks.h"
#include "tables/TableExpressionAtlas.h"

void ExpressionEmojiItem::Init(const TableExpressionAtlas& kind, int number) {
  row = &kind;
  emojiId = number;
  icon->atlas = EmojiManager::Instance().GetEmojiAtlas(kind.AtlasId);
  icon = fmt::format("{}{}", kind.EmojiPre, number);
}

void ExpressionEmojiItem::OnEmojiClick() {
  if (!row) return;
  // A nonzero IntegrateGT passes on the type and number for the text being written. With 0 the
  // emoji's code is added to an empty text and goes out as a message.
  if (row->IntegrateGT != 0)
    return EventManager::TriggerEvent(CommonEvent::ON_CHAT_INPUT_NEW_EMOJI, int(row->AtlasId), emojiId);
  EventManager::TriggerEvent(CommonEvent::ON_CHAT_SEND_CHAT_MSG_DIRECT, ChatLinkType::Item,
                             ExpressionInputAssembly::AddEmoji("", row->AtlasId, emojiId));
}
