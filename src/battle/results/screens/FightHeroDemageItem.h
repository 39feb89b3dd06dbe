#pragma once
#include "engine/widgets/Slider.h"
#include "ui/icons/CommonIcon.h"

namespace msg {
struct HeroDamageInfo;
}

// What one hero has dealt and healed, as bars beside those of the best.
class FightHeroDemageItem : public Component {
 public:
  void SetData(const msg::HeroDamageInfo& heroData, double bestDamage, double bestTreat);

 private:
  Routine FillBars(float damagePart, float treatPart);

  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> heroName{this, "heroName"}, level{this, "level"};
  Ui<Text> damage{this, "damage"}, treatNum{this, "treatNum"}, survivalRound{this, "survivalRound"};
  Ui<Slider> damageSlider{this, "damageSlider"}, cureSlider{this, "cureSlider"};
  Ui<Node> treatRoot{this, "treatRoot"};
};
