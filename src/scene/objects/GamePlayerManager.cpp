/*
 * Makes, moves and replaces the player's own character, and saves its latest traits when it goes.
 */
#include "scene/objects/GamePlayerManager.h"

Player& GamePlayerManager::CreateHost(const PlayerParam& param) {
  // The same GUID is updated by CreateObj instead.
  if (PlayerObj && PlayerObj->GUID != param.Guid) DestroyObj(PlayerObj->GUID);
  PlayerObj = CreateObj(param);
  PlayerObj->BecomeHost();
  return *PlayerObj;
}

void GamePlayerManager::SetPlayerAutoPath(const TInt3& destination, Callback<void()> onArrival) {
  if (PlayerObj) PlayerObj->AutoPathTo(destination, std::move(onArrival));
}

void GamePlayerManager::PlayerStopMovement() {
  // Steering goes on; only the automatic path ends.
  if (PlayerObj) PlayerObj->StopState(MoveState_AutoPath);
}

void GamePlayerManager::OnRemove(GameObj& object) {
  if (!object.IsHostPlayer()) return;
  // HostPlayerPos answers with this afterwards.
  lastHostPosition = object.Position();
  const auto* host = dynamic_cast<const Player*>(&object);
  if (!host || !cachedPlayerParam) return;
  cachedPlayerParam->NickName = host->ObjName;  // as they are by now
  static_cast<PlayerTraits&>(*cachedPlayerParam) = *host;
}
