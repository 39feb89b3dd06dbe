#include "battle/units/states/BattleHeroEntranceState.h"

#include "battle/units/BattleHero.h"
#include "battle/units/places/BattleHeroTransform.h"

void BattleHeroEntranceState::Enter() {
  hero.node.SetLocalPosition(hero.battleHeroTransform->GetDefaultStandPosition());
  hero.node.SetLocalEuler(hero.battleHeroTransform->GetDefaultStandEuler());
  heroCtrl.PlayIdle(false);
}
