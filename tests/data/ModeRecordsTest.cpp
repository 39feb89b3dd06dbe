/*
 * Checks the records behind several game modes: rankings, competitors' formations, the ready
 * window, raid conditions, rank rewards, and what a scene shows for a task. Some tests go through
 * the server, others fill a record directly or read tables given on the spot. The data is
 * repeated, out of order or malformed on purpose, to settle which entry counts. Scene caches are
 * built from the rows, so the rows have to come first.
 */
#include "data/Events.h"
#include "data/progress/RankData.h"
#include "data/scenes/SceneExtraData.h"
#include "data/scenes/SceneNpcExtraData.h"
#include "data/scenes/SceneResourceExtraData.h"
#include "features/pvp/LadderCompetionReadyData.h"
#include "features/pvp/LadderCompetitionFormationData.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/game/GivenPlayer.h"
#include "kit/game/HeardEvents.h"
#include "kit/GivenRows.h"
#include "protocol/common.h"
#include "protocol/ladder_war.h"
#include "protocol/player.h"
#include "queries/RaidBeginConditionBlo.h"
#include "queries/SecretPlaceFightBlo.h"
#include "tables/TableRaidBeginCondition.h"
#include "tables/TableSceneNpc.h"
#include "tables/TableSceneNpcExtra.h"
#include "tables/TableSceneResource.h"

struct ModeRecords : Online {};

TEST_F(ModeRecords, ANewRankingEmptiesTheOneBefore) {
  GivenPlayer();
  HeardEvents heard;
  heard.Hear(CommonEvent::GET_RANK_LIST);
  heard.Hear(CommonEvent::GET_RANK_LIST_DATA);
  // The reply carries the rank type as the player's id, which tells the two rankings apart later.
  server.Answer([](const msg::CSGetRankData& asked) {
    return msg::SCGetRankData{.list = {msg::RankInfo{.pid = asked.rankType}}};
  });
  auto& ranking = Data<RankData>();
  ranking.SendGetRankData(6);
  Frames(2);
  EXPECT_EQ(heard.Take(), (std::vector<int>{CommonEvent::GET_RANK_LIST, CommonEvent::GET_RANK_LIST_DATA}));
  // Holds on to the first list: it must be emptied for whoever still has it, while the ranking
  // goes on with another that contains player 7.
  const auto kept = ranking.ranks;
  ranking.SendGetRankData(7);
  Frames(2);
  EXPECT_TRUE(kept->empty());
  EXPECT_EQ(ranking.GetRankByIndex(0)->pid, 7);
  EXPECT_FALSE(ranking.GetRankByIndex(1));
}

TEST_F(ModeRecords, ACompetitorsFormationsKeepTheOrderInWhichTheyCame) {
  using enum CCommonFormationType;
  GivenPlayer({.heroes = {101, 102}});
  const auto record = [](int type, int heroId) {
    return msg::CommonFormationData{type,
                                    msg::PlayerFormation{{msg::FormationItem{.heroId = heroId, .battlePos = 1}}, 1}};
  };
  LadderCompetitionFormationData formations;
  // Hero 101 stands in two formations and is reported in the one that came first, type 31. The
  // second record of type 31 is ignored, so hero 102 stands nowhere.
  formations.SetFormationData({record(31, 101), record(30, 101), record(31, 102)});
  EXPECT_EQ(formations.GetInFormationType(101), LADDER_COMPETITION_FIGHT2);
  EXPECT_FALSE(formations.IsInFormation(102));

  formations.curFormationType = LADDER_COMPETITION_FIGHT3;
  // After the first update the current formation still has no heroes; once the same record comes
  // again, hero 102 is found under the current type.
  formations.UpdateFormaitonData(record(30, 102));
  EXPECT_EQ(formations.curFormationData()->GetBattleHeroCount(), 0);
  formations.UpdateFormaitonData(record(30, 102));
  EXPECT_EQ(formations.GetInFormationType(102), LADDER_COMPETITION_FIGHT3);
}

TEST_F(ModeRecords, TheReadyWindowCountsTheSecondsOfAMinute) {
  const auto player = [](int id, const char* name) {
    return msg::LadderCompetitionReadyData{msg::PlayerDisplayInformation{.playerId = id, .nickName = name}};
  };
  LadderCompetionReadyData ready;
  // 75 seconds less a full minute leave 15. The extra half second is cut off and gives the test
  // time to run without the count dropping to 14. Of two players with the same id the first stays,
  // and the entry without player information is not taken for an opponent.
  ready.SetReadyData(ServerTimerTool::CurrentUTCJavaTime() + 75'500, true, false,
                     {player(1, "Ada"), player(1, "Again"), msg::LadderCompetitionReadyData{}});
  EXPECT_EQ(ready.GetReadyCountDownSecond(), 15);
  EXPECT_EQ(ready.GetSelfPlayerData(1)->name, "Ada");
  EXPECT_FALSE(ready.GetOtherPlayerData(1));
  ready.Clear();
  EXPECT_EQ(ready.GetReadyCountDownSecond(), 0);
}

TEST_F(ModeRecords, RaidsNameTheirConditionsAndRanksTheirRewards) {
  // The third number decides where the text goes: 2 to the npcs, 3 to the heroes, 5 to the count.
  // Rows of one kind add up, empty parts are skipped, and "none" is no number, so the formation
  // stays 0. The last row belongs to raid 8 and must not reach raid 7.
  GivenRows(tableRaidBeginConditionDao, {{1, 7, 2, "1,2001;3,2002;"},
                                         {2, 7, 5, "3"},
                                         {3, 7, 3, "8,,9"},
                                         {4, 7, 3, "10"},
                                         {5, 7, 1, "none"},
                                         {6, 8, 4, "1"}});
  const auto condition = RaidBeginConditionBlo::GetBeginCondition(7);
  EXPECT_EQ(Each(condition.raidNpcDatas, &RaidNpcData::heroPos), (std::vector{1, 3}));
  EXPECT_EQ(condition.heros, (std::vector{8, 9, 10}));
  EXPECT_EQ(std::tuple(condition.heroCount, condition.formationID, condition.unHeros.size()), std::tuple(3, 0, 0u));

  // The middle number of the reward text is the id that comes out; percent 0 has no reward at all.
  GivenRows(tableSecretPlaceFightRankRewardDao, {{1, 1, 10, "1001,1,1"}, {2, 5, 20, "1001,2,1"}});
  EXPECT_EQ(SecretPlaceFightBlo::GetRewardByPercent(10)->at(0)->id, 1);
  EXPECT_EQ(SecretPlaceFightBlo::GetRewardByPercent(20)->at(0)->id, 2);
  EXPECT_FALSE(SecretPlaceFightBlo::GetRewardByPercent(0));
}

TEST_F(ModeRecords, TasksDecideWhichNpcsAndResourcesShow) {
  GivenRows(tableSceneNpcDao, {{.id = 50, .type = 11}, {.id = 51, .type = 3}});
  GivenRows(tableSceneNpcExtraDao,
            {{.id = 50, .taskIdRanges = "1"},
             {.id = 50, .taskIdRanges = "100-105", .dailyTaskLevelRanges = "20-40", .targetIdRanges = "7-9"},
             {.id = 51, .taskIdRanges = "100", .dailyTaskLevelRanges = "20-40"},
             {.id = 52, .taskIdRanges = "100"}});
  GivenRows(tableSceneResourceDao, {{.id = 60, .targetIds = "7"}, {.id = 60, .targetIds = "8"}});
  auto& npcs = SceneNpcExtraData::Instance();
  auto& resources = SceneResourceExtraData::Instance();
  npcs.RebuildNpcExtraDataCache();
  resources.RebuildResExtraData();

  // Tasks and targets are compared in pairs: 105 goes with 9, inside 7-9, but in the next line
  // with 6, outside it. Lists of unequal length cannot be paired and throw.
  EXPECT_TRUE(npcs.NpcHasInRangeTask(50, std::array{1, 105}, std::array{7, 9}));
  EXPECT_FALSE(npcs.NpcHasInRangeTask(50, std::array{1, 105}, std::array{7, 6}));
  EXPECT_THROW(npcs.NpcHasInRangeTask(50, std::array{1, 105}, std::array{7}), BadArgument);
  EXPECT_TRUE(npcs.NpcHasInRangeTask(51, 100, 6));
  // Npc 52 has extra data but no row of its own, so it does not show.
  EXPECT_FALSE(npcs.NpcHasInRangeTask(52, 100, 6));
  EXPECT_TRUE(npcs.NpcInLevelRange(50, 30));
  // Npc 51 has the same level range as npc 50 but another type, and its range does not count.
  EXPECT_FALSE(npcs.NpcInLevelRange(51, 30));
  EXPECT_TRUE(resources.ResHasInRangeTask(60, std::array{1, 7}));
  // Two rows share id 60 and the first one stays, so target 8 is unknown.
  EXPECT_FALSE(resources.ResHasInRangeTask(60, std::array{8}));

  SceneExtraData::Init();
  // Copied before the change, because entering the sea area twice must triple the distance once,
  // not give nine times as much.
  const int64_t ashore = SceneExtraData::SceneEntityHideDistance;
  SceneExtraData::OnEnterSeaAreaBoundChange();
  SceneExtraData::OnEnterSeaAreaBoundChange();
  EXPECT_EQ(SceneExtraData::SceneEntityHideDistance, 3 * ashore);
}
