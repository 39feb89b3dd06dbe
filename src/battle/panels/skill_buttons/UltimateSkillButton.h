#pragma once
#include "battle/panels/skill_buttons/NormalSkillButton.h"

// Fills with the hero's anger, and takes no press until it can be cast.
class UltimateSkillButton : public NormalSkillButton {
 public:
  SkillClassType SkillClass() const override { return SkillClassType::UltimateSkill; }
  void OnHeroActionReady(BattleHero& hero) override;

 private:
  void ShowEmptySkillButton() override;
  void ShowReadySkillButton() override;
  void ShowInvalidSkillButton() override;
  void SetAngerProgressValue(float value, bool isAnimated);
  float AngerShare() const;
  Routine ChargeUp();

  Ui<Image> angerProgress{this, "angerProgress"};
  Setting<OneShotObject::Prefab> ultimPrefab_juqi{this, "ultimPrefab_juqi"}, ultimPrefab_loop{this, "ultimPrefab_loop"};
  bool isEffectShowed = false;  // in this turn
};
