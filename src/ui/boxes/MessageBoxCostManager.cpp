#include "ui/boxes/MessageBoxCostManager.h"

#include "ui/icons/SharedIcon.h"

static Class<MessageBoxCostManager> messageBoxCostManagerEntry{"MessageBoxCostManager"};

void MessageBoxCostManager::Init(const std::string& content, const ItemList& items, Callback<void(int)> callback) {
  contentTxt = content;
  callbackHandler = std::move(callback);
  for (const auto& item : items) {
    CommonIcon* icon = CommonMethod::GetCommonIcon(*costRoot);
    if (!icon) continue;
    icon->Refresh(*item, item->num, true);
    icon->node.SetLocalScale(Vec3::one * 0.75f);
  }
}

void MessageBoxCostManager::End(int choice) {
  if (std::exchange(isAnswered, true)) return;
  Destroy(&node);
  callbackHandler(choice);
}

template ClassInfo& ClassInfo::Of<MessageBoxCostManager>();
