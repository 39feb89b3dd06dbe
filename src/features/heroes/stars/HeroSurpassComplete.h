#pragma once
#include "features/heroes/info/GrowthComplete.h"
#include "features/heroes/stars/HeroStarComponent.h"

// A new star, and what it has brought.
class HeroSurpassComplete : public GrowthComplete {
 public:
  void OpenCompletePage(const HeroData& hero, const Values& before);

 private:
  Routine PlayStar(int star, int maxStar);

  Ui<HeroStarComponent> stars{this, "stars"};
  Ui<Node> title{this, "title"}, newStar{this, "newStar"};
};
