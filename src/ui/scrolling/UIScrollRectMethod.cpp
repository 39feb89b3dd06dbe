#include "ui/scrolling/UIScrollRectMethod.h"

#include "engine/layout/Groups.h"
#include "framework/tools/UExtensions.h"

namespace UIScrollRectMethod {

float AutoAdjustScrollViewportSize(ScrollView* scrollRect, int maxDisplayItems) {
  if (!scrollRect) return -1;
  const auto& rows = scrollRect->Content().node.Children();
  const auto* column = scrollRect->Content().node.Get<ColumnLayout>();
  const float spacing = column ? column->Spacing() : 0;
  float height = column ? column->Padding().top + column->Padding().bottom : 0, last = -1;
  for (const Node* row : rows | std::views::take(std::max(maxDisplayItems, 0))) {
    if (!row->Active() || !row->rect) continue;
    last = row->rect->Size().y;
    height += last + spacing;
  }
  if (last >= 0 && std::ssize(rows) > maxDisplayItems) height -= spacing + last / 2;
  scrollRect->Viewport().SetSize({scrollRect->Viewport().Size().x, height});
  return height;
}

// How much of the content is to lie before the view, as a part of all that can.
static std::optional<float> PartToHide(float wanted, float hidden, float range) {
  if (range <= 0 || std::abs(wanted - hidden) < 0.001f) return {};
  return Clamp01(wanted / range);
}

std::optional<float> CalculateVerticalScrollRectNormalizedMoveValue(ScrollView& scrollRect, const Rect& item) {
  const float view = scrollRect.Viewport().Size().y, range = scrollRect.Content().Size().y - view;
  const float hidden = range * (1 - scrollRect.Position().y);
  const float height = item.Size().y, bottom = height * item.Pivot().y - item.Anchored().y, top = bottom - height;
  const bool beginsInOrBelow = height < view && top >= hidden;
  if (beginsInOrBelow && bottom <= hidden + view) return {};
  const auto part = PartToHide(beginsInOrBelow ? bottom - view : top, hidden, range);
  return part ? std::optional(1 - *part) : std::nullopt;
}

std::optional<float> CalculateHorizontalScrollRectNormalizedMoveValue(ScrollView& scrollRect, const Rect& item) {
  const float view = scrollRect.Viewport().Size().x, range = scrollRect.Content().Size().x - view;
  const float hidden = range * scrollRect.Position().x;
  const float width = item.Size().x, left = item.Anchored().x - width * item.Pivot().x;
  if (width < view && left >= hidden && left + width <= hidden + view) return {};
  const auto* row = scrollRect.Content().node.Get<RowLayout>();
  return PartToHide(left - (row ? row->Spacing() : 0), hidden, range);
}

void ScrollToItem(ScrollView* scrollRect, const Node* targetItem, ScrollRectAutoMoveType moveStyle) {
  if (!scrollRect || !targetItem || !targetItem->rect || targetItem->Parent() != &scrollRect->Content().node) return;
  if (moveStyle == ScrollRectAutoMoveType::Vertical) {
    const auto target = CalculateVerticalScrollRectNormalizedMoveValue(*scrollRect, *targetItem->rect);
    if (target) ScrollToVerticalNormalizedPostion(*scrollRect, *target);
  } else {
    const auto target = CalculateHorizontalScrollRectNormalizedMoveValue(*scrollRect, *targetItem->rect);
    if (target) ScrollToHorizontalNormalizedPostion(*scrollRect, *target);
  }
}

void ScrollToItem(ScrollView* scrollRect, const std::function<bool(const Node&)>& findItemFunc,
                  ScrollRectAutoMoveType moveStyle) {
  if (!scrollRect) return;
  const auto& items = scrollRect->Content().node.Children();
  const auto found = std::ranges::find_if(items, [&](const Node* item) { return findItemFunc(*item); });
  if (found != items.end()) ScrollToItem(scrollRect, *found, moveStyle);
}

static UGUITweenValue::Update Moving(Handle<ScrollView> scroll, Axis axis) {
  return [=](UGUITweenValue&, float value) {
    if (scroll) scroll->SetPosition(axis, value);
  };
}

void ScrollToVerticalNormalizedPostion(ScrollView& scrollRect, float target, float duration, int tweenerGroup) {
  ScrollToNormalizedPosition(scrollRect, target, scrollRect.Position().y, Moving(scrollRect, Axis::Vertical), duration,
                             tweenerGroup);
}

void ScrollToHorizontalNormalizedPostion(ScrollView& scrollRect, float target) {
  ScrollToNormalizedPosition(scrollRect, target, scrollRect.Position().x, Moving(scrollRect, Axis::Horizontal),
                             ScrollSeconds, ScrollTweenGroup);
}

void ScrollToNormalizedPosition(ScrollView& scrollRect, float target, float current, UGUITweenValue::Update onUpdate,
                                float duration, int tweenerGroup) {
  const auto all = scrollRect.node.GetAll<UGUITweenValue>();
  const auto known = std::ranges::find_if(all, [&](auto* tween) { return tween->tweenGroup == tweenerGroup; });
  UGUITweenValue& tween = known == all.end() ? scrollRect.node.Add<UGUITweenValue>() : **known;
  tween.onUpdate.Clear();  // it may have moved the other axis last time
  tween.onUpdate.Add(std::move(onUpdate));
  tween.tweenGroup = tweenerGroup;
  tween.Args = &scrollRect;
  tween.method = EaseMethod::EaseOut;
  tween.from = current;
  tween.to = target;
  tween.duration = duration;
  tween.ResetToBeginning();
  tween.Play();
}

void UpdateScrollerArrows(ScrollView& scroll, Node* forwardArrows, Node* backArrows, bool vertical) {
  const Vec2 position = scroll.Position();
  const float at = vertical ? position.y : position.x;
  const Vec2 rest = scroll.Content().Size() - scroll.Viewport().Size();
  const bool isLonger = (vertical ? rest.y : rest.x) > 0;
  SetActiveEx(forwardArrows, isLonger && at > 0.01f);
  SetActiveEx(backArrows, isLonger && at < 0.99f);
}

}
