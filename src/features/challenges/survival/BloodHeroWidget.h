#pragma once
#include "engine/widgets/Slider.h"
#include "ui/icons/CommonIcon.h"

struct BloodFormationHeroData;

// A hero of the survival challenge with what is left of their health.
class BloodHeroWidget : public Component {
 public:
  void SetHero(int heroId, float health);
  void SetHero(const BloodFormationHeroData& hero);  // with level and power
  void SetPower(int64_t value);

 protected:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Slider> hp{this, "hp"};
  Maybe<Text> lv{this, "lv"}, power{this, "power"};
};
extern template ClassInfo& ClassInfo::Of<BloodHeroWidget>();

// One of the player's own, over whom may stand why they cannot be chosen.
class BloodOwnHeroWidget : public BloodHeroWidget {
 public:
  enum class Marks { Fallen, FallenAndFighting };
  void Show(const BloodFormationHeroData& hero, Marks marks);

 private:
  Ui<Node> mask{this, "mask"};
  Ui<Text> maskText{this, "maskText"};
};
extern template ClassInfo& ClassInfo::Of<BloodOwnHeroWidget>();
