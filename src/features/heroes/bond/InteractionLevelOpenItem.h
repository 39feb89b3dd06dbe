#pragma once
#include "engine/text/Text.h"

// What one level of a bond opens.
class InteractionLevelOpenItem : public Component {
 public:
  void Init(int level, const std::string& content, bool isOpen);

 private:
  Ui<Node> stateIconOn{this, "stateIconOn"}, stateIconOff{this, "stateIconOff"};
  Ui<Text> levelInfoLabel{this, "levelInfoLabel"}, levelDescLabel{this, "levelDescLabel"};
};
