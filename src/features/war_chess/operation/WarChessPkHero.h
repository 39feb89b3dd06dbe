#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "protocol/war_chess.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

class WCUnitHero;

// One side of the preview of an attack.
class WarChessPkHero : public Component {
 public:
  void Show(const WCUnitHero& hero);  // the server has yet to tell how strong it is
  void SetItem(const WCUnitHero& hero, double atkValue, double defValue);

 private:
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<GroupSpriteKit> jopSprite{this, "jopSprite"};
  Ui<Text> nameText{this, "nameText"}, lvText{this, "lvText"};
  Ui<Text> damageText{this, "damageText"}, guardText{this, "guardText"};
  Ui<Slider> hpSlider{this, "hpSlider"};
};
extern template ClassInfo& ClassInfo::Of<WarChessPkHero>();
