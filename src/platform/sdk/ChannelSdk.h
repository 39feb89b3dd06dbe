#pragma once
#include "base/Callback.h"
#include "base/OrderedMap.h"

// What the channel is told: numbers as text.
using SdkMap = OrderedMap<std::string, std::string>;

// The software of the shop that distributes the client, its "channel". None is built in: this one offers nothing and
// does nothing. A build that has one puts it into `TheChannel()`. It answers by `SdkAnswers::Add`, from any thread.
class ChannelSdk {
 public:
  virtual ~ChannelSdk() = default;

  virtual void Init(const SdkMap& /*settings*/) {}
  virtual void Login(const SdkMap& /*request*/) {}
  virtual void Pay(const SdkMap& /*order*/) {}
  virtual bool HasExitDialog() { return false; }
  virtual void Restart() {}  // the application

  // Its functions, of which each channel offers others.
  virtual bool Supports(std::string_view /*function*/) { return false; }
  virtual void Call(const std::string& /*function*/, const SdkMap& /*arguments*/) {}

  virtual std::optional<std::string> UserDefinedValue(const std::string& /*key*/) { return {}; }
  virtual std::string VersionName() { return ""; }

  // Its plug-ins. Those that answer are told whom, by "ENJIN_OBJ" and "ENJIN_PLUGIN_CALLBACK".
  virtual void CallPlugin(const std::string& /*plugin*/, const std::string& /*function*/, const SdkMap& /*arguments*/) {
  }
  virtual void TellPlugin(const std::string& /*plugin*/, const std::string& /*function*/, const std::string& /*text*/) {
  }
  virtual std::optional<std::string> AskPlugin(const std::string& /*plugin*/, const std::string& /*function*/,
                                               const std::string& /*text*/) {
    return {};
  }
};

// Logs in and pays by codes on the screen, which the player scans with a phone. It answers to "QRLoginCallback" and
// "QRPayCallBack".
class QRCodeLogin {
 public:
  virtual ~QRCodeLogin() = default;
  using ShowCode = Callback<void(const std::string& text)>;

  virtual void Init(const SdkMap& settings) = 0;
  virtual void Login(ShowCode show) = 0;
  virtual void CheckToken(const std::string& loginUrl, const std::string& token, const std::string& sdkUserId,
                          const std::string& appChannelId) = 0;
  virtual void CheckOrder(const std::string& ticket, const std::string& userId) = 0;
  virtual void Pay(const SdkMap& order, ShowCode show) = 0;
};

struct Channel {
  std::shared_ptr<ChannelSdk> sdk = std::make_shared<ChannelSdk>();
  std::shared_ptr<QRCodeLogin> qrcodePlugin;
};
Channel& TheChannel();
