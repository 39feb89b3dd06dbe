#include "features/town/MessageBoxWindowCost.h"

#include "engine/templates/Class.h"

static Class<MessageBoxWindowCost> messageBoxWindowCostEntry{"MessageBoxWindowCost",
                                                             {{"ClickClose", &MessageBoxWindowCost::ClickClose}}};

void MessageBoxWindowCost::Init(const std::string& title, const std::string& content, const std::string& name,
                                const msg::ItemBase& item, Callback<void(int)> callback, BoxType boxType) {
  if (titleTxt) titleTxt->SetText(title);
  icon = item;
  contentTxt = content;
  itemName = name;
  callbackHandler = std::move(callback);
  cancle->node.SetActive(boxType == BoxType::TwoButtom);
}

void MessageBoxWindowCost::End(int choice) {
  Destroy(&node);
  std::exchange(callbackHandler, {})(choice);
}
