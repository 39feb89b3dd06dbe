/*
 * Sets the camera at a fixed offset from the player's ship and, while following is on, moves it
 * closer to that place in each late frame.
 */
#include "features/sea_treasure/SeaTreasureCamera.h"

#include "features/sea_treasure/units/STUnitManager.h"

void SeaTreasureCamera::InitCamera() {
  const auto* player = STUnitManager::Instance().GetPlayerUnit();
  SetSTCameraState(true, player ? player->behaviourUnit->_actorRoot.Get() : nullptr);
  node.SetPosition(ship ? ship->Position() + offset : offset);
  node.SetEuler({50, 0, 0});
}

void SeaTreasureCamera::SetSTCameraState(bool isfollow, Node* obj) {
  isFollow = isfollow;
  ship = obj;
}

void SeaTreasureCamera::OnLateFrame() {
  // Half of the remaining way per frame: a gap of 8 shrinks to 4, 2, then 1.
  if (isFollow && ship) node.SetPosition(Lerp(node.Position(), ship->Position() + offset, 0.5f));
}
