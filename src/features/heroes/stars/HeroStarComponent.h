#pragma once
#include "ui/pictures/GroupSpriteKit.h"

// A row of stars: bright ones that a hero has, and pale ones that it can still get.
class HeroStarComponent : public Component {
 public:
  void SetStar(int count, int maxStarCount);
  void SetGrade(int promotionLevel);  // of bronze, silver or gold

  void OnCreate() override { SetGrade(0); }

 private:
  UiList<Node> starOffObjs{this, "starOffObjs", 8};
  UiList<GroupSpriteKit> starOnObjs{this, "starOnObjs", 8};
};
