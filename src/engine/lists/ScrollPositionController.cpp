#include "engine/lists/ScrollPositionController.h"

#include "base/Clock.h"
#include "engine/input/PointerEvent.h"
#include "engine/layout/Canvas.h"

static Class<ScrollPositionController> scrollPositionControllerEntry{"ScrollPositionController"};

void ScrollPositionController::SetCount(int value) {
  count = std::max(value, 0);
  if (!dragging && !flight && Over(position) != 0) MoveTo(position - Over(position));
}

float ScrollPositionController::Over(float at) const {
  if (movement == Movement::Free) return 0;
  const auto last = static_cast<float>(std::max(count - 1, 0));
  return at - std::clamp(at, 0.f, last);
}

int ScrollPositionController::Nearest() const {
  if (count <= 0) return -1;
  const int index = static_cast<int>(std::lround(position - Over(position))) % count;
  return index < 0 ? index + count : index;
}

void ScrollPositionController::MoveTo(float value) {
  if (position == value) return;
  position = value;
  if (onPosition) onPosition(value);
}

void ScrollPositionController::ScrollTo(int index, float seconds) {
  if (index < 0 || index >= count) return;
  velocity = 0;
  auto to = static_cast<float>(index);
  if (movement == Movement::Free)
    to += std::round((position - to) / static_cast<float>(count)) * static_cast<float>(count);
  flight.reset();
  if (seconds > 0) {
    flight = Flight{position, to, seconds};
  } else {
    MoveTo(to);
  }
}

std::optional<float> ScrollPositionController::Place(const PointerEvent& event) const {
  const auto at = ScreenToLocal(*node.rect, event.position, event.pressCamera);
  if (!at) return {};
  return -at->x / std::max(node.rect->Size().x, 0.001f) * itemsAcross;
}

void ScrollPositionController::OnPotentialDrag(PointerEvent& event) {
  if (event.button == 0) velocity = 0;
}

void ScrollPositionController::OnBeginDrag(PointerEvent& event) {
  const auto at = Place(event);
  if (event.button != 0 || count == 0 || !at) return;
  flight.reset();
  dragging = true;
  dragFrom = *at;
  positionFrom = before = position;
}

void ScrollPositionController::OnDrag(PointerEvent& event) {
  const auto at = Place(event);
  if (!dragging || event.button != 0 || !at) return;
  float wanted = positionFrom + *at - dragFrom;
  const float over = Over(wanted);
  wanted -= over;
  if (movement == Movement::Elastic && over != 0) wanted += RubberDelta(over, itemsAcross);
  MoveTo(wanted);
}

void ScrollPositionController::OnEndDrag(PointerEvent& event) {
  if (event.button != 0 || !std::exchange(dragging, false)) return;
  if (!inertia) velocity = 0;
  if (velocity == 0) Settle();
}

// Flies on to the nearest item, and tells which one that is.
void ScrollPositionController::Settle() {
  velocity = 0;
  const int index = Nearest();
  if (index < 0) return;
  if (snap || Over(position) != 0) ScrollTo(index, snapSeconds);
  if (onSettled) onSettled(index);
}

void ScrollPositionController::OnFrame() {
  const float dt = TheClock().unscaledDelta;
  if (dt <= 0) return;
  if (dragging) {
    velocity = Lerp(velocity, (position - before) / dt, dt * 10);
    before = position;
  } else if (flight) {
    flight->passed += dt;
    const float left = 1 - Clamp01(flight->passed / flight->seconds);
    const Flight now = *flight;
    if (left == 0) flight.reset();
    MoveTo(Lerp(now.to, now.from, left * left * left));
  } else if (velocity != 0) {
    velocity *= std::pow(*slowdown, dt);
    MoveTo(position + velocity * dt);
    if (std::abs(velocity) < snapsBelow || Over(position) != 0) Settle();
  }
}

void ScrollPositionController::OnDisable() {
  dragging = false;
  velocity = 0;
  if (flight) ScrollTo(Nearest());
}

template ClassInfo& ClassInfo::Of<ScrollPositionController>();
