#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

// A slot for a material that something is grown with: the item and how many, or a plus sign.
class CostItemCell : public Component {
 public:
  static constexpr int Empty = -1;
  void LoadCell(int itemId, int groupCount, bool isOpen);  // `isOpen`: experience counts twice at the moment

 protected:
  Ui<TextureKit> textureKit{this, "textureKit"};
  Maybe<GroupSpriteKit> frame{this, "frame"};
  Ui<Node> addButtonGraph{this, "addButtonGraph"};
  Ui<Text> numText{this, "numText"};
  Maybe<Node> itemEffect{this, "itemEffect"}, upEffect{this, "upEffect"}, upArrow{this, "upArrow"};
};
