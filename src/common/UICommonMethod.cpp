#include "common/UICommonMethod.h"

#include "base/Text.h"
#include "engine/templates/Class.h"
#include "engine/text/Text.h"
#include "framework/tools/UExtensions.h"
#include "ui/icons/SharedIcon.h"
#include "ui/scrolling/UIScrollRectMethod.h"
#include "ui/UGUITools.h"

static Class<ScrollArrowAutoSet> uICommonMethodEntry{"ScrollArrowAutoSet"};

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

void UICommonMethod::DestroyAllChildren(Node* parent) {
  if (parent) UGUITools::DestroyChildren(*parent);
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
  return UIScrollRectMethod::AutoAdjustScrollViewportSize(&scrollRect, maxDisplayItems);
}

void UICommonMethod::ScrollToItem(ScrollView& scrollRect, const Node* targetItem) {
  UIScrollRectMethod::ScrollToItem(&scrollRect, targetItem);
}

void UICommonMethod::ScrollToItem(ScrollView& scrollRect, const std::function<bool(const Node&)>& findItemFunc) {
  UIScrollRectMethod::ScrollToItem(&scrollRect, findItemFunc);
}

void UICommonMethod::ScrollToNormalizedPosition(ScrollView& scrollRect, float normPos, float duration,
                                                int tweenerGroup) {
  UIScrollRectMethod::ScrollToVerticalNormalizedPostion(scrollRect, normPos, duration, tweenerGroup);
}

void UICommonMethod::UpdateScrollerArrows(ScrollView& scroll, Node* forwardArrows, Node* backArrows, bool vertical) {
  UIScrollRectMethod::UpdateScrollerArrows(scroll, forwardArrows, backArrows, vertical);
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
