#include "startup/SystemMessageHandler.h"

#include "framework/actions/ActionQueueManager.h"
#include "network/NetworkDriver.h"
#include "ui/GlobalLazyMessageManager.h"

namespace {
constexpr int queue = ActionQueueId::ACTION_QUEUE_SYSTEM_MESSAGE;
constexpr int mostWaiting = 100;  // nobody could read more

void Show(const msg::SystemMessage& message) {
  INetUI& ui = NetworkDriver::Instance().Ui();
  switch (message.type) {
    case msg::SystemMessageType::CENTER:
      return GlobalLazyMessageManager::Instance().CreateGlobalPopTip(message.msg, TableType::TableTextFullContent);
    case msg::SystemMessageType::BOTTOM: return ui.ShowNetSystemMessage(message.msg);
    case msg::SystemMessageType::MARQUEE: return ui.ShowNetMarqueeMessageBox(message);
    case msg::SystemMessageType::MARQUEE_MEDAL: return ui.ShowNetMarqueeMedalMessageBox(message);
  }
}
}

void SystemMessageHandler::RegistNetSystemMsgHandler() {
  if (const auto& session = NetworkDriver::Instance().Controller()) session->systemMsgHandler.Add(&NetSystemMsgHandler);
}

void SystemMessageHandler::NetSystemMsgHandler(const msg::SystemMessage& message) {
  if (message.type < msg::SystemMessageType::CENTER || message.type > msg::SystemMessageType::MARQUEE_MEDAL) return;
  if (ActionQueueManager::Instance().GetActionCount(queue) >= mostWaiting) return;
  ActionQueueManager::Instance().EnqueueAction([message] { Show(message); }, queue);
}

void SystemMessageHandler::SetQueueActive(bool active) { ActionQueueManager::Instance().SetQueueActive(queue, active); }
