#pragma once
#include "framework/core/Singleton_Plano.h"
#include "framework/core/StageManager.h"

enum class StageType { Demo, CG, Enter, Login, World };

class GameStageBase : public StageBase<StageType> {
 public:
  void OnInit() override {}
  void OnEnter() override {}
  void OnLeave() override {}
};

// The client's life: the network's starting values, the way into the game, the game.
class GameStageManager : public Singleton_Plano<GameStageManager>, public StageManager<StageType> {
 public:
  void InitStageManager() override;
};
