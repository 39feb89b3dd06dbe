#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

class UnionFightPlayer;

// The banner of a ship that has sunk several others in a row.
class UFMultiKillEffect : public Component {
 public:
  void SetEffectInfo(const UnionFightPlayer& player, int killCount);

 private:
  Ui<GroupSpriteKit> multiKill{this, "multiKill"}, iconCamp{this, "iconCamp"};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> level{this, "level"}, heroName{this, "heroName"};
};
