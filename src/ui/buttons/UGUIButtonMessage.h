#pragma once
#include "ui/events/PointerStates.h"

// Calls an operation by name on the components of its target, with its own node.
class UGUIButtonMessage : public PointerStates {
 public:
  enum class Trigger { OnClick, OnMouseOver, OnMouseOut, OnPress, OnRelease, OnDoubleClick };

  Maybe<Node> target{this, "target"};  // else its own node
  Setting<std::string> functionName{this, "functionName"};
  Setting<Trigger> trigger{this, "trigger"};
  Setting<bool> includeChildren{this, "includeChildren"};  // those that are shown

  void OnHover(bool isOver) override { SendOn(isOver ? Trigger::OnMouseOver : Trigger::OnMouseOut); }
  void OnPress(bool isPressed) override { SendOn(isPressed ? Trigger::OnPress : Trigger::OnRelease); }
  void OnClick(PointerEvent&) override { SendOn(Trigger::OnClick); }
  void OnDoubleClick() { SendOn(Trigger::OnDoubleClick); }

 private:
  void SendOn(Trigger happened);
};
extern template ClassInfo& ClassInfo::Of<UGUIButtonMessage>();
