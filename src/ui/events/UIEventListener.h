#pragma once
#include "base/Any.h"
#include "ui/events/TriggerEvents.h"

// The plain one: tells whoever set a callback, with what happened in `eventData`.
class UIEventListener : public Component {
 public:
  using VoidDelegate = Callback<void(UIEventListener&)>;
  static UIEventListener& Get(Node& node) { return node.GetOrAdd<UIEventListener>(); }
  static UIEventListener& Get(Node& node, Any data) {
    auto& listener = Get(node);
    listener.data = std::move(data);
    return listener;
  }

#define TRIGGER_MEMBER(event, call, field)    \
  VoidDelegate field;                         \
  void call(PointerEvent& pointer) override { \
    eventData = pointer;                      \
    const VoidDelegate running = field;       \
    running(*this);                           \
  }
  TRIGGER_EVENTS(TRIGGER_MEMBER)
#undef TRIGGER_MEMBER

  Any data;
  PointerEvent eventData;
};
