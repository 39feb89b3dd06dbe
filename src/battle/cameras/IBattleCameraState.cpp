/*
 * Finds the rig on the state's own node; a state without one disables itself at start.
 */
#include "battle/cameras/IBattleCameraState.h"

#include "battle/cameras/BattleCameraBase.h"

BattleCameraBase& IBattleCameraState::GetBattleCameraCtrl() const { return *Handle(node.Get<BattleCameraBase>()); }

void IBattleCameraState::OnStart() {
  if (!node.Get<BattleCameraBase>()) SetEnabled(false);
}
