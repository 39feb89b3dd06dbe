#pragma once
#include "engine/templates/Ui.h"

// A mark that says whether something is chosen.
class SelectBtnForToggle : public Component {
 public:
  void SetSelectState(bool value) {
    isSelected = value;
    seleced->SetActive(value);
  }
  bool GetState() const { return isSelected; }

 private:
  Ui<Node> seleced{this, "seleced"};
  bool isSelected = false;
};
