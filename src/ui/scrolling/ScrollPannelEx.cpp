#include "ui/scrolling/ScrollPannelEx.h"

#include "base/Clock.h"
#include "engine/input/PointerEvent.h"

static Class<ScrollPannelEx> scrollPannelExEntry{"ScrollPannelEx"};

void ScrollPannelEx::InitItems(Items shown) {
  const bool asMany = shown.size() == items.size();
  items = std::move(shown);
  itemSize = Content().Size().x;
  if (!asMany) StartOver();
  TurnTo(asMany ? offset : OffsetOf(curIndex));
}

void ScrollPannelEx::OnEnable() {
  BannerPanel::OnEnable();
  moving = isDragging = false;
  TurnTo(OffsetOf(curIndex));
}

int ScrollPannelEx::IndexAt(float at) const {
  return std::min(ToInt(Repeat(itemSize / 2 - at, AllItemsSize()) / itemSize), Count() - 1);
}

// The same place comes again with every round of the ring: this is the nearest time.
float ScrollPannelEx::OffsetOf(int index) const {
  const float first = -itemSize * static_cast<float>(index);
  return first + AllItemsSize() * Round(Ratio(offset - first, AllItemsSize()));
}

void ScrollPannelEx::TurnTo(float at) {
  if (AllItemsSize() <= 0) return;
  offset = at;
  for (int i = 0; i < Count(); ++i) {
    if (!items[i]) continue;
    Rect& rect = items[i]->RectTransform();
    const float x = Repeat(itemSize * static_cast<float>(i + 1) + offset, AllItemsSize()) - itemSize;
    rect.SetAnchored({Count() == 1 ? 0 : x, rect.Anchored().y});
  }
  ShowIndex(IndexAt(offset));
}

void ScrollPannelEx::MoveToIndex(int index) {
  targetOffset = OffsetOf(index);
  moveSpeed = std::abs(targetOffset - offset) / turnBackTime;
  moving = true;
}

void ScrollPannelEx::OnFrame() {
  if (moving) {
    const float at = MoveTowards(offset, targetOffset, moveSpeed * TheClock().delta);
    moving = at != targetOffset;
    TurnTo(moving ? at : std::fmod(at, AllItemsSize()));
  }
  if (TakeTurn()) MoveToIndex(GetNextIndex(true));
}

void ScrollPannelEx::OnBeginDragPannel(Vec2) {
  dragDst = 0;
  isDragging = true;
}

void ScrollPannelEx::OnDragPannel(Vec2 delta) {
  if (moving || !isDragging || Count() < 2) return;
  if (dragDst == 0) draggedFrom = curIndex;  // not at the drag's start: the ring may still have been turning then
  dragDst += delta.x;
  TurnTo(std::fmod(offset + delta.x, AllItemsSize()));
  RestartTimer();
  if (std::abs(dragDst) <= itemSize / 5) return;
  MoveToIndex((draggedFrom + (dragDst < 0 ? 1 : -1) + Count()) % Count());
  isDragging = false;
}

void ScrollPannelEx::OnEndDragPannel(Vec2) {
  if (std::exchange(isDragging, false) && !moving) MoveToIndex(curIndex);
}

void ScrollPannelEx::OnBeginDrag(PointerEvent& event) { OnBeginDragPannel(event.delta); }
void ScrollPannelEx::OnDrag(PointerEvent& event) { OnDragPannel(event.delta); }
void ScrollPannelEx::OnEndDrag(PointerEvent& event) { OnEndDragPannel(event.delta); }

template ClassInfo& ClassInfo::Of<ScrollPannelEx>();
