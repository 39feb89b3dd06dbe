#pragma once
#include "engine/lists/ScrollView.h"

// Tells a tap from a press that is held, and both from the scrolling of the list that it stands in.
class LongPressComponent : public Component {
 public:
  Callback<void()> SingleClick, LongPressClick;
  Setting<float> intevalTime{this, "intevalTime", 0.4f};
  Setting<bool> isCanContinueCall{this, "isCanContinueCall"};  // again and again while it is held
  Maybe<ScrollView> scrollRect{this, "scrollRect"};

  void OnDown(PointerEvent& event) override;
  void OnUp(PointerEvent& event) override;
  void OnFrame() override;
  void OnDisable() override { Forget(); }

 private:
  bool HasScrolled();
  void Forget();

  bool isClick = false, isInvokedLongPress = false;
  float clickTime = 0;
  Vec2 scrollVector, pointerDownPos;
};
extern template ClassInfo& ClassInfo::Of<LongPressComponent>();
