#pragma once
#include "engine/lists/ScrollView.h"
#include "ui/tweens/UGUITweens.h"

// What pages do with their scroll views. Where a view or an item is missing, nothing happens.
namespace UIScrollRectMethod {
enum class ScrollRectAutoMoveType { Vertical, Horizontal };

// Makes the view as high as so many rows, the last one only by half where the list goes on. Answers the height, or -1.
float AutoAdjustScrollViewportSize(ScrollView* scrollRect, int maxDisplayItems);

// Moves one of the content's children into view.
void ScrollToItem(ScrollView* scrollRect, const Node* targetItem,
                  ScrollRectAutoMoveType moveStyle = ScrollRectAutoMoveType::Vertical);
void ScrollToItem(ScrollView* scrollRect, const std::function<bool(const Node&)>& findItemFunc,
                  ScrollRectAutoMoveType moveStyle = ScrollRectAutoMoveType::Vertical);

// The position at which an item is seen; none where the view need not move.
std::optional<float> CalculateVerticalScrollRectNormalizedMoveValue(ScrollView& scrollRect, const Rect& item);
std::optional<float> CalculateHorizontalScrollRectNormalizedMoveValue(ScrollView& scrollRect, const Rect& item);

inline constexpr float ScrollSeconds = 0.3f;
inline constexpr int ScrollTweenGroup = 999;
void ScrollToVerticalNormalizedPostion(ScrollView& scrollRect, float target, float duration = ScrollSeconds,
                                       int tweenerGroup = ScrollTweenGroup);
void ScrollToHorizontalNormalizedPostion(ScrollView& scrollRect, float target);
void ScrollToNormalizedPosition(ScrollView& scrollRect, float target, float current, UGUITweenValue::Update onUpdate,
                                float duration, int tweenerGroup);

// Shows the forward arrows unless the view stands at 0 (the bottom, or the left end), the back arrows unless at 1.
// There are none where everything fits.
void UpdateScrollerArrows(ScrollView& scroll, Node* forwardArrows, Node* backArrows, bool vertical = true);
}
