#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

// Who was won: the hero, or fragments or a medal of one whom the player has already.
struct RecruitHero {
  int heroId = 0;
  bool isFrag = false, isMedal = false;
  int num = 1;
};

class RecruitResultCell : public Component {
 public:
  void SetData(const RecruitHero& hero);

 private:
  void PlayEffects(int quality);

  Ui<TextureKit> heroIcon{this, "heroIcon"};
  UiList<Node> stars{this, "stars", 6};
  Ui<Node> effectBottomTrans{this, "effectBottomTrans"}, effectTopTrans{this, "effectTopTrans"};
  Ui<GroupSpriteKit> splinterIcon{this, "splinterIcon"};
  Ui<Text> quality{this, "quality"}, medalNum{this, "medalNum"}, heroName{this, "heroName"};
};
