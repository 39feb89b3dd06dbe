#pragma once
#include "battle/flow/BattleViewCtrl.h"
#include "battle/layers/IBattleMessageLayer.h"

// The server says nothing during the show.
using SimulationBattleMessageLayer = IBattleMessageLayer;

// Directs the show that stands for a fight with the team boss.
class BattleViewCtrlSimulation : public BattleViewCtrl {
 public:
  using BattleViewCtrl::BattleViewCtrl;
  void InitState() override;
  int GetFightMapId() const override;
  BattleHeros GetAllLeftBattleHeros() const override;
  BattleHeros GetAllRightBattleHeros() const override;
  BattleHeros GetAllBattleHeros() const override;
  int GetTeamFlag(FightCampEnum camp) const override;
  void Unload() override;
};
