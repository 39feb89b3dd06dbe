#pragma once
#include "engine/nodes/Component.h"

// Items would add to the value of an overhaul here. There are none, so it never opens and never calls back.
class OverHaulAddPanel : public Component {
 public:
  void OpenPanel(int /*itemFunction*/, int /*canAddOverHaulValue*/, Callback<void()> /*added*/) {}
  void ClosePanel() {}
  static bool CheckHaveAddItemInBag(int /*itemFunction*/) { return false; }
};
