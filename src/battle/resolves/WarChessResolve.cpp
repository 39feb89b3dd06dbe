#include "battle/BattleManager.h"
#include "battle/resolves/ChessResolve.h"
#include "features/war_chess/Events.h"
#include "startup/loading/LoadingPanel.h"

namespace {
// A whole war-chess copy is one battle, which its board ends.
class WarChessResolve : public ChessResolve {
 public:
  WarChessResolve() : ChessResolve(FightType::WarChess, "restobundle/WCHudBattlePanel") {}

  void Begin() override {
    ChessResolve::Begin();
    HearDuringBattle(CommonEvent::ON_WC_END, [this] { OnBattleOver(true, {}); });
    duringBattle.Add([] {  // the player may have left while those of a duel hung
      if (auto* clouds = LoadingPanel::Instance()) clouds->ClearCloudLoading();
    });
  }

  void OnBattleOver(bool, const Any&) override {
    BattleManager::Instance().End();
    BattleManager::Instance().UnloadBattleScene();
  }
};

const ResolveEntry warChessResolveEntry = ResolveEntry::Of<WarChessResolve>(FightType::WarChess);
}
