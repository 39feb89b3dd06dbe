#pragma once
#include "engine/text/Text.h"

// What the player has to do on a run map; golden once it is done.
class WinConditionItem : public Component {
 public:
  void SetInfo(bool isOpen, const std::string& str);  // an empty text keeps the one before

 private:
  Ui<Text> conditionStr{this, "conditionStr"};
  std::string str;
};
extern template ClassInfo& ClassInfo::Of<WinConditionItem>();
