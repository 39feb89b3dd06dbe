#include <gmock/gmock.h>

#include "battle/flow/BattleViewCtrl.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "features/sea_treasure/units/STUnitManager.h"
#include "kit/FindShown.h"
#include "kit/game/InBattle.h"
#include "kit/game/InGame.h"
#include "kit/game/Pictured.h"
#include "local_servers/SampleTreasureMap.h"
#include "scene/JoyStickManager.h"
#include "ui/pages/PageManager.h"

// The treasure hunt by presses, from the town on.
namespace {
struct TreasureHunt : InGame {
  void SetUp() override {
    InGame::SetUp();
    sample::TreasureHuntOf(game).SailOut();
    SeaTreasureCtrl::SendEnterHideTreasure();
    ASSERT_TRUE(Until([] { return FindShown("SeaMysteryMainPage/cannonade") != nullptr; }, 40));
    Advance(1);
  }
  static STUnitManager& Units() { return STUnitManager::Instance(); }
  static STPlayerUnit& Ship() { return *Units().GetPlayerUnit(); }
  static STMonsterUnit& Monster(int place) { return *Units().GetMonsterUnitById(place); }
};

TEST_F(TreasureHunt, ShowsTheSea) {
  KeepPicture("treasure_map");
  Ship().Steer({1, 0, 0.3f});
  Advance(2);
  Ship().LetGo();
  KeepPicture("treasure_under_way");
}
}
