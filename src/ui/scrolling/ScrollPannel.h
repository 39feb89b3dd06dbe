#pragma once
#include "engine/lists/ScrollView.h"
#include "ui/scrolling/ScrollIndexBar.h"

// A banner of pages as wide as itself, side by side in a scroll view. It pages to the last one and back by itself.
class ScrollPannel : public Component {
 public:
  Setting<bool> AutoSwitch{this, "AutoSwitch", true};
  Setting<float> SwitchTimmer{this, "SwitchTimmer", 4.f};  // seconds

  Rect& Content() { return Scroll().Content(); }
  void InitScroll();  // after pages came or went
  int GetCurrentIndex();
  void SetAutoMove(int index);

  void OnStart() override;
  void OnFrame() override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;
  static void Blank(Node& node);

 private:
  static constexpr float turnBackTime = 0.3f;
  ScrollView& Scroll();
  float ItemSize() const { return node.rect->Size().x; }
  void Move();
  void Switch();
  void ShowIndex();

  Maybe<ScrollView> scroll{this, "scroll"};  // else that of the same node
  Maybe<ScrollIndexBar> indexBar{this, "indexBar"};
  float endPos = 0, turnBackSpeed = 0;
  double lastSwitchTime = 0;
  int curIndex = -1, moveToIndex = -1, itemCount = -1, curMoveDir = 1;
  bool moving = false;
};
extern template ClassInfo& ClassInfo::Of<ScrollPannel>();
