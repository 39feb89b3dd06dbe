#pragma once
#include "engine/layout/LayoutSource.h"

class LoopScrollCore;

// Shows the scroll bars of a loop list only while there is something to scroll, and gives the view their room
// meanwhile.
class LoopScrollBars {
 public:
  enum class ScrollbarVisibility { Permanent, AutoHide, AutoHideAndExpandViewport };

  explicit LoopScrollBars(Component& list);
  void Arrange();

  Setting<ScrollbarVisibility> horizontalScrollbarVisibility, verticalScrollbarVisibility;
  Setting<float> horizontalScrollbarSpacing, verticalScrollbarSpacing;  // between the view and the bar

 private:
  LoopScrollCore& List() const;
  ScrollbarVisibility VisibilityOf(Axis axis) const;
  bool Expands(Axis axis) const;
  float RoomOf(Axis axis) const;

  Component& owner;
};
