#pragma once
#include <map>
#include <optional>
#include <string>

// What the channel answered, on its way from whichever thread that was to the game.
struct SdkAnswer {
  std::string object, method, text;  // the operation of that node, and its one argument
};

namespace SdkAnswers {
void Add(SdkAnswer answer);  // any thread
std::optional<SdkAnswer> Take();
void ForgetPlayer();  // what was meant for who has just left; what concerns the account or the device stays
}

// The fields of a JSON object, as text; none where it is not one.
using SdkTexts = std::map<std::string, std::string, std::less<>>;
SdkTexts ReadTexts(const std::string& json);

// What an answer about the account or a payment tells:
//   {"action": 1101, "data": {"status": "success", "data": {...}, "common": {...}, "extra": {...}}}
struct SdkRecord {
  bool succeeded = false;
  SdkTexts data, common, extra;

  std::string Get(std::string_view key) const;  // of the data, else of what is common to all answers
  std::string UserId() const { return Get("vuvavedo_uid"); }
  std::string SdkUserId() const { return Get("sdk_uid"); }
};
struct SdkResult {
  int action = 0;
  std::optional<SdkRecord> record;

  static std::optional<SdkResult> Read(const std::string& json);
};

struct SdkError {
  enum : int {
    PayUserInfo = 3004,
    OrderId = 10008,
    TokenInvalid = 10011,
    SwitchNeedsLogin = 10016,
    AutoLoginFailed = 10017,
    VerifyFailed = 10018
  };
  int code = 0;
  std::string message{};

  static SdkError Of(const std::optional<SdkRecord>& record);
};
