#pragma once
#include <optional>

#include "base/Log.h"
#include "base/Parse.h"

// What the tasks' classes would say of bad texts and refused operations. It is off: the log of a player's device has no
// use for it.
struct TaskLog {
  static constexpr bool isOn = false;

  template <class... A>
  static void Write(fmt::format_string<A...> format, const A&... arguments) {
    if constexpr (isOn) Log::Info(format, arguments...);
  }
};

// Reads the texts in which the server writes the numbers of tasks. An empty one is 0; one that is none, or cannot be
// read, leaves -1, or the mark of an invalid enumeration. The answer tells whether it could be read.
namespace TaskValueHelper {
constexpr int ENUM_VAL_INVALID = -65536;
using Text = std::optional<std::string_view>;

inline Text TextAt(const std::vector<std::string>& list, size_t index) {
  return index < list.size() ? Text(list[index]) : std::nullopt;
}

template <std::integral T>
  requires(!std::same_as<T, bool>)
bool TryParse(const Text& text, std::string_view paramName, T& value) {
  const auto number = !text ? std::nullopt : text->empty() ? T{0} : text::Parse<T>(*text);
  value = number.value_or(-1);
  if (!number)
    TaskLog::Write("Could not parse int value for param '{}' from string: '{}'", paramName, text.value_or(""));
  return number.has_value();
}

inline bool TryParse(const Text& text, std::string_view paramName, bool& value) {  // any number but 0 is true
  int number = 0;
  const bool isRead = TryParse(text, paramName, number);
  value = isRead && number != 0;
  return isRead;
}

inline bool TryParse(const Text& text, std::string_view /*paramName*/, std::string& value) {
  value = text.value_or("");
  return text.has_value();
}

template <class E>
bool TryConvertEnum(int64_t number, std::string_view paramName, E& value) {
  const bool isDefined = !text::NameOf(static_cast<E>(number)).empty();
  value = static_cast<E>(isDefined ? number : ENUM_VAL_INVALID);
  if (!isDefined) TaskLog::Write("Could not convert enum value for param '{}' from int: '{}'", paramName, number);
  return isDefined;
}

template <class E>  // by name or number
  requires std::is_enum_v<E>
bool TryParse(const Text& text, std::string_view paramName, E& value) {
  const auto read = !text ? std::nullopt : text->empty() ? std::optional(E{}) : text::Parse<E>(*text);
  if (read && TryConvertEnum(static_cast<int64_t>(*read), paramName, value)) return true;
  value = text && text->empty() ? E{} : static_cast<E>(ENUM_VAL_INVALID);
  return false;
}
}
