#pragma once
#include "battle/panels/BattleUIBaseModule.h"
#include "battle/panels/skill_buttons/UltimateSkillButton.h"

// The skills of the player's acting hero, in an arc at the screen's edge.
class SkillRunnerPanel : public BattleUIBaseModule {
 public:
  static bool IsHiddenByAuto();  // the player wants no buttons while the battle plays itself

  void SetData(BattleHero& unit);
  void Show() override;

  void OnHeroActionCast(SkillClassType skillClass, int skillIndex);
  void OnHeroActionRealCast(SkillClassType skillClass, int skillIndex);
  void OnHeroActionQteTimeout();
  void OnHeroSlience(const BattleHero* hero);
  void SetSlotsSlienced(const BattleHero* hero, std::span<const int> classes, std::span<const int> indexes, bool isOn);
  void OnHeroCostActionPointChage(const BattleHero* hero);
  void OnActionPointChange();
  void OnFrame() override;

  UiList<NormalSkillButton> normalSkillButtons{this, "normalSkillButtons", 3};
  UiList<UltimateSkillButton> ultimateSkillButtons{this, "ultimateSkillButtons", 2};

 private:
  std::vector<NormalSkillButton*> Buttons() const;
  void SetSkillBtnTween(bool isFour);

  Ui<Node> trans{this, "trans"};  // all of it, for moving it out of the way
  Setting<Vec2> hideAnchorPos{this, "hideAnchorPos", {1000, 0}};
  Handle<BattleHero> curUnit;
  double currAnger = 0;
};
