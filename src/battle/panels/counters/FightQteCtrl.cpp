/*
 * Opens the time for chaining after a hero's last skill and counts it down.
 */
#include "battle/panels/counters/FightQteCtrl.h"

#include "battle/Events.h"
#include "battle/skills/BattleHeroSkill.h"
#include "framework/events/EventManager.h"

void FightQteCtrl::ResetQte(const BattleHeroSkill& skill, bool isLast) {
  constexpr float grace = 0.5f;
  isInited = false;
  if (skill.isFinal) {
    // A final skill ends the chaining until InitQte clears this flag.
    isBreakByFinalSkill = true;
    return;
  }
  isLastSkill = isLast;
  // A skill of 2 seconds with a fix of 0.3 gives 2.8.
  if (isLast) qteTime = qteMaxTime = skill.skillLength + skill.skillQteFixValue + grace;
}

void FightQteCtrl::TickQte(float deltaTime) {
  if (isInited || !IsQteNeedShow() || qteTime <= 0) return;
  // At zero or below the test above returns early, so the event is raised once.
  if ((qteTime -= deltaTime) <= 0) EventManager::TriggerEvent(CommonEvent::ON_QTE_TIMEOUT);
}
