/*
 * Passes a camera event to the battle's current rig, or drops it when there is none.
 */
#include "battle/cameras/BattleCameraEvent.h"

#include "battle/BattleViewManager.h"
#include "battle/cameras/BattleCameraBase.h"

void PushCameraEvent(const BattleCameraEventEnum& event) {
  if (auto* rig = BattleViewManager::battleCamera()) rig->PushEvent(event);
}
