/*
 * Kills a crab in an automatic fight after giving its model row a way to die, then checks what
 * that death leaves behind: an actor that is gone at once, or a camera that hung on the dying
 * unit.
 */
#include "battle/BattleViewManager.h"
#include "battle/cameras/BattleCameraBase.h"
#include "battle/units/actors/ActorCell.h"
#include "battle/units/BattleHero.h"
#include "battle/units/states/BattleHeroDeadState.h"
#include "engine/cameras/Camera.h"
#include "kit/game/InBattle.h"
#include "tables/TableSailorModel.h"

namespace {
struct UnitDeaths : InBattle {
  void GivenDyingCrab(int showType, std::string_view arguments) {
    GivenScene(InScene::field);
    // Changes the table's own row, so it has to happen before the fight creates the crab.
    TableSailorModel& crab = *tableSailorModelDao.GetById(sample::Crab);
    crab.DeathShowType = showType, crab.DeathShowArgs = arguments;
    GivenFight(Skirmish());
    TheBattle().OnAutoButtonClick(1);
    ASSERT_TRUE(Until([] { return Crab().battleHeroCtrl->AsDead(); }, 60));
    EXPECT_TRUE(Crab().battleHeroCtrl->AsDead()->IsDying());
  }
  static BattleHero& Crab() { return *TheBattle().GetAllRightBattleHeros().at(0); }
  static Node& Lens() { return BattleViewManager::battleCamera()->mainCamera()->node; }
};
}

TEST_F(UnitDeaths, OneThatBurstsIsGoneAtOnce) {
  GivenDyingCrab(1, "379");
  EXPECT_FALSE(Crab().sailorActor->node.Active());
  EXPECT_TRUE(UntilBattleIs(BattleStateEnum::Result));
}

TEST_F(UnitDeaths, OneThatIsFilmedLeavesACameraForTheNextFight) {
  GivenDyingCrab(2, "0,0,1");
  // The camera hangs below the dying unit, so it must be moved away before that unit goes, or the
  // next fight would have none.
  EXPECT_TRUE(Lens().IsBelow(Crab().node));
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(LeaveResult());
  GivenFight(Skirmish());
  EXPECT_TRUE(Lens().ActiveInTree());
}
