#include "ui/lists/LoopScrollBars.h"

#include "ui/lists/LoopScrollCore.h"

LoopScrollBars::LoopScrollBars(Component& list)
    : horizontalScrollbarVisibility(&list, "horizontalScrollbarVisibility"),
      verticalScrollbarVisibility(&list, "verticalScrollbarVisibility"),
      horizontalScrollbarSpacing(&list, "horizontalScrollbarSpacing"),
      verticalScrollbarSpacing(&list, "verticalScrollbarSpacing"),
      owner(list) {}

LoopScrollCore& LoopScrollBars::List() const { return static_cast<LoopScrollCore&>(owner); }

LoopScrollBars::ScrollbarVisibility LoopScrollBars::VisibilityOf(Axis axis) const {
  return axis == Axis::Horizontal ? horizontalScrollbarVisibility : verticalScrollbarVisibility;
}

// Only where the view and its bars stand side by side.
bool LoopScrollBars::Expands(Axis axis) const {
  const auto isChild = [&](const Component* part) { return !part || part->node.Parent() == &owner.node; };
  return List().Bar(axis) && VisibilityOf(axis) == ScrollbarVisibility::AutoHideAndExpandViewport &&
         isChild(&List().Viewport()) && isChild(List().Bar(Axis::Horizontal)) && isChild(List().Bar(Axis::Vertical));
}

float LoopScrollBars::RoomOf(Axis axis) const {
  if (!Expands(axis) || !List().ScrollingNeeded(axis)) return 0;
  const Vec2 size = List().Bar(axis)->node.rect->Size();
  return axis == Axis::Horizontal ? size.y + horizontalScrollbarSpacing : size.x + verticalScrollbarSpacing;
}

void LoopScrollBars::Arrange() {
  for (const Axis axis : {Axis::Horizontal, Axis::Vertical}) {
    Scrollbar* bar = List().Bar(axis);
    if (bar && VisibilityOf(axis) != ScrollbarVisibility::Permanent) bar->node.SetActive(List().ScrollingNeeded(axis));
  }
  if (!Expands(Axis::Horizontal) && !Expands(Axis::Vertical)) return;
  const float right = RoomOf(Axis::Vertical), bottom = RoomOf(Axis::Horizontal);
  Rect& view = List().Viewport();
  view.SetAnchors(Vec2::zero, Vec2::one);
  view.SetOffsetMin({0, bottom});
  view.SetOffsetMax({-right, 0});

  // Each bar ends where the other begins.
  if (Scrollbar* bar = Expands(Axis::Vertical) ? List().Bar(Axis::Horizontal) : nullptr) {
    Rect& rect = *bar->node.rect;
    rect.SetAnchors({0, rect.AnchorMin().y}, {1, rect.AnchorMax().y});
    rect.SetOffsetMin({0, rect.OffsetMin().y});
    rect.SetOffsetMax({-right, rect.OffsetMax().y});
  }
  if (Scrollbar* bar = Expands(Axis::Horizontal) ? List().Bar(Axis::Vertical) : nullptr) {
    Rect& rect = *bar->node.rect;
    rect.SetAnchors({rect.AnchorMin().x, 0}, {rect.AnchorMax().x, 1});
    rect.SetOffsetMin({rect.OffsetMin().x, bottom});
    rect.SetOffsetMax({rect.OffsetMax().x, 0});
  }
}
