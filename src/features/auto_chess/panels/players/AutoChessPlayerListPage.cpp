/*
 * Fills the page with an item for each player and switches all items between the fighting pieces
 * and the bench. Opening starts with the fighting ones, and a switch of battle closes the page.
 */
#include "features/auto_chess/panels/players/AutoChessPlayerListPage.h"

#include "common/UICommonMethod.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"

static PageClass<AutoChessPlayerListPage> autoChessPlayerListPageEntry{"AutoChessPlayerListPage", PopUp};

void AutoChessPlayerListPage::DoOpen() {
  On(CommonEvent::ON_AUTOCHESS_SWITCH_BATTLE, [this] { Close(); });
  QXPage::DoOpen();
  cacheItem.Show(AutoChessManager::Ins().cacheData.GetAllPlayerList(),
                 [](PlayerListItem& item, const auto& player) { item.ResetPlayerInfo(*player); });
  SelectFight->SetOn(true);
  // Called outright, so the lists are filled whether or not SetOn tells its handler. The items
  // must be shown before, as ShowHeroes goes through those.
  ShowHeroes(GridType::FightGrid);
}

void AutoChessPlayerListPage::ShowHeroes(GridType area) {
  for (const auto& item : cacheItem.Shown()) item->ShowHeroList(area);
}

void AutoChessPlayerListPage::OnFrame() {
  UICommonMethod::UpdateScrollerArrows(*btnScrollRect, btnLeft, btnRight, false);
}
