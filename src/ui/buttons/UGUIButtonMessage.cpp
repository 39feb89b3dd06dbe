#include "ui/buttons/UGUIButtonMessage.h"

static Class<UGUIButtonMessage> uGUIButtonMessageEntry{"UGUIButtonMessage"};

void UGUIButtonMessage::SendOn(Trigger happened) {
  if (!Enabled() || happened != trigger || functionName->empty()) return;
  if (!target) target = &node;
  std::vector<Handle<Node>> receivers;
  target->Walk([&](Node& below) {
    if (!includeChildren || below.ActiveInTree()) receivers.emplace_back(below);
    return *includeChildren;
  });
  for (const auto& receiver : receivers) {
    if (receiver) receiver->Send(*functionName, Handle(node));
  }
}

template ClassInfo& ClassInfo::Of<UGUIButtonMessage>();
