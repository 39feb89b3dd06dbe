/*
 * Declares a skill button that remembers its piece, skill and cost between SetItem, later
 * refreshes and taps.
 */
#pragma once
#include "battle/panels/skill_buttons/SkillButtonCostSoul.h"
#include "engine/widgets/Button.h"
#include "render/effects/OneShotObject.h"
#include "ui/pictures/TextureKit.h"

class BattleHeroSkill;
class WCSkillCtrl;
class WCUnitHero;

// One active skill of a piece, by its place among them.
class WCSkillBtn : public Component {
 public:
  void SetItem(WCUnitHero& hero, int skillIndex);
  void RefreshSkillBtn();
  void OnSkillClick();

 private:
  Ui<Button> button{this, "skillButton", &WCSkillBtn::OnSkillClick};
  Ui<TextureKit> icon{this, "icon"};
  Ui<SkillButtonCostSoul> costSoul{this, "costSoul"};
  Maybe<OneShotObject> clickEffect{this, "clickEffect"};
  Handle<WCUnitHero> wcHero;
  Handle<BattleHeroSkill> curSkill;
  // Read from the skill in SetItem; the grey look and the tap test both compare the piece's
  // apCount with it.
  int costAp = 0;
};
extern template ClassInfo& ClassInfo::Of<WCSkillBtn>();
