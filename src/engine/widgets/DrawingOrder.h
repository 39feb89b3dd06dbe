#pragma once
#include "engine/layout/Canvas.h"
#include "engine/widgets/Image.h"

// What the nodes above say about a graphic.
struct UiState {
  float alpha = 1;
  bool takesPointer = true;
  const Rect* mask = nullptr;      // shown and hit only inside it, and inside the masks of `outer`
  const UiState* outer = nullptr;  // the next state with a mask

  // What is faded away takes no presses.
  void Enter(const CanvasGroup* group) {
    if (!group || !group->Enabled()) return;
    alpha *= group->Alpha();
    takesPointer = takesPointer && group->TakesPointer() && group->Alpha() > 0;
  }

  bool Shows(const Vec3& point) const {  // in the world, on the canvas's plane
    for (const UiState* state = this; state && state->mask; state = state->outer) {
      if (!state->mask->Area().Contains(state->mask->FromWorld(point))) return false;
    }
    return true;
  }
};

// A mask's own graphic can be hit also where it is not shown.
inline bool IsDrawn(const Graphic& graphic, const UiState& state) {
  const Mask* mask = graphic.Rect().mask;
  return state.alpha > 0 && (!mask || !mask->Enabled() || mask->ShowsGraphic());
}

// The canvases that sort themselves, the hindmost first: by mode (overlays are in front), sorting layer, order, age.
std::vector<Canvas*> DrawnCanvases();

namespace detail {
UiState StateAbove(const Canvas& canvas, std::deque<UiState>& kept);

template <class F>
void VisitGraphics(const Node& node, const UiState& above, bool isTop, F& visit) {
  if (!node.Active()) return;
  const Canvas* canvas = node.rect ? node.rect->canvas : nullptr;
  if (!isTop && canvas && canvas->IsActive() && canvas->OwnOrder()) return;  // comes in its own turn
  if constexpr (std::invocable<F&, const Node&>) visit(node);
  if (!node.rect) {
    for (const Node* child : node.Children()) VisitGraphics(*child, above, false, visit);
    return;
  }
  const Rect& rect = *node.rect;
  UiState state = above;
  state.Enter(rect.group);
  const bool masks = rect.mask && rect.mask->Enabled();
  if (rect.graphic && rect.graphic->Enabled()) visit(*rect.graphic, state);
  if (masks) {
    state.mask = &rect;
    state.outer = &above;
  }
  for (const Node* child : node.Children()) VisitGraphics(*child, state, false, visit);
}
}

// Calls `visit(Graphic&, const UiState&)` for all that the canvas holds, what is in front last; and before
// that `visit(const Node&)` for each node, if it takes one.
template <class F>
void VisitGraphics(const Canvas& canvas, F&& visit) {
  std::deque<UiState> kept;
  const UiState above = detail::StateAbove(canvas, kept);
  detail::VisitGraphics(canvas.node, above, true, visit);
}
