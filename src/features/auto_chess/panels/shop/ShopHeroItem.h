#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/auto_chess/UtilityHelper.h"
#include "framework/effects/CommonEffect.h"
#include "ui/pictures/GroupSpriteKit.h"

class HeroUnit;

// What stands around a piece that is for sale: its name, price and groups, and whether it would make a pair.
class ShopHeroItem : public Component {
 public:
  void Refresh(const HeroUnit* hero);  // none: it has been sold

  Ui<Node> stand{this, "stand"};  // where the piece stands
  Ui<Button> infoBtn{this, "infoBtn"};

 private:
  using Effect = std::shared_ptr<CommonEffect>;
  void OnDestroy() override;
  void Play(Effect& playing, CommonEffectResId wanted);
  void ShowPrice(int buyPrice);
  void ShowGroups(int heroId);

  Ui<Node> content{this, "content"}, effectRoot{this, "effectRoot"};
  Cell<GroupSpriteKit> buffObj{this, "buffObj"};
  Ui<Text> heroName{this, "heroName"}, goldNum{this, "goldNum"}, goldNumRed{this, "goldNumRed"};
  Effect quanlityEffect, heroTipEffect;
};
