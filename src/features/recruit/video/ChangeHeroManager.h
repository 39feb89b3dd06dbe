#pragma once
#include "features/recruit/video/ChangeHeroTab.h"

// The banners of the two heroes whom the player may wish for: the wished one lies in front and higher.
class ChangeHeroManager : public Component {
 public:
  enum class NowHero { SC1, SC2 };  // the first or the second banner

  void SC_OnOpen();
  void SC_OnChangeHero();
  NowHero GetNowHero() const { return nowHero; }
  bool IsChanging() const { return !changing.Done(); }

 private:
  bool Refresh();
  void SetLayer();
  Routine StartPlayAnimation();
  void Move(ChangeHeroTab& tab, bool isInFront) const;

  Ui<ChangeHeroTab> table1{this, "table1"}, table2{this, "table2"};
  Setting<float> animationTime{this, "animationTime", 0.6f}, alphaTime{this, "alphaTime", 0.6f};
  Setting<Vec3> posDown{this, "posDown", {-164, 43, 0}}, posUp{this, "posUp", {-199.1f, 71.59f, 0}};
  NowHero nowHero = NowHero::SC1;
  Running changing;
};
