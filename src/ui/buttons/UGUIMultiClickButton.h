#pragma once
#include "engine/templates/Ui.h"

// Counts clicks that follow each other quickly, and tells of them as one when no more can come.
class UGUIMultiClickButton : public Component {
 public:
  static constexpr bool Sleeps = true;  // a click before a talk counts after it

  Callback<void(UGUIMultiClickButton&)> onSingleClickEvent, onDoubleClickEvent;
  Callback<void(UGUIMultiClickButton&, int count)> onMultiClickEvent;
  Setting<float> clickInterval{this, "clickInterval", 0.25f};
  Setting<int> maxClickCount{this, "maxClickCount", 2};
  Setting<bool> ignoreTimeScale{this, "ignoreTimeScale", true};

  void OnClick(PointerEvent& event) override;
  void OnFrame() override;
  void OnDisable() override { clickCount = 0; }

 private:
  double Now() const;

  int clickCount = 0;
  double lastClickTime = 0;
};
extern template ClassInfo& ClassInfo::Of<UGUIMultiClickButton>();
