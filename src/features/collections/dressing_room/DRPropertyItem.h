#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/GroupSpriteKit.h"

// One line of a fashion's bonus: "Attack 120".
class DRPropertyItem : public Component {
 public:
  void SetData(int propId, int value);

 private:
  Ui<GroupSpriteKit> icon{this, "icon"};
  Ui<Text> propTypeText{this, "propTypeText"}, propValueText{this, "propValueText"};
};
