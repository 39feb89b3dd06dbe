#include <gmock/gmock.h>

#include "data/player/PlayerData.h"
#include "features/copies/ultimate/TableUltimateChallengeBlo.h"
#include "features/pvp/arena/ArenaRankRewardBlo.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "protocol/common.h"
#include "queries/AutoChessBlo.h"
#include "queries/RaidMainStoryEnemyBlo.h"
#include "queries/SpringCookBlo.h"
#include "queries/TableCrawlTowerBlo.h"
#include "queries/TableExpeditionBlo.h"
#include "queries/TableLimitChallengeBlo.h"
#include "queries/TableQxDexActiveValueRewardBlo.h"
#include "queries/TableSeaTreasureBlo.h"
#include "queries/TableTimeTreasureBlo.h"
#include "queries/TableWarChessBlo.h"
#include "tables/TableAutoChessExtraHeroPack.h"
#include "tables/TableCommonRewardPool.h"
#include "tables/TableCostDiamondByPlayTimes.h"
#include "tables/TableWarChessHeroStar.h"

using testing::ElementsAre;

struct ModeQueries : Play {};

TEST_F(ModeQueries, RankBandsHaveTheirLabels) {
  GivenRows(tableArenaRankRewardDao, {{.arenaRankId = 1, .beforeRank = 1, .afterRank = 1, .rewards = "4,0,5"},
                                      {.arenaRankId = 2, .beforeRank = 2, .afterRank = 5},
                                      {.arenaRankId = 3, .beforeRank = 6, .afterRank = 20},
                                      {.arenaRankId = 4, .beforeRank = 21, .afterRank = 500}});
  const auto arena = ArenaRankRewardBlo::GetArenaRankRewards();
  EXPECT_THAT(Each(arena, &ArenaRewardDictItem::rankId), ElementsAre("1", "2-5", "6-20", "21"));
  EXPECT_THAT(Each(arena, &ArenaRewardDictItem::islast), ElementsAre(false, false, false, true));
  EXPECT_EQ(arena[0].rewards.at(0)->num, 5);

  GivenRows(tableUltimateRankRewardDao, {{.id = 1, .rankId = 9, .rankBefore = 1, .rankAfter = 1},
                                         {.id = 2, .rankId = 9, .rankBefore = 2, .rankAfter = 3},
                                         {.id = 3, .rankId = 9, .rankBefore = 11, .rankAfter = 50}});
  EXPECT_THAT(Each(TableUltimateChallengeBlo::GetRankRewards(9), &UCRewardItemParams::rankId),
              ElementsAre("1", "2-3", "10"));
}

TEST_F(ModeQueries, PlayersSeeWhatIsMeantForThem) {
  GivenRows(tableUltimateChapterDao,
            {{.id = 1, .chapter = 1, .isShow = 1}, {.id = 2, .chapter = 1, .isShow = 1, .newServer = 1}});
  Me().isNewServerHeroSkill = false;
  EXPECT_EQ(TableUltimateChallengeBlo::GetChapterInfo(1)->id, 1);
  Me().isNewServerHeroSkill = true;
  EXPECT_THAT(Each(TableUltimateChallengeBlo::GetAllShowedChapters(), &TableUltimateChapter::id), ElementsAre(2));

  GivenRows(tableCommonRewardPoolDao, {{.id = 1, .playerLevelLimit = "1-9", .item = "a"},
                                       {.id = 2, .playerLevelLimit = "10-20", .item = "b"},
                                       {.id = 3, .playerLevelLimit = "1-20-30", .item = "c"}});
  Me().level = 10;
  EXPECT_THAT(TableSeaTreasureBlo::GetRewardsAvailable(), ElementsAre("b"));
}

TEST_F(ModeQueries, TheLastRowServesAllThatComesAfter) {
  GivenRows(tableUltimateRoleDao, {{.id = 1, .chapter = 2}, {.id = 2, .chapter = 2}});
  EXPECT_EQ(TableUltimateChallengeBlo::GetHeroInfo(2, 9)->id, 2);
  EXPECT_EQ(TableUltimateChallengeBlo::GetHeroInfo(3, 1), nullptr);

  GivenRows(tableCostDiamondByPlayTimesDao, {{.id = 1, .type = 1, .playTimes = 1, .needDiamond = 5},
                                             {.id = 2, .type = 1, .playTimes = 2, .needDiamond = 8}});
  const auto cost = [](int times) { return TableSeaTreasureBlo::GetCostDiamond(1, times); };
  EXPECT_THAT((std::array{cost(0), cost(1), cost(7)}), ElementsAre(0, 5, 8));

  GivenRows(tableLimitChallengeResetDao, {{.resetNumber = 1}, {.resetNumber = 2}});
  EXPECT_EQ(TableLimitChallengeBlo::GetResetByTime(9)->resetNumber, 2);

  GivenRows(tableRefreshCostDao, {{.id = 1, .count = 1, .type = 2},
                                  {.id = 2, .count = 1, .type = 1},
                                  {.id = 3, .count = 2, .type = 1},
                                  {.id = 4, .count = 3, .type = 2},
                                  {.id = 5, .count = 3, .type = 1}});
  const auto refresh = [](int count) { return TableExpeditionBlo::GetExpeditionRefreshCost(count)->id; };
  EXPECT_THAT((std::array{refresh(1), refresh(2), refresh(3)}), ElementsAre(2, 3, 3));
}

TEST_F(ModeQueries, TheTowerAdvisesTheHardestChapterWithinReach) {
  GivenRows(tableCrawlTowerChapterDao, {{.chapterId = 1, .recFightPower = 100},
                                        {.chapterId = 2, .recFightPower = 300},
                                        {.chapterId = 3, .recFightPower = 300},
                                        {.chapterId = 101, .recFightPower = 50}});
  const auto chapter = [](int power) { return TableCrawlTowerBlo::GetFightPowerMaxChapter(power); };
  EXPECT_THAT((std::array{chapter(350), chapter(299), chapter(99)}), ElementsAre(2, 1, 0));
  EXPECT_EQ(TableCrawlTowerBlo::GetMaxCharpterId(), 100);
}

TEST_F(ModeQueries, WarChessGridsHoldObjectsUnitsOrNothing) {
  GivenRows(tableWarChessUnitDao, {{.ID = 2}, {.ID = 5, .Type = 3}, {.ID = 6}});
  GivenRows(tableWarChessChapterMapNormalDao, {{.id = 1, .chapterId = 1, .posX = 0, .posY = 0, .objectId = 6}});
  GivenRows(tableWarChessChapterMapDao,
            {{.id = 1, .chapterId = 1, .posX = 0, .posY = 0, .unitType = 3, .objectId = 5},
             {.id = 2, .chapterId = 1, .posX = 1, .posY = 0, .unitType = 3, .objectId = 5}});
  const auto unit = [](int x) { return TableWarChessBlo::GetGridBuffDataByGridId(1, x, 0)->ID; };
  EXPECT_THAT((std::array{unit(0), unit(1), unit(2)}), ElementsAre(6, 5, 2));

  GivenRows(tableWarChessHeroStarDao, {{.id = 1, .heroId = 7, .star = 2, .porpAdd = "2,1.5;2,2.5;9,1;x,1;7,3"}});
  const auto growth = TableWarChessBlo::GetHeroPropGrowth(7, 2, 1);
  EXPECT_EQ(growth.HP_Growth, 2.5);
  EXPECT_EQ(growth.DODGE_Growth, 3);
  EXPECT_EQ(TableWarChessBlo::GetHeroTypeByHeroId(1)->typeName, "坦克");
  GivenRows(tableWarChessHeroBuyHPDao, {{.buyTimes = 1, .buyPrice = "3,0,20"}});
  EXPECT_EQ(TableWarChessBlo::GetHealCostByTimes(1)->num, 20);
  EXPECT_FALSE(TableWarChessBlo::GetHealCostByTimes(2));
  EXPECT_EQ(TableWarChessBlo::GetHeroExpByLevel(0), 0);
  EXPECT_EQ(TableWarChessBlo::GetHeroExpByLevel(1, 0), -1);
}

TEST_F(ModeQueries, AutoChessPackagesAndMapsComeFromTheirRows) {
  GivenRows(tableAutoChessHeroDao, {{.heroId = 5, .rare = 3}});
  GivenRows(tableAutoChessExtraHeroPackDao, {{.packetId = 1, .heroIds = "5,6"}});
  const auto packages = AutoChessBlo::GetAllHeroPackage();
  ASSERT_EQ(packages.at(1).heros.size(), 2);
  EXPECT_EQ(packages.at(1).heros[0].frameName, "UI_kuang_lan");
  GivenRows(tableAutoChessMapShopDao, {{.mapId = 1, .type = 2}});
  EXPECT_TRUE(AutoChessBlo::GetAllMapInfo().at(0).isMonthCardUse);
  EXPECT_EQ(AutoChessBlo::GetMapSceneClientIdByChessMapId(1), 6000);
  EXPECT_THAT(AutoChessBlo::ParseGroups("3; 5"), ElementsAre(3, 5));
}

TEST_F(ModeQueries, EventsKnowTheirStepsAndRewards) {
  GivenRows(tableSpringCookLevelDao,
            {{.id = 1, .level = 1, .opNum = 1}, {.id = 2, .level = 2, .opNum = 1}, {.id = 3, .level = 3, .opNum = 2}});
  EXPECT_EQ(SpringCookBlo::GetOpendLevelByColumnIndex(1), 3);
  ExpectError("异常ColumnIndex!3");
  EXPECT_EQ(SpringCookBlo::GetOpendLevelByColumnIndex(3), 1);

  GivenRows(tableTimeLimitTreasureRewardDao,
            {{.id = 1, .type = 1, .reward = "4,0,1"}, {.id = 2, .type = 1, .reward = "4,0,2"}});
  EXPECT_EQ(TableTimeTreasureBlo::GetTreasureRewardByType(1), "4,0,1;4,0,2");

  GivenRows(tableQxDexActiveValueRewardDao, {{.barId = 1, .stage = 1, .activeType = 2},
                                             {.barId = 2, .stage = 3, .activeType = 2},
                                             {.barId = 3, .stage = 3, .activeType = 2}});
  EXPECT_EQ(TableQxDexActiveValueRewardBlo::GetLastBar(2)->barId, 2);
  EXPECT_EQ(TableQxDexActiveValueRewardBlo::GetLastBar(1), nullptr);

  GivenRows(tableRaidRunMapEnemyGroupDao, {{.groupId = 1, .episodeId = 4, .fightSceneId = 5},
                                           {.groupId = 2, .episodeId = 4, .fightSceneId = 7},
                                           {.groupId = 3, .episodeId = 4, .fightSceneId = 5}});
  EXPECT_THAT(RaidMainStoryEnemyBlo::GetFightSceneIds(4), ElementsAre(5, 7));
}
