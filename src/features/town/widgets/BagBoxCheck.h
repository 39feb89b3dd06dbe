#pragma once
#include "engine/templates/Ui.h"
#include "features/bag/page/BagpageParam.h"

// Marks the bag's button while a box waits in the bag to be opened.
class BagBoxCheck : public Component {
 public:
  BagTabButtomType bagButType = BagTabButtomType::BagItem;  // the tab that the bag opens at

  void Check();
  void OnCreate() override { Check(); }

 private:
  Ui<Node> bagBox{this, "bagBox"};
};
