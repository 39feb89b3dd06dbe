#pragma once
#include "battle/presentation/GameObjectMove.h"

class BattleViewCtrl;

// The units of a later wave run in from the right.
class EntranceWave {
 public:
  void Init(BattleViewCtrl& ctrl) { viewCtrl = &ctrl, isRunning = isOver = false; }
  void Start();
  void Update();
  void End();
  bool IsOver() const { return isOver; }

 private:
  BattleViewCtrl* viewCtrl = nullptr;
  bool isRunning = false, isOver = false;
  std::vector<GameObjectMove> moveLogics;
};
