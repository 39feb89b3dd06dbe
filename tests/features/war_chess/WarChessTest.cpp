// A copy from the town to its result, against the sample server's enemies.
#include "battle/flow/BattleViewCtrl.h"
#include "features/war_chess/operation/WCUnitOperateManager.h"
#include "features/war_chess/units/WCBehaviourGrid.h"
#include "features/war_chess/units/WCUnitManager.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WCCopyData.h"
#include "kit/game/InScene.h"
#include "protocol/battle.h"

namespace {
struct WarChessTest : InScene {
  void GivenBoard(int chapter = 2) {
    WarChess().OnEnterWarChess(chapter);
    const bool isThere = Until([] { return WarChess().warChessData && SceneIsThere(); });
    ASSERT_TRUE(isThere) << WarChess().IsInited() << bool(WarChess().warChessData) << int(WarChess().GetCurrState());
  }
  static bool SceneIsThere() { return WarChess().unitManager && WarChess().unitManager->CheckHeroIsLoadEnd(); }

  static WCUnitGrid& Cell(int x, int z) { return *WarChess().mapManager->GetGrid(x, z); }

  void GivenRounds(std::vector<int> heroes = {112001, 111001}) {
    GivenBoard();
    WarChessCopyManager::Team team;
    const auto& cells = WarChess().warChessData->heroGrids;
    for (size_t i = 0; i < heroes.size(); ++i) team.push_back(msg::WarChessHeroGrid{cells[i], heroes[i]});
    WarChess().OnHeroChange(team);
    ASSERT_TRUE(Until([] { return WarChess().IsPlayerRound() && WarChess().operateManager->IsExsitOperateGrid(); }));
  }
};

TEST_F(WarChessTest, ATeamIsPlacedAndTheRoundsBegin) {
  GivenRounds();
  EXPECT_EQ(WarChess().warChessData->round, 1);
  EXPECT_EQ(WarChess().unitManager->GetCampHero(0).size(), 2u);
}
}
