// A round's fights: where each of them stands while another one is watched.
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/fight/FightEntityCtr.h"
#include "kit/Play.h"
#include "tables/TableConfig.h"

namespace {
// Drives the fight controller by hand, without a battle or a server, and checks what becomes of
// each player's fight as time passes. GivenFight writes players into the manager's map, from which
// OnCreateAllFightEntity builds the fights, so it has to come first. Steps then moves the clock,
// and Of picks a fight to look at.
struct FightTest : Play {
  FightEntityCtr fights;
  auto& Players() { return AutoChessManager::Ins().cacheData.playerMap; }
  void TearDown() override {
    // The map belongs to the manager, which outlives the test; players left in it would turn up in
    // the next one.
    Players().clear();
    Play::TearDown();
  }

  void GivenFight(int64_t guid, int own, int foes) {
    const auto side = [](int pieces) {
      // The list is built by count, so 0 gives a side without pieces. The pieces are blank, since
      // only their number decides the camp state.
      return msg::AutoChessFightResSide{.resultChess = {size_t(pieces), msg::AutoChessChessInfo{}}};
    };
    auto player = std::make_shared<ACPlayerData>();
    player->guid = guid;
    player->oneMatchRes = msg::SCAutoChessMatchRes{.left = side(own), .right = side(foes)};
    Players()[guid] = player;
  }
  // Looking is not free of effects: the fight asked for becomes the current one.
  FightEntity& Of(int64_t guid) {
    fights.SwitchFightEntity(guid);
    return *fights.CurFightEntity();
  }
  void Steps(int count) {
    for (int i = 0; i < count; ++i) {
      // One frame of one second and one tick, so the count is also the number of seconds.
      Frames(1, 1);
      fights.OnTickFightEntty();
    }
  }
};

TEST_F(FightTest, OnlyAFightOfTwoSidesTakesTime) {
  GivenFight(1, 2, 3);
  GivenFight(2, 0, 1);
  GivenFight(3, 1, 0);
  GivenFight(4, 0, 0);
  fights.OnCreateAllFightEntity();
  EXPECT_EQ(Of(1).ThisCampState(), CampState::ALLHAVE);
  EXPECT_EQ(Of(2).ThisCampState(), CampState::LeftNone);
  EXPECT_EQ(Of(3).ThisCampState(), CampState::RightNone);
  EXPECT_EQ(Of(4).ThisCampState(), CampState::AllNone);
  EXPECT_THROW(fights.SwitchFightEntity(5), KeyNotFound);

  // The clock has not been switched on here, so even 100 seconds leave it at 0 and the two-sided
  // fight waiting. Fights that lack a side have gone to their result meanwhile.
  Steps(100);  // while the recording loads
  EXPECT_EQ(fights.EnterNormalizeFightTime(), 0);
  EXPECT_EQ(Of(1).CurFightState(), FightState::WaitForFightEnd);
  for (const int without : {2, 3, 4}) EXPECT_EQ(Of(without).CurFightState(), FightState::DirectResult) << without;
}

TEST_F(FightTest, AllFightsEndWithTheirClock) {
  GivenFight(1, 1, 1);
  GivenFight(2, 1, 1);
  fights.OnCreateAllFightEntity();
  int calls = 0;
  fights.onFightPassTimeOut = [&] { ++calls; };
  fights.isCalcFightTime = true;
  // The clock counts down: five steps short of the full duration leave about 5.
  Steps(TableConfig::AutoChessFightDurationTime - 5);
  EXPECT_NEAR(fights.CurFightPassTime(), 5, 0.1);
  // The current fight is spared when all the others are finished, so which one is current matters
  // here.
  fights.SwitchFightEntity(1);
  fights.AllFightEntityFinished();
  EXPECT_EQ(fights.CurFightEntity()->CurFightState(), FightState::WaitForFightEnd);
  EXPECT_EQ(Of(2).CurFightState(), FightState::DirectResult);
  EXPECT_EQ(calls, 0);

  // Time runs out halfway through these steps. The remaining ticks must not call again.
  Steps(10);
  EXPECT_EQ(calls, 1);
  EXPECT_EQ(Of(1).CurFightState(), FightState::DirectResult);
}

TEST_F(FightTest, WhatTheServerLeavesOutIsNoFight) {
  Players()[1] = std::make_shared<ACPlayerData>();
  ExpectError("数据异常");
  fights.OnCreateAllFightEntity();
  GivenFight(1, 1, 1);
  // The right side is absent this time, whereas the first player had no match result at all. Both
  // are reported, and the second still gets a fight, with nobody in it.
  Players()[1]->oneMatchRes = msg::SCAutoChessMatchRes{.left = msg::AutoChessFightResSide{}};
  ExpectError("服务器数据异常");
  fights.OnCreateAllFightEntity();
  EXPECT_EQ(Of(1).ThisCampState(), CampState::AllNone);
}
}
