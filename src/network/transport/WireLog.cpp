#include "network/transport/WireLog.h"

#include "base/Log.h"
#include "protocol/MessageText.h"

void WireLog::Show(std::string_view way, const Message& message) {
  if (isOn) Log::Print(Log::Kind::Plain, fmt::format("{} {}", way, MessageText::Show(message)));
}

void WireLog::Show(std::string_view way, std::string_view address, std::string_view text) {
  if (isOn) Log::Print(Log::Kind::Plain, fmt::format("{} {} {}", way, address, text));
}
