#pragma once
#include <atomic>
#include <string_view>

class Message;

// What goes to the servers and comes from them, printed for developers (`--log messages`). It is neither kept in files
// nor sent away with them. Any thread.
namespace WireLog {
inline std::atomic<bool> isOn = false;

void Show(std::string_view way, const Message& message);  // without its secrets
void Show(std::string_view way, std::string_view address, std::string_view text);
}
