#pragma once
#include "base/Log.h"
#include "engine/nodes/Component.h"

// A tab of the forge that works on one piece of equipment.
class RefineTabTemplete : public Component {
 public:
  int64_t guid = 0;
  Callback<void()> OnBackList;  // back to the list of pieces

  virtual void InitTab(int64_t value) {
    guid = value;
    NOT_BUILT("the forge around its tabs");
  }
  virtual void BackList() { OnBackList(); }
};
