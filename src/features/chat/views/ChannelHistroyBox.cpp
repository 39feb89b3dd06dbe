/*
 * Lists what the player typed before; a click hands the text to onChosen and hides the box.
 */
#include "features/chat/views/ChannelHistroyBox.h"

#include "features/chat/ChatMsgData.h"
#include "features/chat/emojis/EmojiManager.h"

void ChannelHistroyBox::Init() {
  content.Show(ChatMsgData::GetChatMsgData().HistroyRecord, [this](ChannelHistroyItem& row, const std::string& typed) {
    // The text is captured by value, as the click comes long after this call.
    row.Init(typed, [this, typed] {
      onChosen(typed);
      OnClose();
    });
  });
}

void ChannelHistroyItem::Init(const std::string& typed, Callback<void()> click) {
  EmojiManager::Show(*text, typed);
  clickSelectAction = std::move(click);
}
