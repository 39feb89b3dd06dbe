/*
 * Stands in for a channel by writing down requests instead of acting on them. The overrides that
 * carry a request add it to one list, in order, which CountOf and Last search by name; the
 * questions are answered from public fields that a test may change at any moment. Nothing answers
 * by itself: a login stays open until the test calls LogIn or Answer.
 */
#pragma once
#include "platform/sdk/ChannelSdk.h"

// A distributor's channel that offers everything and notes what it is asked. It answers when the test says so:
//   auto& channel = GivenChannel();
//   channel.Answer("UserCallBackFun", R"({"action": 1001})");
class FakeChannel : public ChannelSdk {
 public:
  struct Asked {
    std::string what;  // "login", "submitData", "Captcha.Verify"
    SdkMap with;
  };
  // Oldest first, and never shortened here, so CountOf counts from the channel's creation.
  std::vector<Asked> asked;
  // Read at each call of Supports, so a function can be taken away in the middle of a test.
  std::set<std::string, std::less<>> missing;  // functions that it does not offer
  std::map<std::string, std::string> values{{"Platform", "1"}, {"AppVersion", "1.0.0.0"}};
  std::string deviceData;
  bool hasExitDialog = false;

  int CountOf(std::string_view what) const { return static_cast<int>(std::ranges::count(asked, what, &Asked::what)); }
  std::string Last(std::string_view what, const std::string& key) const;
  void Answer(const std::string& method, const std::string& text);
  void LogIn(const std::string& user, const std::string& extra = "{}");

  void Init(const SdkMap& settings) override { Note("init", settings); }
  void Login(const SdkMap& request) override { Note("login", request); }
  void Pay(const SdkMap& order) override { Note("pay", order); }
  bool HasExitDialog() override { return hasExitDialog; }
  bool Supports(std::string_view function) override { return !missing.contains(function); }
  void Call(const std::string& function, const SdkMap& arguments) override { Note(function, arguments); }
  std::optional<std::string> UserDefinedValue(const std::string& key) override;
  void CallPlugin(const std::string& plugin, const std::string& function, const SdkMap& arguments) override {
    // Plugin and function become one name with a dot, which is what Last and CountOf have to be
    // given.
    Note(plugin + "." + function, arguments);
  }
  void TellPlugin(const std::string& plugin, const std::string& function, const std::string& text) override {
    Note(plugin + "." + function, {{"text", text}});
  }
  // Gives the same answer whatever is asked, and leaves no note in the list.
  std::optional<std::string> AskPlugin(const std::string&, const std::string&, const std::string&) override {
    return deviceData;
  }

 private:
  void Note(std::string what, const SdkMap& with) { asked.push_back({std::move(what), with}); }
};

// The channel is owned by TheChannel(), so the reference holds only as long as that keeps it.
FakeChannel& GivenChannel();  // until the test ends
