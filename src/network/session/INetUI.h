#pragma once
#include "protocol/system.h"

// How the network speaks to the player. This one keeps silent.
class INetUI {
 public:
  virtual ~INetUI() = default;

  virtual void ShowSocketConnectWaitBox() {}
  virtual void ClearSocketConnectWaitBox() {}
  virtual void ShowNetWaitBox() {}
  virtual void ClearNetWaitBox() {}
  virtual void ShowNetTimeoutBox(const std::string& /*content*/) {}  // after an HTTP request
  virtual void ShowNetTimeoutBoxTcp(const std::string& /*content*/) {}
  virtual void ShowNetErrorMessage(const std::string& /*error*/) {}
  virtual void ShowNetSystemMessageBox(const std::string& /*message*/) {}
  virtual void ShowNetSystemMessage(const std::string& /*message*/) {}
  virtual void ShowNetMarqueeMessageBox(const msg::SystemMessage& /*message*/) {}
  virtual void ShowNetMarqueeMedalMessageBox(const msg::SystemMessage& /*message*/) {}
  virtual void ShowFataErrorMessage(const std::string& /*error*/) {}  // its button leads back to the login
  virtual void ShowNetReConnectBox(const std::string& /*text*/, bool /*isAutoRetry*/) {}
};
