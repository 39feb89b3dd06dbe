#pragma once
#include "engine/lists/ScrollView.h"

// Arrows at the ends of a list that goes on there.
class ArrowEnable : public Component {
 public:
  void OnLateFrame() override;
  Maybe<ScrollView> tabScrollView{this, "tabScrollView"};  // else the one above it

 private:
  Ui<Node> downArrow{this, "downArrow"}, upArrow{this, "upArrow"};
};
extern template ClassInfo& ClassInfo::Of<ArrowEnable>();
