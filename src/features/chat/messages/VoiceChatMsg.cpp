/*
 * Packs a recording's id, length and understood words into one text and takes them apart again.
 * The parts are told apart by their heads alone, so reading must follow the order of writing.
 */
#include "features/chat/messages/VoiceChatMsg.h"

#include "base/Parse.h"
#include "tables/TableConfig.h"

VoiceChatMsg::VoiceChatMsg(int64_t playerId, int64_t sendTime, std::string voiceId, int seconds, std::string understood)
    : ChatMsg(ChatMsgType::CHAT_MESSAGE_VOICE, playerId, sendTime),
      VoiceId(std::move(voiceId)),
      VoiceText(std::move(understood)),
      VoiceSeconds(seconds) {}

std::string VoiceChatMsg::ParseToNetwork() const {
  return fmt::format("{}{}{}{}{}{}{}", VoiceChatMsgHead, VoiceIdHead, VoiceId, VoiceSecondsHead, VoiceSeconds,
                     TableConfig::VoiceTextHead, VoiceText);
}

void VoiceChatMsg::ParseFromNetwork(std::string_view content) {
  const auto voice = AfterHead(content, VoiceChatMsgHead);
  const auto body = voice ? AfterHead(*voice, VoiceIdHead) : std::nullopt;
  if (!body) return;
  std::string_view rest = *body;
  // Gives what stands before the head and moves `rest` past it. If the head is missing or nothing
  // stands before it, `rest` does not move.
  const auto takeUpTo = [&](std::string_view head) -> std::optional<std::string_view> {
    const size_t at = rest.find(head);
    if (at == 0 || at == std::string_view::npos) return {};
    const std::string_view before = rest.substr(0, at);
    rest.remove_prefix(at + head.size());
    return before;
  };
  if (const auto id = takeUpTo(VoiceSecondsHead)) VoiceId = *id;
  const auto seconds = takeUpTo(TableConfig::VoiceTextHead);
  // After "ab12voiceSeconds:7" the id is "ab12" and `rest` is "7". Without a head for the words,
  // all of `rest` is taken as the seconds and `VoiceText` stays as it was; what is no number gives
  // 0.
  VoiceSeconds = text::ParseOr(seconds.value_or(rest), 0);
  if (seconds) VoiceText = rest;
}
