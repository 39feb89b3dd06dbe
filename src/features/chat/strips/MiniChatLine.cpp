/*
 * Turns a chat message into one line of rich text with the picture of its channel. Show picks the
 * picture and hands the text from WordsOf to EmojiManager, which draws it.
 */
#include "features/chat/strips/MiniChatLine.h"

#include "features/chat/ChatMsgData.h"
#include "features/chat/emojis/EmojiManager.h"
#include "features/chat/GameInterface.h"
#include "features/chat/messages/TextChatMsg.h"
#include "features/chat/messages/VoiceChatMsg.h"
#include "tables/TableChatConfig.h"
#include "tables/TableTextBlo.h"

static Class<MiniChatLine> miniChatLineEntry{"MiniChatLine"};

std::string MiniChatLine::WordsOf(const ChatMsg& message) {
  const auto* words = dynamic_cast<const TextChatMsg*>(&message);
  const auto* voice = dynamic_cast<const VoiceChatMsg*>(&message);
  // The class of the message decides first, and its Type matters just for those that are neither
  // text nor voice. Other kinds give an empty text.
  const std::string said = words                                                 ? words->Content
                           : voice                                               ? voice->VoiceText
                           : message.Type == ChatMsgType::CHAT_MESSAGE_REDPACKET ? T("MiniChat_RedPacket")
                                                                                 : "";
  const auto* sender = ChatMsgData::GetChatMsgData().GetChannelPlayerDataById(message.PlayerId);
  // Without data about the sender there is nobody to link to, so the bare words are returned.
  if (!sender) return said;
  return fmt::format("{}{} {}", GameInterface::GetIdentityStr(sender->IdentityId),
                     T("LinkItemForamt", "0&" + sender->FormatStrForLink(), "afff59", sender->Name), said);
}

void MiniChatLine::Show(ChatType channel, const ChatMsg& message) {
  const auto* row = tableChatConfigDao.GetById(std::to_underlying(channel));
  // A channel without a table row hides the picture, so a line that is used again does not keep an
  // old one.
  IdentityGSK.SetActive(row != nullptr);
  if (row) IdentityGSK = row->channelPic;
  const auto* words = dynamic_cast<const TextChatMsg*>(&message);
  EmojiManager::Show(*ChatText, WordsOf(message), words ? words->EmojiType : 0);
}
