#pragma once
#include "startup/stages/GameStageManager.h"

// The player is in the game: the present scene gets its frames.
class StageWorld : public GameStageBase {
 public:
  void OnEnter() override;
  void OnUpdate() override;
  void OnLateUpdate() override;
  void OnFixedUpdate() override;
  void OnLeave() override;
};
