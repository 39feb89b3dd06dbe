/*
 * Adds an anger bar and a charging effect to the skill button. The base class still decides which
 * look is due; the overrides here move the bar, block presses while the skill is not ready, and
 * start or stop the charging routine.
 */
#include "battle/panels/skill_buttons/UltimateSkillButton.h"

#include "battle/skills/BattleHeroSkill.h"
#include "battle/skills/BattleHeroSkillContainer.h"
#include "battle/units/BattleHero.h"
#include "engine/templates/Class.h"
#include "ui/tweens/UGUITweens.h"

static Class<UltimateSkillButton> ultimateSkillButtonEntry{"UltimateSkillButton"};

void UltimateSkillButton::OnHeroActionReady(BattleHero& hero) {
  NormalSkillButton::OnHeroActionReady(hero);
  isEffectShowed = false;
  // Set without animation, so the bar doesn't glide over from what it showed before.
  if (curSkill) SetAngerProgressValue(AngerShare(), false);
}

float UltimateSkillButton::AngerShare() const {
  const int costAnger = curSkill->GetAngerCost();
  // A skill that costs no anger counts as full, which also avoids dividing by zero. A share above
  // 1 is cut by SetAngerProgressValue.
  return costAnger > 0 ? static_cast<float>(curSkill->ownHero->anger / costAnger) : 1;
}

void UltimateSkillButton::SetAngerProgressValue(float value, bool isAnimated) {
  angerProgress.SetActive(true);
  UGUITweenFillAmount::Begin(angerProgress->node, isAnimated ? 0.3f : 0, Clamp01(value));
}

void UltimateSkillButton::ShowEmptySkillButton() {
  StopAll();
  NormalSkillButton::ShowEmptySkillButton();
  angerProgress.SetActive(false);
}

void UltimateSkillButton::ShowReadySkillButton() {
  coolDownTip.SetActive(false);
  skillButton->SetInteractable(true);
  // The charge runs once after each OnHeroActionReady, however often the ready look is refreshed.
  if (readyEffect && !std::exchange(isEffectShowed, true)) Run(ChargeUp());
  activeEffect->Clear();
  SetAngerProgressValue(1, true);
  SetGrey(false);
}

Routine UltimateSkillButton::ChargeUp() {
  readyEffect->Fire(*ultimPrefab_juqi);
  co_await Seconds(readyEffect->duration);
  readyEffect->Fire(*ultimPrefab_loop, 0);
}

void UltimateSkillButton::ShowInvalidSkillButton() {
  skillButton->SetInteractable(false);
  // Without this, a ChargeUp still waiting would fire its loop on a button that is no longer
  // ready.
  StopAll();
  SetEffect(readyEffect, false);
  if (!curSkill->GetButtonEffect().empty()) activeEffect->Fire(curSkill->GetButtonEffect());
  SetAngerProgressValue(AngerShare(), true);
  const int roundsLeft = curSkill->skillContainer->GetUltimateSkillClassCoolDownNum();
  const bool isTold = ShowCoolDown(roundsLeft);
  // Grey is for a cooldown that the tip doesn't tell of. A skill that merely lacks anger keeps its
  // colours.
  SetGrey(roundsLeft > 0 && !isTold);
}
