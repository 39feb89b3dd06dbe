/*
 * Fills a chat label with words and emojis, fits its width to them, and formats sending times.
 */
#include "features/chat/bubbles/BubbleText.h"

#include "engine/text/RichText.h"
#include "features/chat/emojis/EmojiManager.h"
#include "framework/time/ServerTimerTool.h"
#include "tables/TableExpressionAtlas.h"
#include "ui/kit/FlowLayout.h"

void BubbleText::Show(RichText& label, std::string_view words, int emojiType, float widest) {
  const auto* emojis = emojiType > 0 ? tableExpressionAtlasDao.GetById(emojiType) : nullptr;
  label.SetAutoSize(emojis && emojis->IntegrateGT == 0);
  EmojiManager::Show(label, std::string(words), emojiType);
  // Measured only after EmojiManager has filled the label. A preferred width of 100.2 becomes 102,
  // and one of 400 is held at the default 250.
  const float width = std::min(std::ceil(label.PreferredWidth()) + 1, widest);
  label.node.GetOrAdd<FlowItem>().SetPreferred({width, -1});
}

std::string BubbleText::TimeOf(int64_t sendTime) {
  return ServerTimerTool::Java2CSTimeLocale(sendTime).Text("yyyy-MM-dd HH:mm");
}
