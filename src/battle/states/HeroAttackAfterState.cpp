#include "battle/states/HeroAttackAfterState.h"

#include "battle/flow/BattleViewCtrl.h"
#include "battle/units/HeroOnceAction.h"

void HeroAttackAfterState::Enter() {
  const auto action = viewCtrl.heroOnceAction.front();
  viewCtrl.OnNotifySkillCellExport(std::exchange(action->afterAttackExport, nullptr));
  viewCtrl.OnNotifySkillCellExport(std::exchange(viewCtrl.afterAttackExport, nullptr));
  action->OnHeroOnceActionProcessEnd();
  viewCtrl.OnHeroActionDone();
  viewCtrl.HeroWait();
}
