#pragma once
#include <optional>

#include "base/Any.h"
#include "base/Parse.h"

// What dialogs and other data ask of the player, as text: "lv:10,30".
struct CommonCondition {
  std::string conditionName, args;
  bool needClientCheck = false, needServerCheck = false;  // as the condition's row says
  std::vector<Any> parsedArgs{};

  std::string ToStandardString() const { return conditionName + "," + args; }  // as the server reads it
};

namespace CommonConditionUtilities {
std::optional<CommonCondition> ParseCommonCondition(std::string_view conditionStr);  // none for an unknown name
std::vector<Any> ParseConditionArgs(std::string_view args);                          // texts, cut at ","
std::string ConditionArgsToString(const std::vector<Any>& args);

template <class T>
std::optional<T> TryParsePrimitiveValue(std::string_view text) {
  if constexpr (std::is_same_v<T, std::string>) {
    return std::string(text);
  } else if constexpr (std::is_same_v<T, bool>) {
    return text == "0" || text == "1" ? std::optional(text == "1") : std::nullopt;
  } else {
    return text::Parse<T>(text);
  }
}

// The argument at that place, also where it is still a text.
template <class T>
std::optional<T> GetConditionArg(const std::vector<Any>& args, size_t index) {
  if (index >= args.size()) return {};
  if (args[index].Is<T>()) return args[index].Get<T>();
  return args[index].Is<std::string>() ? TryParsePrimitiveValue<T>(args[index].Get<std::string>()) : std::nullopt;
}
}
