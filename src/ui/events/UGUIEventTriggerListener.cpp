#include "ui/events/UGUIEventTriggerListener.h"

#include "engine/input/Input.h"
#include "engine/layout/Canvas.h"

static Class<UGUIEventTriggerListener> uGUIEventTriggerListenerEntry{"UGUIEventTriggerListener"};

void UGUIEventTriggerListener::Hear(UGUIEventType event, Call call, const VoidDelegate& heard, PointerEvent& pointer) {
  if (event == OnPointerDown) pointerMovedDuringClick = false;
  if (event == OnPointerClick && cancelClickEventOnMove && pointerMovedDuringClick) return;
  if (const auto more = added.find(event); more != added.end()) {
    const auto running = more->second;
    running(pointer);
  }
  pointer.used = false;
  const VoidDelegate running = heard;  // it may be replaced by what it does
  running(node);
  if (event == UGUIEventType::OnBeginDrag) pointerMovedDuringClick = true;
  pointer.used = false;
  if (forwardEvents & event) Deliver(node.Parent(), call, pointer);
  pointer.used = false;
  constexpr int ofThePointer =
      UGUIEventTypeConst::PointerEvents | UGUIEventTypeConst::DragEvents | UGUIEventType::OnScroll;
  if (reRaycastEvents & event & ofThePointer) DeliverToOther(call, pointer);
}

void UGUIEventTriggerListener::DeliverToOther(Call call, PointerEvent& pointer) {
  const Canvas* canvas = CanvasOf(node);
  if (!canvas) return;
  const auto hasHeard = [](const Node& other) {  // else two that lie over each other would pass it on for ever
    const auto* listener = other.Get<UGUIEventTriggerListener>();
    return listener && listener->isPassingOn;
  };
  for (const UiHit& hit : HitAll(pointer.position, *canvas)) {
    if (!hit.node || hit.node == &node || FindReceiver(hit.node, call) != hit.node || hasHeard(*hit.node)) continue;
    isPassingOn = true;
    Deliver(hit.node, call, pointer);
    isPassingOn = false;
    return;
  }
}

template ClassInfo& ClassInfo::Of<UGUIEventTriggerListener>();
