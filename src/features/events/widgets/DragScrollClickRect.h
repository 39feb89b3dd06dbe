#pragma once
#include "ui/scrolling/DragScrollRect.h"

// The same, which also tells of a click that was no drag.
class DragScrollClickRect : public DragScrollRect {
 public:
  Callback<void()> action;
  void OnClick(PointerEvent&) override {
    if (!isDraging) action();
  }
};
