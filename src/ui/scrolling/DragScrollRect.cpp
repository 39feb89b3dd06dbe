#include "ui/scrolling/DragScrollRect.h"

#include "engine/input/PointerEvent.h"
#include "engine/templates/Class.h"

static Class<DragScrollRect> dragScrollRectEntry{"DragScrollRect"};

bool DragScrollRect::CheckDelta(const PointerEvent& event) const {
  const Vec2 moved = event.position - event.pressPosition;
  return std::abs(moved.x) >= XMinDelta && std::abs(moved.y) >= YMinDelta;
}

void DragScrollRect::OnBeginDrag(PointerEvent& event) {
  isDraging = m_canInvoke = CheckDelta(event);
  if (m_canInvoke && DragScroll) DragScroll->OnBeginDrag(event);
}

void DragScrollRect::OnDrag(PointerEvent& event) {
  if (m_canInvoke && DragScroll) DragScroll->OnDrag(event);
}

void DragScrollRect::OnEndDrag(PointerEvent& event) {
  if (m_canInvoke && DragScroll) DragScroll->OnEndDrag(event);
  isDraging = m_canInvoke = false;
}

template ClassInfo& ClassInfo::Of<DragScrollRect>();
