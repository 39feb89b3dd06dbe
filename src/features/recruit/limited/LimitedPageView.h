#pragma once
#include "engine/widgets/Button.h"
#include "ui/scrolling/ScrollHelpers.h"

// A strip of equal items that comes to rest on one of them.
class LimitedPageScroll : public Component {
 public:
  int CurrentIndex() const { return curItemIdx; }
  void OnCreate() override;

 protected:
  virtual int Target(float from, float to) const;  // where a drag between these places leads to
  virtual void OnSettled() {}
  void MoveToTarget(int index);
  std::vector<const Rect*> Items() const;  // those that are shown
  float ItemWidth() const;                 // with the gap to the next one
  bool IsMoving() const { return !gliding.Done(); }

 private:
  void BeginDrag();
  void EndDrag();
  void Follow();
  Routine Glide(int index);
  float Place() const { return -rect->Content().Anchored().x; }  // how far the strip has gone

  Ui<ScrollRect0> rect{this, "rect"};
  Running gliding;
  float beginPosX = 0;
  int curItemIdx = 0;
};

// The cards of the limited pool. A flick leads to the next one, as do the arrows.
class LimitedPageView : public LimitedPageScroll {
 public:
  void InitPageView(int cards);
  Callback<void(int)> onCard;  // has come into view

 private:
  int Target(float from, float to) const override;
  void OnSettled() override;
  void OnValueChanged();
  void OnSlideLeftClick() { Step(-1); }
  void OnSlideRightClick() { Step(1); }
  void Step(int by);

  Ui<Button> slide_L{this, "slide_L", &LimitedPageView::OnSlideLeftClick};
  Ui<Button> slide_R{this, "slide_R", &LimitedPageView::OnSlideRightClick};
  int cards = 0;
};
