/*
 * Fills one cell of a chat list with a notice: its time, an icon and its text. ScrollCellContent
 * reads its parameters by position, asks IconOf for the name of a sprite and hands the words to
 * BubbleText. What is shown depends on the real class of the message, found by dynamic_cast.
 */
#include "features/chat/bubbles/SystemMsgItem.h"

#include "features/chat/bubbles/BubbleText.h"
#include "features/chat/messages/NativeChatMsg.h"
#include "features/chat/messages/TextChatMsg.h"

static Class<SystemMsgItem> systemMsgItemEntry{"SystemMsgItem",
                                               {{"ScrollCellContent", &SystemMsgItem::ScrollCellContent}}};

// For System, a NativeChatMsg picks its icon by Parament, so 1 gives "UI_haoyou_icon_gonghui".
// With another class of message, or a Parament outside 0 to 2, the search goes on in channels; a
// type without a row there ends with senders[0].
static std::string_view IconOf(ChatType chatType, const ChatMsg& message) {
  using enum ChatType;
  static constexpr std::pair<ChatType, std::string_view> channels[] = {{Chanel_Team, "UI_liaotian_item_duiwu"},
                                                                       {Chanel_System, "UI_liaotian_item_xitong"},
                                                                       {Chanel_Union, "UI_liaotian_item_gonghui"},
                                                                       {Chanel_Current, "UI_liaotian_item_dangqian"},
                                                                       {Chanel_Battle, "UI_liaotian_item_zhandou"}};
  static constexpr std::string_view senders[] = {"UI_haoyou_icon_xitong", "UI_haoyou_icon_gonghui",
                                                 "UI_haoyou_icon_jiaoyi"};  // by SystemContacterChatType
  const auto* notice = dynamic_cast<const NativeChatMsg*>(&message);
  if (chatType == System && notice && notice->Parament >= 0 && notice->Parament < std::ssize(senders))
    return senders[notice->Parament];
  const auto channel = std::ranges::find(channels, chatType, &std::pair<ChatType, std::string_view>::first);
  return channel == std::end(channels) ? senders[0] : channel->second;
}

void SystemMsgItem::ScrollCellContent(std::vector<Any> parameters) {
  // The size is checked before an element is read. The order is: whether to show the time, the
  // message, the chat type.
  const auto message = parameters.size() < 3 ? nullptr : parameters[1].Get<ChatMsgRef>();
  if (!message) return;
  ChatTimeText.SetActive(parameters[0].Get<bool>());
  ChatTimeText = BubbleText::TimeOf(message->SendTime);
  IdentityGSK = IconOf(parameters[2].Get<ChatType>(), *message);
  const auto* words = dynamic_cast<const TextChatMsg*>(message.get());
  const auto* notice = dynamic_cast<const NativeChatMsg*>(message.get());
  // A message of neither class shows an empty text. Without a TextChatMsg the emoji type is 0.
  BubbleText::Show(*ChatText,
                   words    ? words->Content
                   : notice ? notice->Content
                            : "",
                   words ? words->EmojiType : 0, widest);
}
