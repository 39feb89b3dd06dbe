/*
 * Keeps the answers of the channel in a queue under a lock: Add may run on any thread, and Take
 * hands them out one by one, oldest first. The JSON text of an answer can then be turned into maps
 * of text by ReadTexts or SdkResult::Read, and SdkError::Of draws on the record of such a result.
 * Text that is no JSON throws nothing here; it ends as an empty map or as no result.
 */
#include "platform/sdk/SdkAnswers.h"

#include <nlohmann/json.hpp>

namespace {
struct Arrived {
  std::mutex lock;
  std::deque<SdkAnswer> answers;
};

// ForgetPlayer keeps the answers to these and drops all others, so a new method that concerns the
// device has to be added here to outlast the player.
constexpr std::string_view notOfPlayer[] = {
    "UserCallBackFun",      "QRLoginCallback",    "PermissionCallback",     "RequestNotchScreenInfoCallback",
    "NativeSystemCallback", "CheckPhoneCallback", "CheckVivoUpdateCallback"};

bool IsOfPlayer(const SdkAnswer& answer) {
  return std::ranges::find(notOfPlayer, answer.method) == std::end(notOfPlayer);
}

SdkTexts TextsOf(const nlohmann::json& object) {
  SdkTexts texts;
  if (!object.is_object()) return texts;
  for (const auto& [key, value] : object.items()) {
    // A number or an object becomes its JSON form, so that 1101 with or without quotes gives the
    // same text for SdkResult::Read to parse.
    texts[key] = value.is_string() ? value.get<std::string>() : value.is_null() ? "" : value.dump();
  }
  return texts;
}

SdkTexts PartOf(const nlohmann::json& object, const char* key) {
  const auto part = object.find(key);
  return part == object.end() ? SdkTexts() : TextsOf(*part);
}
}

void SdkAnswers::Add(SdkAnswer answer) {
  auto& waiting = The<Arrived>();
  const std::lock_guard hold(waiting.lock);
  waiting.answers.push_back(std::move(answer));
}

std::optional<SdkAnswer> SdkAnswers::Take() {
  auto& waiting = The<Arrived>();
  const std::lock_guard hold(waiting.lock);
  if (waiting.answers.empty()) return {};
  SdkAnswer first = std::move(waiting.answers.front());
  waiting.answers.pop_front();
  return first;
}

void SdkAnswers::ForgetPlayer() {
  auto& waiting = The<Arrived>();
  const std::lock_guard hold(waiting.lock);
  std::erase_if(waiting.answers, &IsOfPlayer);
}

SdkTexts ReadTexts(const std::string& json) { return TextsOf(nlohmann::json::parse(json, nullptr, false)); }

std::string SdkRecord::Get(std::string_view key) const {
  // The data goes first: even an empty text there hides a value of the same key in common.
  for (const auto* texts : {&data, &common}) {
    if (const auto found = texts->find(key); found != texts->end()) return found->second;
  }
  return "";
}

std::optional<SdkResult> SdkResult::Read(const std::string& json) {
  const auto read = nlohmann::json::parse(json, nullptr, false);
  const auto texts = TextsOf(read);
  const auto action = texts.find("action");
  const auto code = action == texts.end() ? std::nullopt : text::Parse<int>(action->second);
  if (!code) return {};
  SdkResult result{.action = *code, .record = {}};
  const auto data = read.find("data");
  // An answer without data keeps its action but has no record.
  if (data == read.end() || !data->is_object()) return result;
  const auto told = TextsOf(*data);
  const auto status = told.find("status");
  result.record = SdkRecord{.succeeded = status != told.end() && status->second == "success",
                            .data = PartOf(*data, "data"),
                            .common = PartOf(*data, "common"),
                            .extra = PartOf(*data, "extra")};
  return result;
}

SdkError SdkError::Of(const std::optional<SdkRecord>& record) {
  if (!record) return {};
  return {text::ParseOr(record->Get("error_code"), 0), record->Get("error_msg")};
}
