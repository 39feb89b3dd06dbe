#pragma once
#include "base/Handle.h"
#include "framework/core/Singleton_Plano.h"
#include "scene/objects/GameObjManager.h"
#include "scene/objects/Player.h"

class GamePlayerManager : public Singleton_Plano<GamePlayerManager>, public GameObjManager {
 public:
  Handle<Player> PlayerObj;  // the player's own
  int KillNum = 0;

  void PlayerStopMovement() {
    if (PlayerObj) PlayerObj->StopState(MoveState_AutoPath);
  }

  void ShowPlayer() { SetPlayerVisible(true); }
  void HidePlayer() { SetPlayerVisible(false); }
  void ShowOtherPlayers() { Show(); }
  void HideOtherPlayers() { Hide(); }

 private:
  void SetPlayerVisible(bool value) {
    if (PlayerObj) PlayerObj->SelfVisible = value;
  }
};
