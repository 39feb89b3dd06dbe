#pragma once
#include "battle/cameras/BattleCameraEvent.h"
#include "engine/nodes/Component.h"

class BattleCameraBase;

enum class BattleCameraState { None, Enter, Rounding, Result };

// One state of a rig, on the rig's node. It is enabled while it films. As it stands here, it leaves the camera alone.
class IBattleCameraState : public Component {
 public:
  BattleCameraBase& GetBattleCameraCtrl() const;

  virtual void Init() {}
  virtual void Play() {}
  virtual void Reset() {}
  virtual void PushEvent(const BattleCameraEventEnum&) {}

  void OnStart() override;  // without a rig it has nothing to film with
};
