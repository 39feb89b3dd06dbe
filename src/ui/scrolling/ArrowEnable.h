#pragma once
#include "engine/lists/ScrollView.h"

// Arrows at the ends of a list that goes on there.
class ArrowEnable : public Component {
 public:
  void OnLateFrame() override;

 private:
  Ui<Node> downArrow{this, "downArrow"}, upArrow{this, "upArrow"};
  Maybe<ScrollView> tabScrollView{this, "tabScrollView"};  // else the one above it
};
extern template ClassInfo& ClassInfo::Of<ArrowEnable>();
