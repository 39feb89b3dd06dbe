/*
 * Shows what a hero has just gained. The bar over the hero fills first; at its end the page closes
 * if the level is the same, or hands over to the panel if it rose. Each way out passes through
 * DoClose, which tidies the board and tells the opener.
 */
#include "features/war_chess/pages/level_up/WCLevelUpPage.h"

#include "battle/units/BattleHero.h"
#include "features/war_chess/units/WCBehaviourHero.h"
#include "features/war_chess/units/WCUnitManager.h"
#include "features/war_chess/WarChessCopyManager.h"

// It is told once.
static PageClass<WCLevelUpPage> wcLevelUpPageEntry{"WarChessLevelUp",
                                                   {.type = PageType::Cover, .saveToHistory = false}};

void WCLevelUpPage::DoOpen() {
  QXPage::DoOpen();
  const auto gained = Param<WCLevelUpParam>().msg;
  const BattleHero* hero = WarChess().GetBattleHero(gained.unitId);
  const WCUnitHero* unit = WarChess().unitManager ? WarChess().unitManager->GetHero(gained.unitId) : nullptr;
  WCExpBar* bar = unit && unit->heroBehaviour ? unit->heroBehaviour->GetExpBar() : nullptr;
  // Without a living hero and a bar there is nothing to show. Closing still calls onClose, so the
  // opener isn't kept waiting.
  if (!hero || !hero->isAlive || !bar) return Close();
  ShowAnim(*bar, unit->level, unit->exp);
}

void WCLevelUpPage::ShowAnim(WCExpBar& bar, int lastLv, int lastExp) {
  const auto gained = Param<WCLevelUpParam>().msg;
  bar.Play({.level = lastLv, .exp = lastExp, .gain = gained.getExp, .needAutoHide = true},
           [self = Handle(this), gained, lastLv] {
             if (!self) return;  // the bar hangs on the hero, and may outlive the page
             if (lastLv >= gained.curLev) return self->Close();
             self->lvPanel->Show({gained.heroId, gained.unitId, gained.curExp, lastLv, gained.curLev});
           });
  // The ten seconds start with the bar, not with the panel, and close the page even if the bar
  // never reports its end.
  Run(DeathCountDown());
}

Routine WCLevelUpPage::DeathCountDown() {
  co_await Seconds(10);
  Close();
}

void WCLevelUpPage::DoClose(bool immediately) {
  // The board is put back before onClose is called, so whoever goes on from there finds it
  // restored.
  lvPanel->Clear();
  const auto close = Param<WCLevelUpParam>().onClose;
  if (close) close();
  QXPage::DoClose(immediately);
}
