#pragma once
#include "engine/text/Text.h"
#include "ui/effects/EffectLoader.h"

// A place for somebody who assists, and the level of the layout that opens it.
class FormationPosUnlockCell : public Component {
 public:
  enum State { Open, Locked, WillOpen };  // WillOpen: with the materials that are chosen

  void SetUnlockInfo(int pos, int lv, State state);
  void SetState(State state);
  Routine PlayEffect();  // it opens

 private:
  Ui<Text> left{this, "left"}, right{this, "right"};
  Ui<Node> normalObj{this, "normalObj"}, lockedObj{this, "lockedObj"}, locekdObjEff{this, "locekdObjEff"};
  Ui<EffectLoader> unlockEff{this, "unlockEff"};
};
