#pragma once
#include "startup/stages/GameStageManager.h"

// One frame in which the network forgets the last login.
class StageCG : public GameStageBase {
 public:
  void OnEnter() override;
  void OnUpdate() override { Manager()->ChangeStage(StageType::Login); }
};
