/*
 * Runs fuzzed bytes through the tag reader and through chat message creation: twice as plain text,
 * with the flag both ways, and once as the content of a protocol struct. The results are dropped;
 * what counts is that the calls return.
 */
#include "engine/text/MarkedText.h"
#include "features/chat/messages/ChatMsg.h"
#include "features/chat/messages/ChatMsgContainer.h"
#include "features/chat/messages/NativeChatMsg.h"
#include "features/chat/messages/RedPacketChatMsg.h"
#include "features/chat/messages/TextChatMsg.h"
#include "features/chat/messages/VoiceChatMsg.h"
#include "fuzz/FuzzedReader.h"
#include "protocol/chat.h"

// What strangers write, and what was kept of it.
static FuzzedReader words(
    [](std::string_view bytes) {
      (void)ReadTags(bytes);
      (void)ChatMsgContainer::CreateChatMsg(true, "42", bytes);
      (void)ChatMsgContainer::CreateChatMsg(false, "42", bytes);
      (void)ChatMsgContainer::CreateChatMsg(7, msg::ContacterChatInfo{.content = std::string(bytes)}, false);
    },
    [] {
      return Samples{"17 Self Text<b>a</b><link=\"2&3\">b</link>",
                     "0Other1700000000000#VoiceVoiceId:7voiceSeconds:3VoiceText:a"};
    });
