#pragma once
#include "engine/text/Text.h"
#include "features/heroes/stars/HeroStarComponent.h"

class HeroData;

// Whom a growth tab is about: quality, name and stars.
class HeroTitle : public Component {
 public:
  void SetMain(const HeroData& hero);

 private:
  Ui<Text> heroQuality{this, "heroQuality"}, heroName{this, "heroName"};
  Ui<HeroStarComponent> stars{this, "stars"};
};
