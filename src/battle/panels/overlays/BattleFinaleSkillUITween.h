#pragma once
#include "engine/templates/Links.h"
#include "ui/tweens/UGUITweener.h"

// Moves pieces of a panel out of a final skill's way, and back.
class BattleFinaleSkillUITween : public Component {
 public:
  void PlayHideTween();
  void PlayShowTween();

 private:
  Links<std::vector<Handle<UGUITweener>>> tweens{this, "tweens"};
};
