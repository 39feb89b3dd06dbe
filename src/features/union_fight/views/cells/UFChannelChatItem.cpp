/*
 * Turns one chat message into a badge and a line of rich text. Init accepts written and spoken
 * messages, picks the words, and asks LookOfSender for the camp's colour and badge. Messages
 * without a player id take a shorter path with the neutral badge and no name.
 */
#include "features/union_fight/views/cells/UFChannelChatItem.h"

#include "engine/templates/Class.h"
#include "features/chat/ChatMsgData.h"
#include "features/chat/emojis/EmojiManager.h"
#include "features/chat/GameInterface.h"
#include "features/chat/messages/TextChatMsg.h"
#include "features/chat/messages/VoiceChatMsg.h"
#include "features/union_fight/UnionFightBattleCtrl.h"

static Class<UFChannelChatItem> ufChannelChatItemEntry{"UFChannelChatItem"};

namespace {
struct CampLook {
  std::string_view color, badge;
};
constexpr CampLook nobody{"f19b3d", "UI_gonghui_war_item_zhankuang"};

CampLook LookOf(msg::USFCampType camp) {
  if (camp == msg::USFCampType::USF_CAMP_BLUE) return {"43b2ff", "UI_gonghui_war_item_lanfang"};
  return camp == msg::USFCampType::USF_CAMP_RED ? CampLook{"c73b3b", "UI_gonghui_war_item_hongfang"} : nobody;
}

// A viewer sees everybody's words in the colours of the camp that they watch for.
std::optional<CampLook> LookOfSender(const ChatMsg& message, bool isSpoken) {
  // Only written words take the watched camp's look; for spoken ones a viewer's client also looks
  // up the sender's ship. No ship means no look, which the caller must handle.
  const auto& fight = UnionFightBattleCtrl::Instance();
  if (fight.IsViewer && !isSpoken) return LookOf(fight.SelfCamp);
  const auto* ship = fight.unitManager ? fight.unitManager->GetUFPlayer(message.PlayerId) : nullptr;
  return ship ? std::optional(LookOf(ship->camp)) : std::nullopt;
}
}

void UFChannelChatItem::Init(const ChatMsgRef& message, ChatType) {
  const auto* written = dynamic_cast<const TextChatMsg*>(message.get());
  const auto* spoken = dynamic_cast<const VoiceChatMsg*>(message.get());
  // Other kinds of message, and spoken ones without a player id, leave the item as it was.
  if (!written && (!spoken || message->PlayerId <= 0)) return;
  // The nested choice yields a temporary string, which this reference keeps alive to the end of
  // the method.
  const std::string& words = written ? written->Content : spoken->VoiceText.empty() ? "..." : spoken->VoiceText;
  const int emojiType = written ? written->EmojiType : 0;
  if (message->PlayerId <= 0) {
    chatSource = nobody.badge;
    return EmojiManager::Show(*content, "  " + words, emojiType);
  }
  const auto look = LookOfSender(*message, spoken);
  // Without a look the badge stays unchanged, while the name below falls back to the neutral
  // colour.
  if (look) chatSource = look->badge;
  const auto* sender = ChatMsgData::GetChatMsgData().GetChannelPlayerDataById(message->PlayerId);
  const std::string_view identity = sender ? GameInterface::GetIdentityStr(sender->IdentityId) : "";
  EmojiManager::Show(*content,
                     fmt::format("  {}<color=#{}>[{}]</color> {}", identity, look.value_or(nobody).color,
                                 sender ? sender->Name : "?", words),
                     emojiType);
}
