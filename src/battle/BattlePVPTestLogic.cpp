/*
 * Hooks up the console's test fights: `Init` makes the server's two test replies open a battle,
 * while `Fight` and `FightPve` only send the requests those replies answer.
 */
#include "battle/BattlePVPTestLogic.h"

#include "battle/FightType.h"
#include "protocol/battle.h"
#include "startup/GameMain.h"

namespace {
struct TestFightListening {
  Scope scope;
};
}

void BattlePVPTestLogic::Init() {
  Scope& scope = The<TestFightListening>().scope;
  // Ends earlier subscriptions, so a second `Init` does not make one reply start two battles.
  scope.End();
  talk::Hear(scope, msg::SCPvpFightTest::Id, [](const Message&) { GameMain::ToBattle(FightType::PvpTest); });
  talk::Hear(scope, msg::SCPveFightTest::Id, [](const Message&) { GameMain::ToBattle(FightType::PveTest); });
}

void BattlePVPTestLogic::Fight(int64_t targetUid) { Tell(msg::CSPvpFightTest{.playerId = targetUid}); }

void BattlePVPTestLogic::FightPve(int groupId) { Tell(msg::CSPveFightTest{.groupId = groupId}); }
