#include "framework/ui_helpers/UICommonMethod.h"

#include "base/Text.h"
#include "engine/layout/Groups.h"
#include "engine/templates/Class.h"
#include "engine/text/Text.h"
#include "framework/log_config/UExtensions.h"
#include "ui/icons/SharedIcon.h"
#include "ui/tweens/UGUITweens.h"
#include "ui/UGUITools.h"

static Class<ScrollArrowAutoSet> entry{"ScrollArrowAutoSet"};

void UICommonMethod::SetCommonRewardList(const ItemList& items, Node& content, CommonIcon* defaultIcon,
                                         bool deleteOld) {
  const Handle<Node> source = defaultIcon ? &defaultIcon->node : nullptr;
  if (deleteOld) UGUITools::DestroyChildren(content);  // the default icon may be one of them, and goes with the frame
  for (const auto& item : items) {
    if (!item) continue;
    CommonIcon* icon = source ? Copy(*source, &content).Get<CommonIcon>() : CommonMethod::GetCommonIcon(content);
    if (!icon) return;
    icon->node.SetActive(true);
    icon->SetData(item->id, item->type, item->num, {});
  }
}

void UICommonMethod::SetCommonRewardList(std::string_view rewards, Node& content, CommonIcon* defaultIcon,
                                         bool deleteOld) {
  SetCommonRewardList(CommonMethod::ParseItemBase(rewards), content, defaultIcon, deleteOld);
}

bool UICommonMethod::KeepTrailingTextInSameLine(Text& label, std::u32string_view startChars,
                                                std::u32string_view endChars) {
  const auto lineOf = [&](size_t character) {
    return std::ranges::upper_bound(label.Lines(), static_cast<int>(character), {}, &TextLayout::Line::first);
  };
  const auto& shown = label.Characters();
  const size_t from = shown.find_last_of(startChars), to = shown.find_last_of(endChars);
  if (from == shown.npos || to == shown.npos || from >= to || lineOf(from) == lineOf(to)) return false;

  const auto all = text::Characters(label.GetText());  // the same with its tags
  const size_t start = all.find_last_of(startChars), end = all.find_last_of(endChars) + 1;
  if (start >= end) return false;
  std::u32string changed = all.substr(0, start), tail = all.substr(start, end - start);
  if (start > 0 && changed.back() != U'\n') changed += U'\n';
  std::erase(tail, U'\n');
  changed += tail + all.substr(end);
  if (changed == all) return false;
  label.SetText(text::FromCharacters(changed));
  return true;
}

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
