/*
 * Plays the effect for a collection's value, and sets its target number once the effect's node is
 * there.
 */
#include "features/collections/Celebration.h"

#include "ui/effects/FightPowerEffectController.h"
#include "ui/effects/FightPowerEffectManager.h"

void ShowActiveValue(int activeValue) {
  UIEffectManager::PlayEffectImmediate(
      UIEffectResId::EffectId_PokedexReview_ActivateValue, nullptr,
      [activeValue](Node& effect) { effect.GetOrAdd<FightPowerEffectController>().SetTargetValue(activeValue); });
}
