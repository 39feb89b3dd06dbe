#include "battle/BattleManager.h"
#include "battle/resolves/ChessResolve.h"
#include "framework/events/CommonEvent.h"

namespace {
// A whole war-chess copy is one battle, which its board ends.
class WarChessResolve : public ChessResolve {
 public:
  WarChessResolve() : ChessResolve(FightType::WarChess, "restobundle/WCHudBattlePanel") {}

  void Begin() override {
    ChessResolve::Begin();
    HearDuringBattle(CommonEvent::ON_WC_END, [this] { OnBattleOver(true, {}); });
  }

  void OnBattleOver(bool, const Any&) override {
    BattleManager::Instance().End();
    BattleManager::Instance().UnloadBattleScene();
  }
};

const ResolveEntry warChessResolveEntry = ResolveEntry::Of<WarChessResolve>(FightType::WarChess);
}
