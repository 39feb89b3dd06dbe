#pragma once
#include "startup/stages/GameStageManager.h"

// The player is in the game. Until there are scenes, that is an empty town.
class StageWorld : public GameStageBase {
 public:
  void OnEnter() override;
  void OnUpdate() override;
};
