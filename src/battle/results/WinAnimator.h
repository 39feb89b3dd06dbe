#pragma once
#include "battle/presentation/BattleHeroBindCam.h"

// The moment of victory: the camera turns to one unit, which cheers.
class WinAnimator : public BattleHeroBindCam {
 public:
  static constexpr const char* Path = "restobundle/BattleDefaultRes/default_win_anim";
  static bool IsPlayShowAnimation();
  void PlayWin(BattleHero& bh, Callback<void()> winComplete);  // the camera stays where the shot leaves it

 private:
  float PlayShot(BattleHero& bh);
  Routine TellAfter(float seconds, Callback<void()> winComplete);

  Setting<Vec3> winDefaultLightAngel{this, "winDefaultLightAngel", {35, -70, 0}};
  Running waiting;
};
