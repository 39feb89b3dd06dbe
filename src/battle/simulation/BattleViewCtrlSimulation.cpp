/*
 * Fits the show into the general battle flow. It registers the show's own states for loading,
 * entrance and attack, and passes questions about the map and the heroes on to
 * SimulationBattleManager, which holds that data for both sides.
 */
#include "battle/simulation/BattleViewCtrlSimulation.h"

#include "battle/simulation/EntranceStateBattleSimulation.h"
#include "battle/simulation/HeroAttackStateBattleSimulation.h"
#include "battle/simulation/ResLoadStateBattleSimulation.h"
#include "battle/simulation/SimulationBattleManager.h"
#include "tables/TableConfig.h"

void BattleViewCtrlSimulation::InitState() {
  AddState<BattleNoneState>(BattleStateEnum::None);
  AddState<ResLoadStateBattleSimulation>(BattleStateEnum::ResLoad);
  AddState<EntranceStateBattleSimulation>(BattleStateEnum::Entrance);
  AddState<HeroAttackStateBattleSimulation>(BattleStateEnum::HeroAttack);
  // Result shares the class of the None state, so the show brings no result logic of its own here.
  AddState<BattleNoneState>(BattleStateEnum::Result);
}

int BattleViewCtrlSimulation::GetFightMapId() const { return SimulationBattleManager::Instance().fightMapId; }

BattleHeros BattleViewCtrlSimulation::GetAllLeftBattleHeros() const {
  return SimulationBattleManager::Instance().GetAllPlayerHeros();
}

BattleHeros BattleViewCtrlSimulation::GetAllRightBattleHeros() const {
  return SimulationBattleManager::Instance().GetAllEnemyHeros();
}

BattleHeros BattleViewCtrlSimulation::GetAllBattleHeros() const {
  return SimulationBattleManager::Instance().GetAllBattleHeros();
}

int BattleViewCtrlSimulation::GetTeamFlag(FightCampEnum camp) const {
  // Only the right camp, where the boss stands, carries a flag; the left one gets 0.
  return camp == FightCampEnum::Right ? TableConfig::teamBossFlagId : 0;
}

void BattleViewCtrlSimulation::Unload() {
  // The show's own resources go first, while the base class has not yet unloaded its part.
  SimulationBattleManager::Instance().UnloadBattleRes();
  BattleViewCtrl::Unload();
}
