/*
 * Turns raw input into calls on nodes. The public methods only queue a closure, and `Process` runs
 * these in order, in the input step of a frame or when called directly. Each pointer has a
 * gesture: `At` brings its position, hit and hovered nodes up to date, and then `Press`, `Drag` or
 * `Release` acts on it. Negative ids are mice, whose gesture stays; those from 0 are touches,
 * whose gesture is erased when they end. Nodes are kept as handles, since any call may destroy
 * them.
 */
#include "engine/input/Input.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "base/The.h"
#include "engine/input/Presses.h"
#include "engine/input/WheelPinch.h"
#include "engine/nodes/Engine.h"
#include "engine/routines/Errand.h"
#include "engine/widgets/Selectable.h"

static constexpr float dragBegins = 10;  // pixels

// Only the node itself: whoever was not told of a gesture's beginning hears nothing of its end.
static void Tell(const Handle<Node>& node, Call call, PointerEvent& event) {
  // `FindReceiver` may climb to a parent, so only an answer equal to the node itself counts.
  if (node && FindReceiver(node, call) == node.Get()) Deliver(node, call, event);
}

// A click, or Enter.
static void Act(Node& pressed, Call call, PointerEvent& event) {
  // A second click is dropped while the errand of the first still goes on.
  if (Errand::GoesOnFor(pressed)) return;
  const auto errand = Errand::Begin(pressed);
  const Errand::Part part(errand);
  Tell(errand->pressed, call, event);
}

// Whoever has no use for the drag names another as its target.
static void BeginDrag(PointerEvent& event) {
  event.dragging = true;
  // If A names B as the target in `OnBeginDrag`, A hears `OnEndDrag` with `brokenOff` set and B
  // then hears `OnBeginDrag`. The loop ends when a target keeps the drag or when none is left.
  for (Handle<Node> told; told != event.dragTarget;) {
    told = event.dragTarget;
    Tell(told, Call::OnBeginDrag, event);
    if (told == event.dragTarget) return;
    event.brokenOff = true;
    Tell(told, Call::OnEndDrag, event);
    event.brokenOff = false;
  }
}

Input::Input() {
  TheEngine().At(Step::Input).Add([this] {
    // Cleared before the queue runs, so that these sets hold just what went down or up since the
    // last step.
    pressed.clear();
    released.clear();
    // Relies on Ended and Cancelled being the last phases. A finished touch is thus seen until the
    // next step and then removed.
    std::erase_if(touches, [](const TouchPoint& t) { return t.phase >= TouchPoint::Phase::Ended; });
    for (TouchPoint& touch : touches) touch.phase = TouchPoint::Phase::Resting;
    // Comes before the new events, so that these find no gesture still tied to a hidden node.
    for (auto& [id, gesture] : gestures) LetGo(gesture);
    Process();
    The<WheelPinch>().Step(TheClock().unscaledDelta, touches);
    PointerEvent event;
    TellSelected(Call::OnUpdateSelected, event);
  });
}

void Input::Process() {
  // The queue is emptied first: what a call queues meanwhile waits for the next `Process` and does
  // not disturb this loop.
  for (const auto& event : std::exchange(queue, {})) event();
}

void Input::Move(Vec2 position, int pointerId) {
  Queue([=, this] {
    Gesture& gesture = At(pointerId, position);
    Track(pointerId, position, TouchPoint::Phase::Moved);
    if (gesture.down) Drag(gesture);
  });
}

void Input::Down(Vec2 position, int pointerId, int button) {
  Queue([=, this] {
    // The mask keeps the index within the eight entries; button 9 would share entry 1.
    held[button & 7] = true;
    The<WheelPinch>().Lift(touches);
    Gesture& gesture = At(pointerId, position);
    Track(pointerId, position, TouchPoint::Phase::Began);
    // The gesture keeps the button it began with, and `Up` releases it only for that one. Others
    // show only in `held`.
    if (gesture.down) return;  // one button at a time
    gesture.event.button = button;
    Press(gesture);
  });
}

void Input::Up(Vec2 position, int pointerId, int button) {
  Queue([=, this] {
    held[button & 7] = false;
    Gesture& gesture = At(pointerId, position);
    Track(pointerId, position, TouchPoint::Phase::Ended);
    if (button == gesture.event.button) Release(gesture, false);
    // A lifted finger is nowhere, so whatever it hovered over hears `OnExit` before the gesture is
    // dropped.
    if (pointerId >= 0) {
      Hover(gesture, nullptr);
      gestures.erase(pointerId);
    }
  });
}

void Input::Cancel(int pointerId) {
  Queue([=, this] {
    // Looked up without `At`, which would begin a gesture for an unknown pointer.
    const auto found = gestures.find(pointerId);
    if (found == gestures.end()) return;
    Track(pointerId, found->second.event.position, TouchPoint::Phase::Cancelled);
    Release(found->second, true);
    Hover(found->second, nullptr);
    gestures.erase(pointerId);
  });
}

void Input::Wheel(Vec2 position, Vec2 notches) {
  Queue([=, this] {
    Gesture& gesture = At(-1, position);
    gesture.event.scroll = notches;
    // Only a wheel that no node under the pointer takes is passed on as a pinch.
    if (!Deliver(gesture.hit, Call::OnScroll, gesture.event)) The<WheelPinch>().Turn(position, notches.y);
    // The event lives on in the gesture, and later calls must not see this scroll again.
    gesture.event.scroll = {};
  });
}

void Input::KeyDown(Key key) {
  Queue([=, this] {
    keys.insert(key);
    pressed.insert(key);
    PointerEvent event;
    static const std::map<Key, Vec2> ways{
        {Key::Left, {-1, 0}}, {Key::Right, {1, 0}}, {Key::Up, {0, 1}}, {Key::Down, {0, -1}}};
    if (const auto way = ways.find(key); way != ways.end()) {
      event.move = way->second;
      TellSelected(Call::OnMove, event);
    }
    if (key == Key::Enter && selected && IsWithinReach(*selected)) Act(*selected, Call::OnSubmit, event);
    if (key == Key::Escape) TellSelected(Call::OnCancel, event);
  });
}

void Input::KeyUp(Key key) {
  Queue([=, this] {
    keys.erase(key);
    released.insert(key);
  });
}

void Input::Type(std::string text) {
  Queue([=, this] { onText(text); });
}

bool Input::OverUi(int pointerId) const {
  const auto found = gestures.find(pointerId);
  return found != gestures.end() && found->second.hit;
}

// Where the pointer is now, what it lies on, and whom it left and entered on the way.
Input::Gesture& Input::At(int pointerId, Vec2 position) {
  Gesture& gesture = gestures[pointerId];
  gesture.event.pointerId = pointerId;
  // A finger that has just landed has no earlier position: at (300, 200) it would seem to have
  // moved by that much from zero. A mouse also moves between presses, so its delta always counts.
  gesture.event.delta = gesture.down || pointerId < 0 ? position - gesture.event.position : Vec2{};
  gesture.event.position = pointer = position;
  gesture.event.used = false;
  gesture.event.hit = HitFirst(position);
  Hover(gesture, gesture.event.hit.node);
  return gesture;
}

void Input::Hover(Gesture& gesture, Node* hit) {
  // With no hit now or before there may still be hovered nodes, when the one that was hit has been
  // destroyed. Its parents must then hear `OnExit`, so this goes on.
  if (gesture.hit == hit && (hit || gesture.hovered.empty())) return;
  gesture.hit = hit;
  std::vector<Handle<Node>> now;
  // A node is hovered together with all its parents. Going from one child to its sibling tells the
  // first `OnExit` and the second `OnEnter`, while their shared parent hears nothing.
  for (Node* node = hit; node; node = node->Parent()) now.emplace_back(*node);
  const auto before = std::exchange(gesture.hovered, now);
  for (const auto& node : before) {
    if (std::ranges::find(now, node) == now.end()) Tell(node, Call::OnExit, gesture.event);
  }
  for (const auto& node : now) {
    if (std::ranges::find(before, node) == before.end()) Tell(node, Call::OnEnter, gesture.event);
  }
}

// What was hidden in the middle of a gesture is out of it, even if it is shown again.
void Input::LetGo(Gesture& gesture) {
  const auto hidden = [](const Handle<Node>& node) { return !node || !node->ActiveInTree(); };
  std::erase_if(gesture.hovered, hidden);
  if (hidden(gesture.hit)) gesture.hit = nullptr;
  PointerEvent& event = gesture.event;
  event.brokenOff = true;
  // The target is taken out before the call, so a later `Release` does not tell it `OnUp` again.
  if (hidden(event.pressTarget)) Tell(std::exchange(event.pressTarget, nullptr), Call::OnUp, event);
  if (hidden(event.dragTarget)) EndDrag(event);
  event.brokenOff = false;
}

void Input::EndDrag(PointerEvent& event) {
  // Both fields are cleared before the call, so a drag ends only once. A press that never became a
  // drag ends without a call.
  const Handle<Node> dragged = std::exchange(event.dragTarget, nullptr);
  if (std::exchange(event.dragging, false)) Tell(dragged, Call::OnEndDrag, event);
}

void Input::Press(Gesture& gesture) {
  PointerEvent& event = gesture.event;
  Node* hit = gesture.hit;
  gesture.down = gesture.mayClick = true;
  event.dragging = false;
  event.pressPosition = event.position;
  event.pressCamera = event.hit.camera;
  event.delta = {};

  auto* selectable = hit ? hit->GetAbove<Selectable>() : nullptr;
  // Pressing where nothing can be selected takes the selection away; pressing what is selected
  // already changes nothing.
  if (!selectable || &selectable->node != selected.Get()) Select(selectable ? &selectable->node : nullptr);
  event.pressTarget = hit ? FindReceiver(hit, Call::OnClick) : nullptr;
  // Whoever hears `OnDown` is the pressed one. Only if nobody does is it the node that would take
  // the click.
  if (Node* receiver = Deliver(hit, Call::OnDown, event)) event.pressTarget = receiver;
  // Reads the handle again, not `hit`, since the calls above may have destroyed the node.
  event.dragTarget = hit ? FindReceiver(gesture.hit, Call::OnDrag) : nullptr;
  Tell(event.dragTarget, Call::OnPotentialDrag, event);
}

void Input::Drag(Gesture& gesture) {
  PointerEvent& event = gesture.event;
  if (!event.dragTarget || !event.dragTarget->ActiveInTree()) return;
  if (!event.dragging) {
    // A shaky click is no drag: a move of (3, 4) is 5 pixels and does nothing, while (6, 8) is 10
    // and begins one. The distance is taken from the press, so slow moves add up.
    if (Distance(event.position, event.pressPosition) < dragBegins) return;
    BeginDrag(event);
    // A button in a list that is dragged is let go and gets no click. A node that is both pressed
    // and dragged stays pressed and may still be clicked.
    if (event.pressTarget != event.dragTarget) {
      Tell(event.pressTarget, Call::OnUp, event);
      gesture.mayClick = false;
      event.pressTarget = nullptr;
    }
  }
  Tell(event.dragTarget, Call::OnDrag, event);
}

void Input::Release(Gesture& gesture, bool cancelled) {
  // An `Up` without a press before it ends here.
  if (!std::exchange(gesture.down, false)) return;
  LetGo(gesture);
  PointerEvent& event = gesture.event;
  event.brokenOff = cancelled;
  const Handle<Node> target = std::exchange(event.pressTarget, nullptr);
  Tell(target, Call::OnUp, event);
  // Asked after `OnUp`, which may have hidden or destroyed the target.
  if (!cancelled && gesture.mayClick && target && target->ActiveInTree()) {
    // What only hears clicks, like an icon, takes them also where it lies on a button, which is the one that was
    // pressed.
    Node* clicked = FindReceiver(gesture.hit, Call::OnClick);
    if (clicked && clicked->IsBelow(*target)) Act(*clicked, Call::OnClick, event);
  }
  // The drop comes before `EndDrag`, so the receiver can still read from the event what is being
  // dragged.
  if (event.dragging && !cancelled) Deliver(gesture.hit, Call::OnDrop, event);
  EndDrag(event);
  event.brokenOff = false;
}

void Input::Track(int pointerId, Vec2 position, TouchPoint::Phase phase) {
  if (pointerId < 0) return;
  const auto found = std::ranges::find(touches, pointerId, &TouchPoint::id);
  if (found == touches.end()) {
    touches.push_back({pointerId, position, phase});
  } else {
    found->position = position;
    // A touch that lands and moves within one frame stays Began, or readers would miss its start.
    // An end replaces it even so.
    if (found->phase != TouchPoint::Phase::Began || phase >= TouchPoint::Phase::Ended) found->phase = phase;
  }
}

void Input::Select(Node* node) {
  if (selected == node) return;
  PointerEvent event;
  // The new selection stands before anyone is told, so `OnDeselect` already sees it. If that call
  // selects yet another node, `OnSelect` below goes to whichever is selected by then.
  const Handle<Node> before = std::exchange(selected, node);
  Tell(before, Call::OnDeselect, event);
  TellSelected(Call::OnSelect, event);
}

void Input::TellSelected(Call call, PointerEvent& event) { Tell(selected, call, event); }
