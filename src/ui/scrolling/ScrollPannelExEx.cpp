#include "ui/scrolling/ScrollPannelExEx.h"

#include "base/Clock.h"
#include "engine/input/PointerEvent.h"

static Class<ScrollPannelExEx> scrollPannelExExEntry{"ScrollPannelExEx"};

void ScrollPannelExEx::InitItems(Items shown) {
  items = std::move(shown);
  StartOver();
  ShowOnly(curIndex);
}

void ScrollPannelExEx::ShowOnly(int index) {
  const Vec2 outside{0, 3 * Content().Size().y};
  for (int i = 0; i < Count(); ++i) {
    if (items[i]) items[i]->RectTransform().SetAnchored(i == index ? Vec2::zero : outside);
  }
}

void ScrollPannelExEx::Put(int index, float x) {
  if (items[index]) items[index]->RectTransform().SetAnchored({x, 0});
}

void ScrollPannelExEx::MoveToIndex(int outIndex, int inIndex, bool moveRight) {
  const auto isItem = [&](int index) { return index >= 0 && index < Count(); };
  if (moving || outIndex == inIndex || !isItem(outIndex) || !isItem(inIndex)) return;
  moveOutIndex = outIndex;
  outGoal = moveRight ? Content().Size().x : -Content().Size().x;
  outAt = 0;
  inAt = -outGoal;
  outSpeed = inSpeed = outGoal / 0.1f;
  ShowOnly(outIndex);
  Put(inIndex, inAt);
  ShowIndex(inIndex);
  moving = true;
}

void ScrollPannelExEx::Slide() {
  outAt = SmoothDamp(outAt, outGoal, outSpeed, SmoothTime, TheClock().delta);
  inAt = SmoothDamp(inAt, 0, inSpeed, SmoothTime, TheClock().delta);
  moving = std::abs(inAt) > 0.1f;
  Put(moveOutIndex, moving ? outAt : outGoal);
  Put(curIndex, moving ? inAt : 0);
}

void ScrollPannelExEx::OnFrame() {
  if (moving) Slide();
  if (TakeTurn()) MoveToIndex(curIndex, GetNextIndex(), false);
}

void ScrollPannelExEx::OnDown(PointerEvent&) { isTap = !moving; }

void ScrollPannelExEx::OnUp(PointerEvent& event) {
  const bool stayed = !event.dragging || Length(event.position - event.pressPosition) < 0.1f;
  if (std::exchange(isTap, false) && stayed && !event.brokenOff && curIndex < Count() && items[curIndex])
    items[curIndex]->OnClick();
}

void ScrollPannelExEx::OnBeginDrag(PointerEvent&) {
  onDragging = !moving;
  dragDst = 0;
}

void ScrollPannelExEx::OnDrag(PointerEvent& event) {
  dragDst += event.delta.x;
  if (!onDragging || std::abs(dragDst) <= 0.5f) return;
  onDragging = isTap = false;
  MoveToIndex(curIndex, dragDst > 0 ? GetLastIndex() : GetNextIndex(), dragDst > 0);
  RestartTimer();
}

template ClassInfo& ClassInfo::Of<ScrollPannelExEx>();
