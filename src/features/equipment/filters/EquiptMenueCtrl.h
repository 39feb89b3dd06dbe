#pragma once
#include "engine/templates/Ui.h"

// Menu buttons that have a look of their own while they are chosen.
class EquiptMenueCtrl : public Component {
 public:
  void ChangeSelectIcon(int index) {
    for (int i = 0; i < unSelectedButton.Count(); ++i) unSelectedButton[i].SetActive(i != index);
    for (int i = 0; i < selectedButton.Count(); ++i) selectedButton[i].SetActive(i == index);
  }

 private:
  UiList<Node> unSelectedButton{this, "unSelectedButton"}, selectedButton{this, "selectedButton"};
};
