/*
 * Listens to the server's messages about the sea without acting on them, and sends the player's
 * actions and uncovered cells.
 */
#include "scene/kinds/NetMysteriousSea.h"

#include "data/player/PlayerData.h"
#include "network/Talk.h"
#include "protocol/mysterious_sea.h"
#include "scene/objects/GameObjManager.h"

void NetMysteriousSea::RegistHandler() {
  // Ends earlier registrations first, so that a second call does not double the handlers.
  UnRegistHandler();
  // Expected, and of no consequence here.
  On([](const msg::SCCreateMSea&) {});
  On([](const msg::SCMSeaPlayActionThing&) {});
  On([](const msg::SCMSeaBeginHideFight&) {});
  On([](const msg::SCMSeaSettleHideFight&) {});
  On([](const msg::SCMSeaTreasureAppear&) {});
}

void NetMysteriousSea::SendCSMSeaPlayActionThing(int64_t targetGuid, int itemId) {
  Tell(msg::CSMSeaPlayActionThing{.targetGuid = targetGuid, .itemId = itemId});
}

void NetMysteriousSea::SendCSMSeaNewVisualGridId(int x, int y) {
  const GameObj* viewer = GameObjManager::GetViewer();
  // Only a viewer known to be following is silent; without a viewer the cell is still sent.
  if (viewer && viewer->InState(MoveState_Follow)) return;
  Tell(msg::CSMSeaNewVisualGridId{
      .gridIds = {msg::MSeaVisualGrid{.x = x, .y = y, .isOpened = 1, .playerId = Me().playerId}}});
}
