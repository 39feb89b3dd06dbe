#include "ui/MessageBoxManager.h"

#include "base/Log.h"
#include "protocol/system.h"

void MessageBoxManager::CreateMessageBox(const MessageBox& box) {
  NOT_BUILT("message boxes");
  Log::Info("{}: {}", box.title, box.content);
}

void MessageBoxManager::CreatePopupWordTip(const std::string& text) {
  NOT_BUILT("floating tips");
  Log::Info("tip: {}", text);
}

void MessageBoxManager::CreateFatalPopupWordTip(const std::string& text) { CreatePopupWordTip(text); }
void MessageBoxManager::CreateSystemMessageBox(const std::string& text) { CreatePopupWordTip(text); }
void MessageBoxManager::CreateMarqueeMsgBox(const msg::SystemMessage&) { NOT_BUILT("the marquee"); }
void MessageBoxManager::CreateMarqueeMedalMsgBox(const msg::SystemMessage&) { NOT_BUILT("the medal marquee"); }
void MessageBoxManager::CreateMask(const std::string&) { NOT_BUILT("masks"); }
void MessageBoxManager::ClearMask(const std::string&) { NOT_BUILT("masks"); }
