#include "battle/flow/BattleViewCtrlFactory.h"

#include "battle/flow/BattleViewCtrlAutoChess.h"
#include "battle/flow/BattleViewCtrlWarChess.h"
#include "battle/simulation/BattleViewCtrlSimulation.h"

static std::shared_ptr<BattleViewCtrl> MakeViewCtrl(BattleViewManager& manager, FightType fightType) {
  switch (fightType) {
    case FightType::SimulationBattle: return std::make_shared<BattleViewCtrlSimulation>(manager);
    case FightType::WarChess: return std::make_shared<BattleViewCtrlWarChess>(manager);
    case FightType::AutoChess: return std::make_shared<BattleViewCtrlAutoChess>(manager);
    default: return std::make_shared<BattleViewCtrlNormal>(manager);
  }
}

std::shared_ptr<BattleViewCtrl> BattleViewCtrlFactory::GetBattleViewCtrl(BattleViewManager& manager,
                                                                         FightType fightType) {
  const auto made = MakeViewCtrl(manager, fightType);
  made->InitState();
  return made;
}
