#pragma once
#include "engine/templates/Ui.h"
#include "ui/tweens/UGUIEventDelegate.h"

// How a component that plays something tells of the end: by callbacks, then by an operation's name.
class FinishNotice {
 public:
  UGUIEventDelegate onFinished;
  Maybe<Node> eventReceiver;
  Setting<std::string> callWhenFinished;

 protected:
  explicit FinishNotice(Component* owner)
      : onFinished(owner, "onFinished"),
        eventReceiver(owner, "eventReceiver"),
        callWhenFinished(owner, "callWhenFinished") {}

  void TellReceiver(const Any& argument = {}) {
    if (eventReceiver && !callWhenFinished->empty()) eventReceiver->Send(auto(*callWhenFinished), argument);
  }
  void ForgetReceiver() {
    eventReceiver = nullptr;
    callWhenFinished.Change().clear();
  }
  void PreferCallbacks() {
    if (eventReceiver && onFinished.IsValid()) ForgetReceiver();
  }

  // Tells nobody while another one of its class does, so that players which start each other come to an end.
  template <class T>
  bool NotifyAlone(T& self) {
    if (T::current) return false;
    T::current = &self;
    onFinished.Execute();
    TellReceiver();
    T::current = nullptr;
    return true;
  }
};
