#pragma once
#include "engine/templates/Ui.h"

// Covers the screen until all who showed it have hidden it.
class GlobalMask : public Component {
 public:
  static GlobalMask* Instance() { return instance; }
  int MaskCount() const { return maskCount; }
  void ShowMask();
  void HideMask();
  void Reset();
  void OnClickMask() {}  // so that the mask takes the click
  void OnCreate() override { instance = this; }

 private:
  static inline Handle<GlobalMask> instance;
  Maybe<Node> maskObj{this, "maskObj"};
  int maskCount = 0;
};
