#pragma once
#include "engine/layout/Canvas.h"
#include "engine/lists/ScrollView.h"
#include "engine/widgets/Toggle.h"

// Two boxes side by side, of which one is in view. What is let go between them slides on to the nearer one, or to
// where it was pushed.
class FixedBoxScroll : public Component {
 public:
  static constexpr float Width = 240;

  void OnStart() override { left->SetOn(true); }
  void OnFrame() override;
  void CalculatePosIndex();

 private:
  float Place() { return scrollRect->Content().node.LocalPosition().x; }
  void StartTween(float target);

  Ui<ScrollView> scrollRect{this, "scrollRect"};
  Ui<Toggle> left{this, "left"}, right{this, "right"};
  Ui<CanvasGroup> canvasGroup{this, "canvasGroup"};
  float downPositionX = 0;
  bool wasHeld = false;
};
extern template ClassInfo& ClassInfo::Of<FixedBoxScroll>();
