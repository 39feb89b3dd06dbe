#pragma once
#include "engine/text/Text.h"

// Shows a number as one cell for each digit.
class UINumberPacker : public Component {
 public:
  void SetNum(int number);  // 0 or more
  void SetMain(int number) { SetNum(number); }
  void CreatNewNumItem(int digit);

 private:
  Cell<Text> numPref{this, "numPref"};
  Ui<Node> root{this, "root"};
  int currentTarget = -1;
};
extern template ClassInfo& ClassInfo::Of<UINumberPacker>();
