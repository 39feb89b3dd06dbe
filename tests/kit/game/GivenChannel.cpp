/*
 * Puts a fake channel in place of the real one, looks up what it was asked and hands answers to
 * SdkAnswers in the form a channel would send.
 */
#include "kit/game/GivenChannel.h"

#include "platform/sdk/SdkAnswers.h"

FakeChannel& GivenChannel() {
  const auto channel = std::make_shared<FakeChannel>();
  TheChannel().sdk = channel;
  return *channel;
}

std::string FakeChannel::Last(std::string_view what, const std::string& key) const {
  // From the newest back, so a repeated request shows its latest arguments.
  for (const Asked& one : std::views::reverse(asked)) {
    if (one.what == what) return one.with.GetOr(key, "(missing)");
  }
  return "(never asked)";
}

void FakeChannel::Answer(const std::string& method, const std::string& text) {
  SdkAnswers::Add({"PlatformSDKCallBack", method, text});
}

void FakeChannel::LogIn(const std::string& user, const std::string& extra) {
  // The user is put between quotes, but extra goes in as it stands and must be valid JSON itself.
  Answer("UserCallBackFun", R"({"action": 1101, "data": {"status": "success", "data": {"vuvavedo_uid": ")" + user +
                                R"("}, "extra": )" + extra + "}}");
}

std::optional<std::string> FakeChannel::UserDefinedValue(const std::string& key) {
  const auto found = values.find(key);
  return found == values.end() ? std::nullopt : std::optional(found->second);
}
