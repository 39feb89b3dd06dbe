#include "ui/boxes/MessageBoxCostManager.h"

static Class<MessageBoxCostManager> entry{"MessageBoxCostManager"};

void MessageBoxCostManager::Init(const std::string& content, const CommonIconCreateTools::Items& items,
                                 Callback<void(int)> callback) {
  contentTxt = content;
  callbackHandler = std::move(callback);
  costRoot = items;
}

void MessageBoxCostManager::End(int choice) {
  if (std::exchange(isAnswered, true)) return;
  Destroy(&node);
  callbackHandler(choice);
}
