/*
 * Stands a unit at its default place and lets it idle, and if the battle shows its entrance, also
 * resets the shadows' transform to the field's centre.
 */
#include "battle/units/states/BattleHeroEntranceState.h"

#include "battle/flow/BattleViewCtrl.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "battle/units/places/BattleHeroTransform.h"
#include "render/lighting/ShadowManager.h"

void BattleHeroEntranceState::Enter() {
  // Both values are local, and the parent stays as it is.
  hero.node.SetLocalPosition(hero.battleHeroTransform->GetDefaultStandPosition());
  hero.node.SetLocalEuler(hero.battleHeroTransform->GetDefaultStandEuler());
  heroCtrl.PlayIdle(false);
  if (CurrentBattle() && CurrentBattle()->isEnterAnimationShow)
    ShadowManager::Instance().ResetRenderManagerTransform(Battlefield::Centre());
}
