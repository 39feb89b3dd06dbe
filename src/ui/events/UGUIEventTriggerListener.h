#pragma once
#include "base/Callbacks.h"
#include "ui/events/TriggerEvents.h"

// Hears all that a pointer does to a node, and passes on what others shall hear too:
//   UGUIEventTriggerListener::Get(cell).onPointerClick = {this, &BagPage::ClickCell};
class UGUIEventTriggerListener : public Component {
 public:
  using VoidDelegate = Callback<void(Node&)>;
  static UGUIEventTriggerListener& Get(Node& node) { return node.GetOrAdd<UGUIEventTriggerListener>(); }

#define TRIGGER_MEMBER(event, call, field) \
  VoidDelegate field;                      \
  void call(PointerEvent& pointer) override { Hear(UGUIEventType::event, Call::call, field, pointer); }
  TRIGGER_EVENTS(TRIGGER_MEMBER)
#undef TRIGGER_MEMBER

  Setting<int> forwardEvents{this, "forwardEvents"};      // to the nearest node above that hears them
  Setting<int> reRaycastEvents{this, "reRaycastEvents"};  // to what else lies under the pointer
  Setting<bool> cancelClickEventOnMove{this, "cancelClickEventOnMove", true};

  void ForwardAllEvents() { forwardEvents = UGUIEventTypeConst::AllEvents; }
  void BlockAllEvents() { forwardEvents = UGUIEventTypeConst::NoneEvent; }
  void ForwardPointerEvents() { Forward(UGUIEventTypeConst::PointerEvents); }
  void BlockPointerEvents() { Block(UGUIEventTypeConst::PointerEvents); }
  void ForwardDragEvents() { Forward(UGUIEventTypeConst::DragEvents); }
  void BlockDragEvents() { Block(UGUIEventTypeConst::DragEvents); }
  void ForwardSelectEvents() { Forward(UGUIEventTypeConst::SelectEvents); }
  void BlockSelectEvents() { Block(UGUIEventTypeConst::SelectEvents); }

 private:
  friend class UGUIEventTriggerHelper;
  void Hear(UGUIEventType event, Call call, const VoidDelegate& heard, PointerEvent& pointer);
  void DeliverToOther(Call call, PointerEvent& pointer);
  void Forward(int events) { forwardEvents = forwardEvents | events; }
  void Block(int events) { forwardEvents = forwardEvents & ~events; }

  std::map<UGUIEventType, Callbacks<PointerEvent&>> added;
  bool pointerMovedDuringClick = false, isPassingOn = false;
};
extern template ClassInfo& ClassInfo::Of<UGUIEventTriggerListener>();

// Several listeners for one event.
class UGUIEventTriggerHelper {
 public:
  using Heard = Callback<void(PointerEvent&)>;
  static void AddListener(Node& node, UGUIEventType eventID, const Heard& callback) {
    UGUIEventTriggerListener::Get(node).added[eventID].Add(callback);
  }
  static void RemoveListener(const Node& node, UGUIEventType eventID, const Heard& callback) {
    if (auto* listener = node.Get<UGUIEventTriggerListener>()) listener->added[eventID].Remove(callback);
  }
};
