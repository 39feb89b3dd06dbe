#pragma once
#include "engine/widgets/Event.h"

// A button that acts when it is let go, and then rests for a moment; or once while it is held for long.
class SkillDetailUpgradeBtn : public Component {
 public:
  Event<> onUpgrade{this, "onUpgrade"};
  Event<>& MainEvent() { return onUpgrade; }

  void OnDown(PointerEvent&) override;
  void OnUp(PointerEvent&) override;
  void OnExit(PointerEvent&) override { isPress = false; }
  void OnDisable() override;
  void OnFrame() override;

 private:
  void EndClickCd() { isInClickCd = false; }

  Setting<float> pressDuration{this, "pressDuration", 2.f};
  float pressPassTime = 0;
  bool isPress = false, isInClickCd = false;
};
