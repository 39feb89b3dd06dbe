#pragma once
#include <functional>
#include <string>

#include <fmt/format.h>

// Lines about what happens, from any thread.
namespace Log {
enum class Kind { Plain, Warning, Error };

void Write(Kind kind, std::string text);
void Print(Kind kind, std::string_view text);                      // past the observers
void SetLowest(Kind kind);                                         // what is printed; observers get every line
void Caught(std::string_view where, const std::exception& error);  // with the calls that led to it, if it is an `Error`

template <class... A>
void Info(fmt::format_string<A...> format, A&&... arguments) {
  Write(Kind::Plain, fmt::format(format, std::forward<A>(arguments)...));
}
template <class... A>
void Warning(fmt::format_string<A...> format, A&&... arguments) {
  Write(Kind::Warning, fmt::format(format, std::forward<A>(arguments)...));
}
template <class... A>
void Error(fmt::format_string<A...> format, A&&... arguments) {
  Write(Kind::Error, fmt::format(format, std::forward<A>(arguments)...));
}

using Observer = std::function<void(Kind, const std::string&)>;
// Observers hear the main thread's lines within the call, those of other threads when `Deliver` runs.
int AddObserver(Observer observer);
void RemoveObserver(int id);
void Deliver();
}

// Runs `action`; what it throws is logged with `where` and ends here.
template <class F>
bool Guarded(std::string_view where, F&& action) {
  try {
    action();
    return true;
  } catch (const std::exception& error) {
    Log::Caught(where, error);
    return false;
  }
}
