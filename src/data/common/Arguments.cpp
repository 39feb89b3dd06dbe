#include "data/common/Arguments.h"

#include "base/Find.h"
#include "base/Text.h"
#include "protocol/common.h"

std::string CommonMethod::SceneEventArgsToString(const SceneEventArgs& args) {
  std::string text;
  for (const auto& [key, value] : args) {
    if (!text.empty()) text += SceneEventArgsEntrySeparator;
    text += key + SceneEventArgsKeyValueSeparator + value.Text();
  }
  return text;
}

void CommonMethod::ParseSceneEventArgs(std::string_view text, SceneEventArgs& result) {
  SceneEventArgs read;
  for (const auto entry : text::Split(text, {&SceneEventArgsEntrySeparator, 1})) {
    const auto parts = text::Split(entry, {&SceneEventArgsKeyValueSeparator, 1});
    if (parts.size() == 2 && !read.Has(parts[0])) read.Set(std::string(parts[0]), std::string(parts[1]));
  }
  for (const auto& [key, value] : read) result.Set(key, value);
}

const Any* CommonMethod::FindSceneEventArg(const SceneEventArgs& args, std::string_view name, bool caseSensitive) {
  if (const Any* exact = args.Find(name); exact || caseSensitive) return exact;
  const auto* entry = Find(args, [name](const auto& arg) { return text::SameIgnoringCase(arg.first, name); });
  return entry ? &entry->second : nullptr;
}

std::optional<CommonMethod::Texts> CommonMethod::ParsePageArgs(std::string_view text) {
  Texts args;
  for (const auto entry : text::Split(text, "&", text::Empty::Drop)) {
    const auto parts = text::Split(entry, "=");
    if (parts.size() != 2) return std::nullopt;
    args.Set(std::string(parts[0]), std::string(parts[1]));
  }
  return args;
}

void CommonMethod::ParseOptString(std::string_view text, Texts& options) {
  options.Clear();
  for (const auto entry : text::Split(text, "&&")) {
    const auto parts = text::Split(entry, "=");
    if (parts.size() > 1) options.Set(std::string(parts[0]), std::string(parts[1]));
  }
}

std::map<int, std::string> CommonMethod::ParseKeyValueEntry(const std::vector<msg::Ref<msg::KeyValueEntry>>& entries) {
  std::map<int, std::string> values;
  for (const auto& entry : entries) {
    if (entry) values.emplace(entry->key, entry->value);
  }
  return values;
}
