#include "data/player/StaticData.h"
#include "features/town/buttons/TownAction.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "kit/game/InGame.h"
#include "protocol/union_sea_fight.h"

namespace {
struct SeaFightInGame : InGame {
  UnionFightBattleCtrl& fight = UnionFightBattleCtrl::Instance();
};

TEST_F(SeaFightInGame, TheTownsSignLeadsIntoItAndALostLineComesBack) {
  Tell(msg::CSUSFUnionApply{});
  Tell(msg::CSUSFPlayerJoin{});
  ASSERT_TRUE(Wait([] { return Root().login.seaFightFlag == "Ready"; }));
  TownAction::Press("seaFightBtn");
  ASSERT_TRUE(Wait([&] { return Pass(0.1), fight.IsFighting(); }));

  game.Reset();
  ASSERT_TRUE(WaitFor("The connection was lost."));
  Confirm();
  ASSERT_TRUE(Wait([&] { return !fight.IsEnterUnionFight; }));
  ASSERT_TRUE(Wait([&] { return Pass(0.1), fight.IsFighting(); }));
  EXPECT_TRUE(fight.SelfPlayer);
}
}
