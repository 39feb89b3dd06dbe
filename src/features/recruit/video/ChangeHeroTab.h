#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/GroupSpriteKit.h"

// The banner of one of the two heroes between which the video recruit lets the player choose.
class ChangeHeroTab : public Component {
 public:
  void SetHeroTab(int SCIndex);  // 0 or 1
  void SetAlpha0();

 private:
  Ui<GroupSpriteKit> tabBG{this, "tabBG"};
  Ui<Text> text1{this, "text1"}, num{this, "num"}, text2{this, "text2"}, hero{this, "hero"};
};
extern template ClassInfo& ClassInfo::Of<ChangeHeroTab>();
