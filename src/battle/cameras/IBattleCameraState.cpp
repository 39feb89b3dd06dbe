#include "battle/cameras/IBattleCameraState.h"

#include "battle/cameras/BattleCameraBase.h"

BattleCameraBase& IBattleCameraState::GetBattleCameraCtrl() const { return *node.Get<BattleCameraBase>(); }
