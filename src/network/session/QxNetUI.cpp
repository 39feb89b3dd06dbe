#include "network/session/QxNetUI.h"

#include "features/auto_chess/AutoChessManager.h"
#include "framework/language/LanguageTool.h"
#include "network/NetworkDriver.h"
#include "network/Talk.h"
#include "protocol/Replies.h"
#include "startup/GameMain.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/MessageBoxWindow.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/MessageBoxManager.h"

namespace {
constexpr int title = 1001, askToTryAgain = 1002, tryAgain = 1003;
constexpr const char* connectMask = "SocketConnectMask";
constexpr const char* waitMask = "NetMask";

Handle<MessageBoxWindow> timeoutBox;  // over a request to the game server

std::string Words(int key) { return LanguageTool::GetTextNoUpdate(key); }

// Asks whether to go on with `retry` or to go back to the login.
MessageBox RetryBox(const std::string& content, void (*retry)()) {
  return {.name = "NetTimeOutWindow",
          .title = Words(title),
          .content = content.empty() ? Words(askToTryAgain) : content,
          .callback =
              [retry](int choice) {
                if (choice == 1) return retry();
                GameMain::BackToLogin();
              },
          .destorySame = true,
          .boxType = BoxType::TwoButtom};
}

void Reconnect() {
  if (AutoChessManager::Ins().IsAutoChessLogicRun()) return GameMain::BackToLogin();
  NetworkDriver::Instance().Reconnect();
}
}

void QxNetUI::ShowSocketConnectWaitBox() { MessageBoxManager::CreateMask(connectMask); }
void QxNetUI::ClearSocketConnectWaitBox() { MessageBoxManager::ClearMask(connectMask); }
void QxNetUI::ShowNetWaitBox() { MessageBoxManager::CreateMask(waitMask); }
void QxNetUI::ClearNetWaitBox() { MessageBoxManager::ClearMask(waitMask); }

void QxNetUI::ShowNetTimeoutBox(const std::string& content) {
  MessageBoxManager::CreateMessageBox(RetryBox(content, [] { NetworkDriver::Instance().HttpResendTimeOut(); }));
}

void QxNetUI::ShowNetTimeoutBoxTcp(const std::string& content) {
  timeoutBox =
      MessageBoxManager::CreateMessageBox(RetryBox(content, [] { NetworkDriver::Instance().ReSendSocketBlock(); }));
}

void QxNetUI::CloseTimeoutBoxWithReply(int request) {
  if (!timeoutBox) return;
  const auto close = [box = timeoutBox] {
    if (box) Destroy(&box->node);
  };
  const int awaited = ReplyId(request);
  talk::Hear(timeoutBox->Lasting(), awaited, [=](const Message&) { close(); });
  HearWithin(timeoutBox->Lasting(), *timeoutBox, [=](const msg::ErrorMessage& refusal) {
    if (refusal.opcode == awaited) close();
  });
}

void QxNetUI::ShowNetReConnectBox(const std::string& text, bool isAutoRetry) {
  MessageBox box = RetryBox(text, &Reconnect);
  if (isAutoRetry) {
    box.timerType = BtnTimerType::RightBtn;
    box.timeSecond = 5;
    box.display = Words(tryAgain);
  }
  MessageBoxManager::CreateMessageBox(box);
}

void QxNetUI::ShowFataErrorMessage(const std::string& error) {
  MessageBoxManager::CreateMessageBox({.name = "NetFatalErrorWindow",
                                       .title = Words(title),
                                       .content = error,
                                       .callback = [](int) { GameMain::BackToLogin(); },
                                       .destorySame = true});
}

void QxNetUI::ShowNetSystemMessageBox(const std::string& message) {
  MessageBoxManager::CreateMessageBox({.title = TableTextBlo::GetText("Tip"), .content = message, .destorySame = true});
}

void QxNetUI::ShowNetErrorMessage(const std::string& error) {
  GlobalLazyMessageManager::Instance().CreateFatalMessage(error, TableType::TableTextFullContent);
}
void QxNetUI::ShowNetSystemMessage(const std::string& message) { MessageBoxManager::CreateSystemMessageBox(message); }
void QxNetUI::ShowNetMarqueeMessageBox(const msg::SystemMessage& message) {
  MessageBoxManager::CreateMarqueeMsgBox(message);
}
void QxNetUI::ShowNetMarqueeMedalMessageBox(const msg::SystemMessage& message) {
  MessageBoxManager::CreateMarqueeMedalMsgBox(message);
}
