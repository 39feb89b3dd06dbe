#pragma once
#include "base/Log.h"
#include "engine/cameras/Camera.h"

enum class BattleCameraStyle { Normal, HugeFight, Fixed, WarChess, Simulation };

// Keeps the rig that films a battle, one at a time.
class BattleCameraSelector : public Component {
 public:
  void SwitchBattleCameraStyle(BattleCameraStyle) { NOT_BUILT("the rigs of battle cameras"); }
  void OnBattleCameraSwitch(bool /*isOn*/) { NOT_BUILT("the rigs of battle cameras"); }
  Component* GetBattleCameraObj() {
    NOT_BUILT("the rigs of battle cameras");
    return nullptr;
  }
  Camera* GetBattleCamera() {
    NOT_BUILT("the rigs of battle cameras");
    return nullptr;
  }
};
