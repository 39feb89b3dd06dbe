/*
 * Declares an entry for one hero: SetData takes the hero together with a callback that expects a
 * hero id, and the button is bound to Choose.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/TextureKit.h"

class HeroData;

// A hero in the dictionary; grey until the player has them.
class WCHeroDictPageItem : public Component {
 public:
  void SetData(const HeroData& hero, Callback<void(int heroId)> onSelect);
  int HeroId() const { return heroId; }

 private:
  void Choose();

  Ui<Button> btn{this, "btn", &WCHeroDictPageItem::Choose};
  Ui<Text> Quality{this, "Quality"}, NameText{this, "NameText"};
  Ui<TextureKit> HeroPaint{this, "HeroPaint"};
  Ui<Node> Mask{this, "Mask"};
  Callback<void(int)> onSelect;
  // Stays 0 until an id is stored.
  int heroId = 0;
  bool IsHave = false;
};
