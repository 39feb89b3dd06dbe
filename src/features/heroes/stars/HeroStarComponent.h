#pragma once
#include "engine/templates/Ui.h"

// A row of stars: bright ones that a hero has, and pale ones that it can still get.
class HeroStarComponent : public Component {
 public:
  void SetStar(int count, int maxStarCount);

 private:
  UiList<Node> starOffObjs{this, "starOffObjs", 8}, starOnObjs{this, "starOnObjs", 8};
};
