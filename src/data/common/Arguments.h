#pragma once
#include "base/Any.h"
#include "base/Errors.h"
#include "base/OrderedMap.h"
#include "base/Parse.h"
#include "protocol/Ref.h"

namespace msg {
struct KeyValueEntry;
}

// What events of a scene tell: read from the wire they are texts, code may put in numbers and objects.
using SceneEventArgs = OrderedMap<std::string, Any>;

// Small texts of keys and values, each with separators of its own.
namespace CommonMethod {
constexpr char SceneEventArgsEntrySeparator = '|', SceneEventArgsKeyValueSeparator = ':';

// "a:1|b:x". Separators within a value are not escaped.
std::string SceneEventArgsToString(const SceneEventArgs& args);
void ParseSceneEventArgs(std::string_view text, SceneEventArgs& result);  // adds; the first of equal keys stays

// None where the value is missing or can't be read as a T. Without a name it is blank.
template <class T>
std::optional<T> TryGetSceneEventArg(const SceneEventArgs& args, std::string_view name, bool caseSensitive = false);
template <class T>
T GetSceneEventArg(const SceneEventArgs& args, std::string_view name, bool caseSensitive = false) {
  return TryGetSceneEventArg<T>(args, name, caseSensitive).value_or(T());
}
template <class T>
std::optional<T> TryParsePrimitiveValue(std::string_view text);  // of a bool "0" and "1"

using Texts = OrderedMap<std::string, std::string>;
std::optional<Texts> ParsePageArgs(std::string_view text);   // "type=2&x=1"; none where an entry is malformed
void ParseOptString(std::string_view text, Texts& options);  // "a=1&&b=2"
std::map<int, std::string> ParseKeyValueEntry(const std::vector<msg::Ref<msg::KeyValueEntry>>& entries);

const Any* FindSceneEventArg(const SceneEventArgs& args, std::string_view name, bool caseSensitive);
}

template <class T>
std::optional<T> CommonMethod::TryParsePrimitiveValue(std::string_view text) {
  if constexpr (std::is_same_v<T, std::string>) {
    return std::string(text);
  } else if constexpr (std::is_same_v<T, bool>) {
    return text == "0" || text == "1" ? std::optional(text == "1") : std::nullopt;
  } else if constexpr (std::is_arithmetic_v<T>) {
    return text::Parse<T>(text);
  } else {
    return std::nullopt;
  }
}

template <class T>
std::optional<T> CommonMethod::TryGetSceneEventArg(const SceneEventArgs& args, std::string_view name,
                                                   bool caseSensitive) {
  if (name.empty()) return T();
  const Any* found = FindSceneEventArg(args, name, caseSensitive);
  if (!found) return std::nullopt;
  if (found->Is<T>()) return T(found->Get<T>());
  return found->Is<std::string>() ? TryParsePrimitiveValue<T>(found->Get<std::string>()) : std::nullopt;
}
