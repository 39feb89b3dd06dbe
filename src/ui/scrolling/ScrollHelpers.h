#pragma once
#include "engine/lists/ScrollView.h"

// A scroll view that tells when it is taken hold of and let go.
class ScrollRect0 : public ScrollView {
 public:
  Callback<void()> beginDrag, endDrag;
  void SetDragBeginAction(Callback<void()> action) { beginDrag = std::move(action); }
  void SetDragEndAction(Callback<void()> action) { endDrag = std::move(action); }

  void OnBeginDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;
};
extern template ClassInfo& ClassInfo::Of<ScrollRect0>();

// A tab button inside a scroll view: drags move the view, and a plain click calls its page's `OnTabClick(type)`.
class ScrollDeal : public Component {
 public:
  Setting<int> type{this, "type"};
  Maybe<ScrollView> Scroll{this, "Scroll"};  // else the one above it
  Maybe<Component> page{this, "page"};       // else the page that it lies on

  void OnCreate() override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;
  void OnClick(PointerEvent& event) override;

 private:
  bool isDrag = false;
};
extern template ClassInfo& ClassInfo::Of<ScrollDeal>();

enum class ScrollIndicatorType { Up, Down };

// Is seen while a vertical list has more on that side.
class EasyScrollIndicator : public Component {
 public:
  Setting<ScrollIndicatorType> type{this, "type"};
  Setting<float> Threshold{this, "Threshold", 0.1f};

  void OnCreate() override;

 private:
  void Follow(Vec2 position);
  Maybe<ScrollView> curScroll{this, "curScroll"};  // else the one above it
};
extern template ClassInfo& ClassInfo::Of<EasyScrollIndicator>();
