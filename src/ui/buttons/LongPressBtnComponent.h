#pragma once
#include "engine/widgets/Event.h"

// Acts when it is pressed, and after a while again and again until it is let go.
class LongPressBtnComponent : public Component {
 public:
  Event<> onPress{this, "OnClick"};
  Event<>& MainEvent() { return onPress; }

  void OnDown(PointerEvent&) override;
  void OnUp(PointerEvent&) override { isClicked = false; }
  void OnDisable() override { isClicked = false; }
  void OnFrame() override;

 private:
  Setting<float> pressTriggerTime{this, "pressTriggerTime", 0.4f};    // until the first repetition
  Setting<float> pressTriggerFrame{this, "pressTriggerFrame", 0.3f};  // between the others
  bool isClicked = false;
  bool isLongPressing = false;  // it stays so: whoever has held it once need not wait again
  float pressTime = 0;
};
extern template ClassInfo& ClassInfo::Of<LongPressBtnComponent>();
