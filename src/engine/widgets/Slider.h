#pragma once
#include "engine/widgets/Selectable.h"

// A value between two ends, set by a handle on a track.
class Slider : public Selectable {
 public:
  Event<float> onChange{this, "onChange"};  // only when it changes; may set the value again
  Event<float>& MainEvent() { return onChange; }

  float Min() const { return min; }
  void SetMin(float value);
  float Max() const { return max; }
  void SetMax(float value);
  bool Whole() const { return whole; }
  void SetWhole(bool value);
  float Value() const { return value; }
  void SetValue(float wanted);
  void SetMain(float wanted) { SetValue(wanted); }

  void OnDown(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEnable() override {
    Selectable::OnEnable();
    ShowValue();
  }
  void OnRectChanged() override { ShowValue(); }
  static void Blank(Node& node);

 private:
  void ShowValue();
  void Follow(const PointerEvent& event);

  Setting<float> min{this, "min"}, max{this, "max", 1.f};
  Setting<bool> whole{this, "whole"};
  Setting<float> value{this, "value"};
  Maybe<Graphic> fill{this, "fill"}, handle{this, "handle"};
};
extern template ClassInfo& ClassInfo::Of<Slider>();

class Scrollbar : public Selectable {
 public:
  Event<float> onChange{this, "onChange"};
  Event<float>& MainEvent() { return onChange; }

  float Size() const { return size; }  // of the handle, as a part of the bar
  void SetSize(float wanted);
  float Value() const { return value; }  // 0 to 1
  void SetValue(float wanted);
  void SetMain(float wanted) { SetValue(wanted); }
  bool Vertical() const { return vertical; }
  void SetVertical(bool wanted);

  void OnDown(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEnable() override {
    Selectable::OnEnable();
    ShowValue();
  }
  static void Blank(Node& node);

 private:
  void ShowValue();
  void Follow(const PointerEvent& event);

  Setting<float> size{this, "size", 0.2f}, value{this, "value"};
  Setting<bool> vertical{this, "vertical", true};
  Maybe<Graphic> handle{this, "handle"};
};
extern template ClassInfo& ClassInfo::Of<Scrollbar>();
