/*
 * Keeps handlers by message id, each once, and calls those of a message's id in the order they
 * came.
 */
#include "features/equipment/auto_reforge/AutoRepairManager.h"

void AutoRepairManager::RegistCallBack(const Handler& callback, int msgId) {
  auto& handlers = autoRepairCallBacks[msgId];
  if (!std::ranges::count(handlers, callback)) handlers.push_back(callback);
}

void AutoRepairManager::Trigger(const Message& message) const {
  const auto found = autoRepairCallBacks.find(message.Id());
  if (found == autoRepairCallBacks.end()) return;
  // Loops over a copy, so a handler may register or clear handlers meanwhile.
  for (const auto handlers = found->second; const Handler& handler : handlers) handler(message);
}
