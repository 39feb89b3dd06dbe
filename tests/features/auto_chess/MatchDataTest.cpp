// What the client remembers of a match, before any of it is on the screen.
#include <gmock/gmock.h>

#include "data/player/PlayerData.h"
#include "features/auto_chess/AutoChessManager.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "tables/TableAutoChessRound.h"
#include "tables/TableAutoChessSeriesRound.h"
#include "ui/pages/PageManager.h"

namespace {
using enum msg::AutoChessAreaType;
using enum msg::AutoChessOpType;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

// Feeds match data straight into the manager's cache and checks what it makes of it: where pieces
// stand, in which order players are listed, what gold is foretold and which requests go out.
// GivenPlayers lays the ground, and Player then gives the cached entry that a test changes or
// reads, so it needs a guid that was given before. The last tests look at the messages sent to the
// server instead of the cache.
struct MatchDataTest : Paged {
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(Paged::SetUp());
    GivenSamples();
  }
  static AutoChessManager& Mode() { return AutoChessManager::Ins(); }
  static ACPlayerData& Player(int64_t guid) { return *Mode().cacheData.GetPlayerData(guid); }

  // Everyone gets the same two pieces: 1001 on the server's place 1 of the fight area and 1011 on
  // place 103 of the waiting area. The round is 3, on which the gold test relies.
  static void GivenPlayers(std::initializer_list<std::pair<int64_t, int>> healths) {
    msg::AutoChessInfo info{.roundNum = 3};
    for (const auto& [guid, hp] : healths) {
      info.playerInfos.push_back(msg::AutoChessPlayerInfo{
          .guid = guid,
          .areaInfos = {msg::AutoChessAreaInfo{AUTO_CHESS_AREA_FIGHT, {msg::AutoChessChessInfo{1, 1001}}},
                        msg::AutoChessAreaInfo{AUTO_CHESS_AREA_WAITING, {msg::AutoChessChessInfo{103, 1011}}}},
          .shipInfo = msg::AutoChessShipInfo{.hp = hp}});
    }
    Mode().cacheData.UpdateDataAtBegin(info);
  }
  static std::map<int, int> Chess(const ACPlayerData::Heroes& heroes) {
    std::map<int, int> chess;
    for (const auto& [index, hero] : heroes) {
      // A piece knows its own index besides the key it is stored under; a move that changed only
      // one of them would be noticed here.
      EXPECT_EQ(hero.gridIndex, index);
      chess[index] = hero.chessId;
    }
    return chess;
  }
};

TEST_F(MatchDataTest, PiecesMoveSwapAndLeaveAsTheServerSays) {
  GivenPlayers({{7, 100}});
  ACPlayerData& player = Player(7);
  const auto move = [&](int from, int to) { player.UpdateGridPos({from, to}, AUTO_CHESS_OP_MOVE); };

  // Server places become local indices: 1 and up are the fight area from 0, 101 and up the waiting
  // area from 0. So 103 is index 2 on the bench and 5 is index 4 in the fight.
  move(103, 5);
  EXPECT_THAT(Chess(player.herosFight), ElementsAre(Pair(0, 1001), Pair(4, 1011)));
  EXPECT_THAT(Chess(player.herosWait), IsEmpty());
  // The goal is taken, so the two pieces change places.
  move(1, 5);
  EXPECT_THAT(Chess(player.herosFight), ElementsAre(Pair(0, 1011), Pair(4, 1001)));
  move(5, 108);
  EXPECT_THAT(Chess(player.herosWait), ElementsAre(Pair(7, 1001)));
  EXPECT_EQ(player.herosWait.at(7).gridType, GridType::PreChooseGrid);
  // 0 as the goal means that the piece leaves the board altogether.
  move(108, 0);
  EXPECT_THAT(Chess(player.herosWait), IsEmpty());

  ExpectError("本地数据缓存数据和服务器数据不一致");
  // Place 108 was emptied just before, so there is nothing to move. Here and with a start of 0 the
  // error is reported and the pieces stay as they were.
  move(108, 2);
  ExpectError("操作其实点数据不能为 <0");
  move(0, 2);
  EXPECT_THAT(Chess(player.herosFight), ElementsAre(Pair(0, 1011)));
}

TEST_F(MatchDataTest, WhatAFightCostsIsSeenLater) {
  GivenPlayers({{7, 10}, {8, 30}, {9, 20}});
  // The new health arrives but is held back: the value shown, and with it the order, stays until
  // ResetPlayerHPValue.
  Player(8).UpdateShipInfo({.hp = 5});
  EXPECT_EQ(Player(8).hp, 30);
  const auto order = [] {
    std::vector<int64_t> guids;
    for (const auto& player : Mode().cacheData.GetAllPlayerList()) guids.push_back(player->guid);
    return guids;
  };
  // Sorted by health from the highest: 30, 20, 10. Once the 5 of player 8 counts, that player
  // drops to the end.
  EXPECT_THAT(order(), ElementsAre(8, 9, 7));
  Player(8).ResetPlayerHPValue();
  EXPECT_THAT(order(), ElementsAre(9, 7, 8));
}

TEST_F(MatchDataTest, TheNextRoundsGoldIsForetold) {
  // The base gold is taken from the current round 3, but the gold for a win from round 4, the next
  // one.
  GivenRows(tableAutoChessRoundDao, {{.roundId = 3, .baseGold = 5}, {.roundId = 4, .winGold = 2}});
  GivenRows(tableAutoChessSeriesRoundDao, {{.seriesRound = 3, .winGold = 4, .loseGold = 6}});
  GivenPlayers({{7, 100}});
  const auto gold = [](int seriesWin, int seriesLose) {
    Player(7).UpdateShipInfo({.interest = 1, .seriesWin = seriesWin, .seriesLose = seriesLose});
    return Player(7).GetProfitDescNext();
  };
  // The streak is looked up as it would be after one more round: 2 defeats become 3, whose row
  // gives 6. Likewise 2 wins give 4, while 7 wins lead to 8, which has no row and gives 0.
  EXPECT_THAT(gold(0, 2), ElementsAre("x5", "x1", "x2", "x 0", "x6"));
  EXPECT_THAT(gold(2, 0), ElementsAre("x5", "x1", "x2", "x4", "x0"));
  EXPECT_THAT(gold(7, 0), ElementsAre("x5", "x1", "x2", "x0", "x0"));
}

// The way from the town: to the mode's page, or back into the match that the player is still in.
TEST_F(MatchDataTest, WhoIsStillInAMatchGoesBackThere) {
  for (const auto state : {msg::AutoChessMatchState::FIGHT, msg::AutoChessMatchState::FREE}) {
    // Without this, the second pass would still find the enter message of the first.
    server.Forget();
    server.Answer([=](const msg::CSAutoChessInfo&) { return msg::SCAutoChessInfo{.grade = 1, .state = state}; });
    server.Ignore<msg::CSAutoChessPlayerEnter>();
    const bool isPlaying = state == msg::AutoChessMatchState::FIGHT;
    Mode().OpenMatchPage();
    Advance(1);
    // Exactly one of the two happens: in FIGHT the client enters the match and opens no page, in
    // FREE it opens the page and sends nothing of the kind.
    EXPECT_EQ(server.Last<msg::CSAutoChessPlayerEnter>() != nullptr, isPlaying);
    EXPECT_EQ(PageManager::Instance().IsOpen("AutoChessModePage"), !isPlaying);
  }
}

TEST_F(MatchDataTest, OnlyTheOwnShipIsUpgradedAndNotBeyondItsLast) {
  const int64_t own = Me().playerId;
  GivenPlayers({{own, 100}, {7, 100}});
  const struct {
    int64_t watched;
    int level;
    bool isSent;
  } cases[] = {{own, 1, true}, {own, 8, false}, {7, 1, false}};
  for (const auto& [watched, level, isSent] : cases) {
    SCOPED_TRACE(level);
    server.Forget();
    Player(watched).shipLevel = level;
    // The upgrade goes by the board that is watched, so the switch has to come before it.
    Mode().cacheData.SwitchFieldPlayer(watched);
    Mode().SendUpgradeShipBlock();
    Frames(2);
    EXPECT_EQ(server.Last<msg::CSAutoChessUpgradeShip>() != nullptr, isSent);
  }
}
}
