#pragma once
#include "engine/cameras/Camera.h"

class BattleCameraBase;

enum class BattleCameraStyle { Normal, HugeFight, Fixed, WarChess, Simulation };

// Keeps the rig that films a battle, one at a time, below its node.
class BattleCameraSelector : public Component {
 public:
  static constexpr const char* PATH_PREFIX = "restobundle/BattleDefaultRes/";
  static std::string GetBattleCameraName(BattleCameraStyle style);
  static std::string GetBattleCameraResUrl(BattleCameraStyle style) { return PATH_PREFIX + GetBattleCameraName(style); }

  void SwitchBattleCameraStyle(BattleCameraStyle style);
  void OnBattleCameraSwitch(bool isOn);
  BattleCameraBase* GetBattleCameraObj();  // makes the normal one where there is none
  Camera* GetBattleCamera();
  void Clear();

  Handle<BattleCameraBase> curBattleCameraObj;

 private:
  BattleCameraBase* CreateBattleCameraObj(BattleCameraStyle style);
};
