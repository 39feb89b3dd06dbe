#pragma once
#include "engine/templates/Ui.h"
#include "ui/buttons/GraySwitch.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

// Pictures of the catalogue, which turn grey while the player does not have what they show.
class QXDexPicture : public Component {
 public:
  void SetGray(bool gray) { grey->Switch(gray); }

 private:
  Needs<GraySwitch> grey{this};
};
class QXDexGenericTextureKit : public QXDexPicture {
 public:
  Ui<TextureKit> textureKit{this, "textureKit"};
};
class QXDexGenericGroupSpriteKit : public QXDexPicture {
 public:
  Ui<GroupSpriteKit> groupSpriteKit{this, "groupSpriteKit"};
};

// A small formation: which of its places are taken.
class QXDexFormationIcon : public QXDexPicture {
 public:
  void Init(const std::vector<int>& positions);

 private:
  UiList<Node> m_Grids{this, "m_Grids", 9};
};
