/*
 * Fills the card with a player's icon, ship level and name as they stand at the call; level 7
 * reads "Lv7".
 */
#include "features/auto_chess/AutoChessContinueStateTip.h"

#include "features/auto_chess/ACPlayerData.h"

static Class<AutoChessContinueStateTip> autoChessContinueStateTipEntry{"AutoChessContinueStateTip"};

void AutoChessContinueStateTip::OnACServerInitialized(const ACPlayerData& player) {
  heroIcon = player.icon;
  playerLevel = fmt::format("Lv{}", player.shipLevel);
  playerName = player.nickName;
}
