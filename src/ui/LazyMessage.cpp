/*
 * Shows waiting tips one at a time, with a pause between them. Pushing only fills the lists;
 * Update, which has to be called again and again, takes at most one message from each list when
 * its pause is over. A key is turned into words only then, not when it is pushed.
 */
#include "ui/LazyMessage.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "tables/TableTextBlo.h"
#include "ui/MessageBoxManager.h"

std::string LazyMessage::Message::Text() const {
  switch (tableType) {
    case TableType::TableText: return TableTextBlo::GetText(content);
    case TableType::TableTextFullContent: return content;
    case TableType::TableTextModule: return TableTextBlo::GetModuleText(content);
  }
  return "";
}

void LazyMessage::PushMessage(std::string content, TableType readTableType, bool isSystemError) {
  // A full queue drops the new message and keeps those that wait.
  if (messageList.size() >= mostWaiting) return;
  Message message{std::move(content), readTableType, isSystemError};
  // Only waiting messages are compared, so the same one can be pushed again once it has been
  // shown.
  if (std::ranges::find(messageList, message) == messageList.end()) messageList.push_back(std::move(message));
}

void LazyMessage::PushDebugMessage(std::string message) {
  if (std::ranges::find(debugMessageList, message) == debugMessageList.end()) {
    debugMessageList.push_back(std::move(message));
  }
}

void LazyMessage::Update() {
  const double now = TheClock().time;
  if (!messageList.empty() && now - lastMessageTime > IntevalTime) {
    lastMessageTime = now;
    const Message message = std::move(messageList.front());
    messageList.pop_front();
    if (message.isSystemError) {
      MessageBoxManager::CreateFatalPopupWordTip(message.Text());
    } else {
      MessageBoxManager::CreatePopupWordTip(message.Text());
    }
    if (messageList.empty()) std::exchange(FinishCallback, {})();
  }
  // Debug messages have a pause of their own, so neither list holds up the other.
  if (!debugMessageList.empty() && now - lastDebugMessageTime > 1) {
    lastDebugMessageTime = now;
    MessageBoxManager::CreatePopupWordTip(debugMessageList.front());
    Log::Info("<color=green>Message:{}</color>", debugMessageList.front());
    debugMessageList.pop_front();
  }
}

void LazyMessage::Clear() {
  messageList.clear();
  debugMessageList.clear();
}
