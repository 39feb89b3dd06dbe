#pragma once
#include <functional>

#include "engine/lists/ScrollView.h"
#include "tables/ItemStrings.h"

class CommonIcon;
class Text;

// What pages do with their lists and texts.
namespace UICommonMethod {
// An icon for each item below `content`, made like `defaultIcon`, or like the one that all pages share.
void SetCommonRewardList(const ItemList& items, Node& content, CommonIcon* defaultIcon = nullptr,
                         bool deleteOld = true);
void SetCommonRewardList(std::string_view rewards, Node& content, CommonIcon* defaultIcon = nullptr,
                         bool deleteOld = true);

void DestroyAllChildren(Node* parent);  // of none too

// Begins a new line before the last bracket, where its contents are broken across lines: "Reward\n(x10)".
// Answers whether the text has changed.
bool KeepTrailingTextInSameLine(Text& label, std::u32string_view startChars, std::u32string_view endChars);

// Makes the view as high as so many rows, and half a row more where the list goes on. Answers the height.
float AutoAdjustScrollViewportSize(ScrollView& scrollRect, int maxDisplayItems);

// Moves one of the content's children into view, as far as it takes.
void ScrollToItem(ScrollView& scrollRect, const Node* targetItem);
void ScrollToItem(ScrollView& scrollRect, const std::function<bool(const Node&)>& findItemFunc);
void ScrollToNormalizedPosition(ScrollView& scrollRect, float normPos, float duration, int tweenerGroup);

// Shows the forward arrows unless the view stands at 0 (the bottom, or the left end), the back arrows unless at 1.
void UpdateScrollerArrows(ScrollView& scroll, Node* forwardArrows, Node* backArrows, bool vertical = true);
}

// Shows on each side of a scroll view whether there is more that way.
class ScrollArrowAutoSet : public Component {
 public:
  void OnCreate() override;

 private:
  void Refresh();
  Needs<ScrollView> scroll{this};
  Maybe<Node> arrow0{this, "arrow0"}, arrow1{this, "arrow1"};  // towards the start and the end
};
