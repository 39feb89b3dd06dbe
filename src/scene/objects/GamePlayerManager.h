/*
 * Keeps the players and singles out the player's own, whose last position outlives it. CreateHost
 * sets PlayerObj; the orders do nothing without it.
 */
#pragma once
#include "scene/objects/GameObjManager.h"
#include "scene/objects/Player.h"

class GamePlayerManager : public GameObjManagerOf<GamePlayerManager, Player> {
 public:
  Handle<Player> PlayerObj;                      // the player's own
  std::optional<PlayerParam> cachedPlayerParam;  // of the last entry, for levels that make it themselves
  bool RunMapPlayerFightState = false;

  Player& CreateHost(const PlayerParam& param);
  // Before any host has been removed, the fallback is a default position.
  Vec3 HostPlayerPos() const { return PlayerObj ? PlayerObj->Position() : lastHostPosition; }

  void SetPlayerAutoPath(const TInt3& destination, Callback<void()> onArrival = {});
  void PlayerStopMovement();

  [[nodiscard]] Hold HidePlayer() { return Hide(&GameObj::IsHostPlayer); }
  // Hide() alone spares the host, so both are needed.
  [[nodiscard]] Hold HideAllPlayers() { return Together({HidePlayer(), Hide()}); }

 private:
  void OnRemove(GameObj& object) override;

  Vec3 lastHostPosition;
};
