#pragma once
#include "network/session/INetUI.h"

// The game's own masks, boxes and tips.
class QxNetUI : public INetUI {
 public:
  void ShowSocketConnectWaitBox() override;
  void ClearSocketConnectWaitBox() override;
  void ShowNetWaitBox() override;
  void ClearNetWaitBox() override;
  void ShowNetTimeoutBox(const std::string& content) override;
  void ShowNetTimeoutBoxTcp(const std::string& content) override;
  void ShowNetErrorMessage(const std::string& error) override;
  void ShowNetSystemMessageBox(const std::string& message) override;
  void ShowNetSystemMessage(const std::string& message) override;
  void ShowNetMarqueeMessageBox(const msg::SystemMessage& message) override;
  void ShowNetMarqueeMedalMessageBox(const msg::SystemMessage& message) override;
  void ShowFataErrorMessage(const std::string& error) override;
  void ShowNetReConnectBox(const std::string& text, bool isAutoRetry) override;

  static void CloseTimeoutBoxWithReply(int request);  // it may still come while the player makes up their mind
};
