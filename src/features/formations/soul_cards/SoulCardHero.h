#pragma once
#include "features/recruit/soul_cards/UISoulCardHole.h"
#include "render/page_models/UIModelKit.h"

class HeroData;

// A hero with the soul cards that they wear.
class SoulCardHero : public Component {
 public:
  void Show(const HeroData& hero, Callback<void(int hole)> onHole = {});
  void ShowCards(const HeroData& hero, Callback<void(int hole)> onHole = {});
  void Clear();  // shows nobody

  UiList<UISoulCardHole> holes{this, "holes", 6};

 private:
  Ui<UIModelKit> modelKit{this, "modelKit"};
  Ui<Text> heroName{this, "heroName"};
};
