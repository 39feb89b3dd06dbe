#pragma once
#include "battle/BattleDisplay.h"
#include "ui/pictures/TextureKit.h"

class BattleHero;

// One place on a `SequentialLine`. At progress 1 it stands at the line's head, on the left.
class SequentialItem : public Component {
 public:
  void Init(BattleHero* hero);  // none: the end of the round, or nobody
  void SetProgress(double value);
  void MoveTo(double to);
  void Reach(double to);  // it slides forwards; to go back it grows in anew
  void FadeOut();
  void Pop();

  Handle<BattleHero> unit;
  double progress = -1;

 private:
  float XOf(double at) const;
  void Slide(double from, double to);

  Maybe<TextureKit> icon{this, "icon"};
};
