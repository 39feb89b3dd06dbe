#pragma once
#include "engine/widgets/Button.h"

// Acts when it is pressed, and again and again while it is held.
class RepeatedButton : public Component {
 public:
  Event<> m_OnLongpress{this, "m_OnLongpress"}, m_OnLeave{this, "m_OnLeave"};  // the second one at the release
  Event<>& MainEvent() { return m_OnLongpress; }
  Setting<float> interval{this, "interval", 0.1f};

  void OnDown(PointerEvent& event) override;
  void OnUp(PointerEvent& event) override;
  void OnExit(PointerEvent&) override { isPointDown = false; }
  void OnDisable() override { isPointDown = false; }
  void OnFrame() override;
  static void Blank(Node& node) { Button::Blank(node); }

 private:
  void Act();

  Needs<Button> m_btn{this};
  bool isPointDown = false;
  double lastInvokeTime = 0;
};
extern template ClassInfo& ClassInfo::Of<RepeatedButton>();
