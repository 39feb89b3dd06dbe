#pragma once
#include "startup/stages/GameStageManager.h"

// Moves the client between its stages, and into battles.
class GameManager : public Singleton_Plano<GameManager> {
 public:
  GameStageManager& gameStageManager = GameStageManager::Instance();

  void Start() { gameStageManager.ChangeStage(StageType::CG); }
  void Update() { gameStageManager.UpdateStageManager(); }
  void LateUpdate() { gameStageManager.LateUpdateStageManager(); }
  void FixedUpdate() { gameStageManager.FixedUpdateStageManager(); }

  void BackToLogin() { Start(); }  // tears nothing down: see GameMain
  void ToWorld() { gameStageManager.ChangeStage(StageType::World); }
  void ToBattle();  // of the kind that the root's data names
};
