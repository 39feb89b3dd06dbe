/*
 * Asks the server for another player's card; nothing is sent when playerId and serverId are both
 * the player's own.
 */
#include "features/friends/OtherPlayers.h"

#include "base/Log.h"
#include "data/player/PlayerData.h"
#include "network/Talk.h"
#include "protocol/player.h"

void CommonMethod::SendOtherPlayerInfoMsg(int serverId, int64_t playerId, int /*tab*/) {
  if (playerId == Me().playerId && serverId == Me().serverId) return;
  NOT_BUILT("the card of another player");
  Ask(msg::CSPlayerInformation{.serverId = serverId, .otherId = playerId});
}
