#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"

// Tells when it is pressed and let go.
class HeldButton : public Component {
 public:
  Callback<void(bool isDown)> onHold;

  void OnDown(PointerEvent&) override { onHold(true); }
  void OnUp(PointerEvent&) override { onHold(false); }
  void OnExit(PointerEvent&) override { onHold(false); }
  void OnDisable() override { onHold(false); }
};

// A number with a minus and a plus, which run faster the longer they are held.
class AdjustNumWithLongBtn : public Component {
 public:
  int GetValue() const { return curNum; }
  void SetValue(int value);
  void SetArea(int min, int max);  // and goes to the lower end
  void ShowUnit(bool isPercent) { txtUnit.SetActive(isPercent); }

 private:
  void OnCreate() override;
  void OnFrame() override;
  void Hold(int type, bool isDown);  // 1: plus, -1: minus
  void OnSlide(float value);

  Ui<Text> sliderText{this, "sliderText"}, txtUnit{this, "txtUnit"};
  Ui<Slider> slider{this, "slider", &AdjustNumWithLongBtn::OnSlide};
  Ui<Button> reduecBtn{this, "reduecBtn"}, addBtn{this, "addBtn"};
  float timer = -1;  // seconds that a button has been held
  int minNum = 0, maxNum = 999, curNum = 0, downType = 0;
};
