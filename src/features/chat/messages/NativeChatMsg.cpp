/*
 * Reads and writes notices in two forms: the head with the words, and the longer line of the
 * system history, which puts time and parameter before them. The longer form ends in the shorter
 * one, so both share `ParseFromNetwork`.
 */
#include "features/chat/messages/NativeChatMsg.h"

#include "base/Parse.h"

NativeChatMsg::NativeChatMsg(int64_t sendTime, int64_t parament, std::string words)
    : ChatMsg(ChatMsgType::CHAT_MESSAGE_NATIVE, 0, sendTime), Parament(parament), Content(std::move(words)) {}

void NativeChatMsg::ParseFromNetwork(std::string_view content) {
  if (const auto words = AfterHead(content, NativeChatMsgHead)) Content = *words;
}

std::string NativeChatMsg::ParseToSystemChatFile() const {
  return fmt::format("{}{}{}{}{}", HeadTime, SendTime, NativeParamentHead, Parament, ParseToNetwork());
}

void NativeChatMsg::ParseFromSystemChatFile(std::string_view line) {
  // Takes one number and moves `line` on to the next head. "HT1000Parament2NativeHello" gives
  // 1000, then 2, and leaves "NativeHello". If its head is missing, number and line stay as they
  // are, so the next step can still succeed.
  const auto read = [&](std::string_view head, std::string_view next, int64_t& number) {
    const auto rest = AfterHead(line, head);
    if (!rest) return;
    const size_t end = std::min(rest->find(next), rest->size());
    if (end < rest->size()) number = text::ParseOr<int64_t>(rest->substr(0, end), 0);
    line = end < rest->size() ? rest->substr(end) : *rest;
  };
  read(HeadTime, NativeParamentHead, SendTime);
  read(NativeParamentHead, NativeChatMsgHead, Parament);
  ParseFromNetwork(line);
}
