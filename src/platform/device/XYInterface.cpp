/*
 * Moves a focus between the controls on the screen by the arrow keys. Each arrow pressed in a
 * frame makes Go compare all controls that take input and pass the cheapest to Focus, which
 * enlarges it and selects it in Input.
 */
#include "platform/device/XYInterface.h"

#include "engine/input/Input.h"
#include "engine/widgets/Selectable.h"

namespace {
constexpr float shownScale = 1.08f;

Vec2 PlaceOf(const Selectable& control) {
  const Vec2 middle = control.node.rect->Area().Center();
  return control.node.ToWorld({middle.x, middle.y, 0}).XY();
}

// The nearest ahead; what lies aside counts as farther.
float Cost(Vec2 from, Vec2 to, Vec2 way) {
  const Vec2 step = to - from;
  const float ahead = Dot(step, way);
  // With the way {1, 0}, a step of {3, 1} costs 3 + 2 * 1 = 5 and one of {4, 0} costs 4, so the
  // straight one wins. What is not ahead costs the maximum, which is never below `least`.
  return ahead > 1e-3f ? ahead + 2 * Length(step - way * ahead) : std::numeric_limits<float>::max();
}
}

void XYInterface::OnFrame() {
  static constexpr std::pair<Key, Vec2> ways[] = {
      {Key::Left, {-1, 0}}, {Key::Right, {1, 0}}, {Key::Up, {0, 1}}, {Key::Down, {0, -1}}};
  for (const auto& [key, way] : ways) {
    if (The<Input>().WentDown(key)) Go(way);
  }
}

void XYInterface::Go(Vec2 way) {
  const bool hasFocus = focused && focused->TakesInput();
  Selectable* next = nullptr;
  float least = std::numeric_limits<float>::max();
  for (Selectable* control : FindAll<Selectable>()) {
    if (!control->TakesInput() || !control->node.rect || control == focused.Get()) continue;
    // Without a focus, the highest control wins, whichever arrow was pressed.
    const float cost = hasFocus ? Cost(PlaceOf(*focused), PlaceOf(*control), way) : -PlaceOf(*control).y;
    if (cost < least) next = control, least = cost;
  }
  if (next) Focus(*next);
}

void XYInterface::Focus(Selectable& next) {
  if (focused) focused->node.SetLocalScale(Vec3::one);
  focused = next;
  next.node.SetLocalScale(Vec3::one * shownScale);
  The<Input>().Select(&next.node);
}
