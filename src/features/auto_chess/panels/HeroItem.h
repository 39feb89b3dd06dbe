#pragma once
#include "ui/icons/CommonIcon.h"
#include "ui/texts/TimeLeftLabel.h"

struct PackageHero;

// A hero of a package: in full colour while the player may field them, and for how long if they are only lent.
class HeroItem : public Component {
 public:
  void Refresh(const PackageHero& heroData);
  void SwtichItemState(bool isPackageBuy, bool isUse);
  bool IsHeroGet() const { return isHeroGeted || isTryUsing; }

 private:
  Ui<CommonIcon> heroIcon{this, "heroIcon"};
  Ui<GroupSpriteKit> heroState{this, "heroState"};
  Ui<Node> tryUseAnchor{this, "tryUseAnchor"};
  Ui<TimeLeftLabel> tryUseRemainTime{this, "tryUseRemainTime"};

  int heroId = 0;
  bool isHeroGeted = false, isTryUsing = false;
  int64_t tryUseTime = 0;
};
