/*
 * Closes the turn at the front of the queue: its after-attack exports are applied before it is
 * ended and reported done.
 */
#include "battle/states/HeroAttackAfterState.h"

#include "battle/flow/BattleViewCtrl.h"
#include "battle/units/HeroOnceAction.h"

void HeroAttackAfterState::Enter() {
  const auto action = viewCtrl.heroOnceAction.front();
  action->ApplyAfterAttackExports();
  action->OnHeroOnceActionProcessEnd();
  viewCtrl.OnHeroActionDone();
  viewCtrl.HeroWait();
}
