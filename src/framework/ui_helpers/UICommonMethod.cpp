#include "framework/ui_helpers/UICommonMethod.h"

#include "engine/layout/Groups.h"
#include "engine/templates/Class.h"
#include "framework/log_config/UExtensions.h"
#include "ui/tweens/UGUITweens.h"

static Class<ScrollArrowAutoSet> entry{"ScrollArrowAutoSet"};

float UICommonMethod::AutoAdjustScrollViewportSize(ScrollView& scrollRect, int maxDisplayItems) {
  const auto& rows = scrollRect.Content().node.Children();
  const auto* column = scrollRect.Content().node.Get<ColumnLayout>();
  const float spacing = column ? column->Spacing() : 0;
  float height = column ? column->Padding().top + column->Padding().bottom : 0, last = -1;
  for (const Node* row : rows | std::views::take(std::max(maxDisplayItems, 0))) {
    if (!row->Active() || !row->rect) continue;
    last = row->rect->Size().y;
    height += last + spacing;
  }
  if (last >= 0 && std::ssize(rows) > maxDisplayItems) height -= spacing + last / 2;
  scrollRect.Viewport().SetSize({scrollRect.Viewport().Size().x, height});
  return height;
}

void UICommonMethod::ScrollToItem(ScrollView& scrollRect, const Node* targetItem) {
  const Rect& content = scrollRect.Content();
  if (!targetItem || !targetItem->rect || targetItem->Parent() != &content.node) return;
  const Rect& item = *targetItem->rect;
  const float view = scrollRect.Viewport().Size().y, range = content.Size().y - view;
  if (range < 0) return;
  const float hidden = range * (1 - scrollRect.Position().y);  // above the view
  const float height = item.Size().y, bottom = item.Anchored().y - height * item.Pivot().y, top = bottom + height;
  float target = top;
  if (height < view) {
    if (top <= -hidden && bottom >= -hidden - view) return;
    if (top <= -hidden) target = view + bottom;
  }
  if (std::abs(hidden + target) < 0.001f) return;
  constexpr int group = 999;
  ScrollToNormalizedPosition(scrollRect, 1 - Clamp01(std::abs(target / range)), 0.3f, group);
}

void UICommonMethod::ScrollToItem(ScrollView& scrollRect, const std::function<bool(const Node&)>& findItemFunc) {
  const auto& items = scrollRect.Content().node.Children();
  const auto found = std::ranges::find_if(items, [&](const Node* item) { return findItemFunc(*item); });
  if (found != items.end()) ScrollToItem(scrollRect, *found);
}

void UICommonMethod::ScrollToNormalizedPosition(ScrollView& scrollRect, float normPos, float duration,
                                                int tweenerGroup) {
  const auto all = scrollRect.node.GetAll<UGUITweenValue>();
  const auto known = std::ranges::find_if(all, [&](auto* tween) { return tween->tweenGroup == tweenerGroup; });
  UGUITweenValue& tween = known == all.end() ? scrollRect.node.Add<UGUITweenValue>() : **known;
  if (known == all.end()) {
    tween.tweenGroup = tweenerGroup;
    tween.method = EaseMethod::EaseOut;
    tween.onUpdate.Add([scroll = Handle(scrollRect)](UGUITweenValue&, float value) {
      if (scroll) scroll->SetPosition(Axis::Vertical, value);
    });
  }
  tween.from = scrollRect.Position().y;
  tween.to = normPos;
  tween.duration = duration;
  tween.ResetToBeginning();
  tween.Play();
}

void UICommonMethod::UpdateScrollerArrows(ScrollView& scroll, Node* forwardArrows, Node* backArrows, bool vertical) {
  const Vec2 position = scroll.Position();
  const float at = vertical ? position.y : position.x;
  SetActiveEx(forwardArrows, at > 0.01f);
  SetActiveEx(backArrows, at < 0.99f);
}

void ScrollArrowAutoSet::OnCreate() { scroll->onMoved.Add({this, &ScrollArrowAutoSet::Refresh}); }

void ScrollArrowAutoSet::Refresh() {
  const Rect &content = scroll->Content(), &view = scroll->Viewport();
  const bool vertical = scroll->Vertical();
  const float rest = vertical ? content.Size().y - view.Size().y : content.Size().x - view.Size().x;
  const float hidden = vertical ? content.Anchored().y : -content.Anchored().x;  // before the start of the view
  SetActiveEx(arrow0, rest >= 0 && hidden > 0.1f);
  SetActiveEx(arrow1, rest >= 0 && hidden < rest);
}
