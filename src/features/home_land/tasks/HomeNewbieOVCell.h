#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/TextureKit.h"

// A thing that a newcomer's task of the home land asks for, and how much of it there is.
class HomeNewbieOVCell : public Component {
 public:
  void SetHomeNewbieOVCell(int itemId, const std::string& description, const std::string& progress, bool isFinish);

 private:
  Ui<TextureKit> itemIcon{this, "itemIcon"};
  Ui<Text> taskDescription{this, "taskDescription"}, progressText{this, "progressText"};
  Ui<Node> finishSign{this, "finishSign"};
};
