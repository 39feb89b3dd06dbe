#pragma once
#include "base/Log.h"
#include "engine/nodes/Component.h"

// The panel that slides out of a page with a hero's properties, or with where an item is found.
class DetailPage : public Component {
 public:
  void OnShowResClick() { NOT_BUILT("the sources of an item"); }
  void OnShowPopuleWindowClick(int /*itemId*/) { NOT_BUILT("the panel of details"); }
};
