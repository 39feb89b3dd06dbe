#pragma once
#include "engine/widgets/Toggle.h"

// A toggle with one object that shows while it is on and another while it is off.
class UGUIToggle : public Component {
 public:
  // Also once when it starts, and where code sets it.
  Event<UGUIToggle&, bool> onValueChangedEvent{this, "onValueChangedEvent"};
  Event<UGUIToggle&, bool>& MainEvent() { return onValueChangedEvent; }

  bool IsOn() { return Toggle().On(); }
  void SetOn(bool value) { Toggle().SetOn(value); }
  void SetMain(bool value) { SetOn(value); }
  bool Interactable() { return Toggle().Interactable(); }
  void SetInteractable(bool value) { Toggle().SetInteractable(value); }
  ::Toggle& Toggle();

  // Others show from the next change on.
  Node* OnObject() const { return onObject; }
  void SetOnObject(Node* value) { onObject = value; }
  Node* OffObject() const { return offObject; }
  void SetOffObject(Node* value) { offObject = value; }

  void OnValueChange(bool val);
  void OnCreate() override { Toggle(); }
  void OnStart() override;
  static void Blank(Node& node) { ::Toggle::Blank(node); }

 protected:
  virtual void DoValueChange(bool val);

 private:
  Maybe<Node> onObject{this, "onObject"}, offObject{this, "offObject"};
  Maybe<::Toggle> toggle{this, "toggle"};  // else that of the same node
};
extern template ClassInfo& ClassInfo::Of<UGUIToggle>();
