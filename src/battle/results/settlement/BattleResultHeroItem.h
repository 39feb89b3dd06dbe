#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/TextureKit.h"

// One of the player's heroes on a settlement.
class BattleResultHeroItem : public Component {
 protected:
  void ShowHero(int heroId);  // nobody, where it is not owned

  Ui<TextureKit> txtKit{this, "txtKit"};
  Ui<Text> heroLevel{this, "heroLevel"};
};
