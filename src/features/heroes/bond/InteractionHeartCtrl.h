#pragma once
#include "engine/templates/Ui.h"

// A row of hearts, red ones for what has been reached.
class InteractionHeartCtrl : public Component {
 public:
  void SetHeartNum(int num);  // more than there are hearts change nothing

 private:
  UiList<Node> activeHearts{this, "activeHearts", 10}, inActiveHearts{this, "inActiveHearts", 10};
};
