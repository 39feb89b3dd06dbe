#pragma once
#include "engine/widgets/Slider.h"

// On or off, shown by the knob of a slider that takes no input itself.
class Switcher : public Component {
 public:
  Event<bool> callback{this, "callback"};  // only for clicks
  Event<bool>& MainEvent() { return callback; }

  bool IsOn() const { return isOn; }
  void SetData(bool value);  // at once, and tells nobody
  void SetMain(bool value) { SetData(value); }
  void OnClick();
  void ShowSwitchAnime(bool on);

  void OnClick(PointerEvent&) override { OnClick(); }
  void OnEnable() override { SetData(isOn); }
  static void Blank(Node& node);

  Setting<float> animSpeed{this, "animSpeed", 20.f};  // ways a second
  Setting<bool> leftIsON{this, "leftIsON"};
  Maybe<Slider> slider{this, "slider"};  // else that of the same node

 private:
  float PlaceFor(bool on) const { return on != leftIsON ? 1 : 0; }
  Routine Slide(float target);

  Setting<bool> isOn{this, "isOn"};
};
extern template ClassInfo& ClassInfo::Of<Switcher>();
