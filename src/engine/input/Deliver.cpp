/*
 * Brings a pointer call to the components that want it. `FindReceiver` climbs from a node to the
 * first one with a component that overrides the call and may hear it. `Deliver` then makes the
 * call on each such component of that node alone, so nodes further up hear nothing.
 */
#include "base/Log.h"
#include "engine/input/Input.h"
#include "engine/nodes/Component.h"

namespace {
using Operation = void (Component::*)(PointerEvent&);

Operation CallOf(Call call) {
  switch (call) {
// Each line becomes a case that answers the member function of the same name, so a call and its
// function must be spelled alike.
#define POINTER_CALL(name) \
  case Call::name: return &Component::name;
    POINTER_CALL(OnClick)
    POINTER_CALL(OnDown)
    POINTER_CALL(OnUp)
    POINTER_CALL(OnEnter)
    POINTER_CALL(OnExit)
    POINTER_CALL(OnPotentialDrag)
    POINTER_CALL(OnBeginDrag)
    POINTER_CALL(OnDrag)
    POINTER_CALL(OnEndDrag)
    POINTER_CALL(OnDrop)
    POINTER_CALL(OnScroll)
    POINTER_CALL(OnMove)
    POINTER_CALL(OnSelect)
    POINTER_CALL(OnDeselect)
    POINTER_CALL(OnUpdateSelected)
    POINTER_CALL(OnSubmit)
    POINTER_CALL(OnCancel)
#undef POINTER_CALL
    default: throw BadArgument("this is no call about a pointer");
  }
}

// Whoever was pressed or dragged hears that it is over, also where they are hidden by then or only sleep.
bool IsEnd(Call call) { return call == Call::OnUp || call == Call::OnEndDrag; }

bool Receives(const Component& component, Call call) {
  return component.Class().Overrides(call) && (IsEnd(call) ? component.Enabled() : component.IsActive());
}
}

// An icon without `OnClick` inside a button that has one leads to the button. Answers null if no
// node up to the root receives the call, or if `from` is null.
Node* FindReceiver(Node* from, Call call) {
  for (Node* node = from; node; node = node->Parent()) {
    if (std::ranges::any_of(node->Components(), [&](Component* c) { return Receives(*c, call); })) return node;
  }
  return nullptr;
}

Node* Deliver(Node* from, Call call, PointerEvent& event) {
  Node* receiver = FindReceiver(from, call);
  if (!receiver) return nullptr;
  const Operation operation = CallOf(call);
  const auto& components = receiver->Components();
  // Works on a copy made of handles, since a call may add, remove or destroy components of this
  // very node.
  for (const Handle<Component> component : std::vector<Handle<Component>>(components.begin(), components.end())) {
    // Asked again before each call, because an earlier one may have switched this component off.
    if (!component || !Receives(*component, call)) continue;
    Guarded(component->Class().name, [&] { (component.Get()->*operation)(event); });
  }
  return receiver;
}
