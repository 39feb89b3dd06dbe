#pragma once
#include "battle/states/BattleState.h"

class BattleViewCtrlWarChess;

// Gives the board back; after a single combat, behind clouds.
class ResultStateWarChess : public BattleState {
 public:
  using BattleState::BattleState;
  void Enter() override;
  void Update() override;
  void Leave() override;

 private:
  BattleViewCtrlWarChess& Board() const;

  float m_DelayTime = 0;
};
