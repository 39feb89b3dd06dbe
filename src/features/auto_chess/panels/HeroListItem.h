#pragma once
#include "engine/templates/Ui.h"
#include "ui/pictures/TextureKit.h"

class Text;

// A piece in a list: the hero's portrait and the stars.
class HeroListItem : public Component {
 public:
  void InitHero(int chessId);

 private:
  Ui<TextureKit> icon{this, "icon"};
  Cell<Text> starObj{this, "starObj"};
};
