#pragma once
#include "protocol/equipment.h"

// A property as the forge shows it: one that a piece has won, or one that a later refine level will give.
struct RefinePropValue {
  bool isTableValue = false;       // not won yet
  bool isShowRandom = false;       // nobody knows which property it will be
  bool valueIsShowRandom = false;  // or how much of it
  msg::Ref<msg::PropValue> propValue = nullptr;

  int PropId() const { return propValue ? propValue->propId : 0; }
  double Value() const { return propValue ? propValue->propValue : 0; }
};
