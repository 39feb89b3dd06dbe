#pragma once
#include "startup/updates/EnterLogicBase.h"

// On a new device, chooses how rich the graphics are.
class EnterLogicGameSetting : public EnterLogicBase {
 public:
  using EnterLogicBase::EnterLogicBase;
  void Enter() override;
  void GameSetting(int level);  // -1: as it was chosen before
};
