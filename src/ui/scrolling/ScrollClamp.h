#pragma once
#include "engine/lists/ScrollView.h"
#include "ui/tweens/UGUITweens.h"

// A scroll view of pages one below the other: each swipe moves on by one.
class ScrollClamp : public ScrollView {
 public:
  Setting<int> pageCount{this, "pageCount"};
  int CurPageIndex = 0;

  void SetPageCount(int count) {
    pageCount = count;
    CurPageIndex = std::clamp(CurPageIndex, 0, std::max(count - 1, 0));
  }
  void ResetPoistion();               // the first page, at once
  void UpateTweenProperty(int page);  // aims the tween at a page,
  void Play();                        // and this starts it

  void SetPosition(Axis axis, float value) override;  // the page that is there is the current one
  void OnCreate() override { Tween(); }
  void OnDown(PointerEvent& event) override;
  void OnUp(PointerEvent& event) override;
  void OnRectChanged() override;  // pages that an outline has made are as high as the view

 private:
  UGUITweenValue& Tween();  // that of its node; pages may aim it before the view was ever shown
  void Follow(UGUITweenValue&, float value);

  Maybe<Node> PointerDownObject{this, "arrow"}, PointerUpObject{this, "arrow_up"};
  Handle<UGUITweenValue> tween;
  std::optional<Vec2> lastPosition;
};
extern template ClassInfo& ClassInfo::Of<ScrollClamp>();
