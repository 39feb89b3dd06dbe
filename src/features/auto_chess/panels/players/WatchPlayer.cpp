/*
 * Switches the match view to a player, or shows a tip and answers false if that player is unknown
 * or dead, so that callers know whether to close their own page.
 */
#include "features/auto_chess/panels/players/WatchPlayer.h"

#include "features/auto_chess/AutoChessManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

bool WatchPlayer(int64_t playerGuid) {
  auto& manager = AutoChessManager::Ins();
  const auto player = manager.cacheData.GetPlayerData(playerGuid);
  if (!player || player->IsDeath()) {
    Tip(T("ac_player_death"));
    return false;
  }
  manager.SwitchToPlayer(playerGuid);
  return true;
}
