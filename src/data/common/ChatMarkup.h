#pragma once
#include <string>
#include <string_view>

#include "protocol/Ref.h"

namespace msg {
struct ContacterChatInfo;
}

// Texts know tags for colours, sizes, links and pictures. What other players write is shown by texts, so it goes
// through one of these where it enters the client. Either may be done twice.
namespace ChatMarkup {
std::string OfName(std::string_view name);        // no tag is left, and no line break
std::string OfMessage(std::string_view content);  // links and emojis stay, if they look as the chat itself writes them

// The message with the name of its sender.
msg::Ref<msg::ContacterChatInfo> Cleaned(const msg::Ref<msg::ContacterChatInfo>& info);
}
