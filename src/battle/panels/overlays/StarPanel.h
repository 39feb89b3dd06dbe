#pragma once
#include "engine/widgets/Image.h"

class BattleHero;

// The stars of one piece of auto chess, at half its height.
class StarGrid : public Component {
 public:
  static constexpr int Order = 1;  // once the camera has moved

  void Init(BattleHero& hero, int starNum);
  void OnLateFrame() override;

 private:
  Cell<Image> starObj{this, "starObj"};
  Handle<BattleHero> mCurHero;
};

class StarPanel : public Component {
 public:
  void Init();  // for all pieces of two stars and more
  void Clear();

 private:
  Cell<StarGrid> starGrid{this, "starGrid"};
};
