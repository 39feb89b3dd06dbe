#include <gmock/gmock.h>

#include "base/Random.h"
#include "data/heroes/HeroData.h"
#include "data/heroes/URHeroShowData.h"
#include "data/player/PlayerRoleData.h"
#include "features/bounty/convoy/TableBountyHuntBlo.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "queries/HeroAwakeBlo.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableHeroBreachBlo.h"
#include "queries/TableHeroFashionBlo.h"
#include "queries/TableHeroLevelBlo.h"
#include "queries/TableHeroSceneActionBlo.h"
#include "queries/TableMedicineBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "queries/URHeroIntensifyBlo.h"

using testing::ElementsAre;

struct HeroQueries : Play {};

TEST_F(HeroQueries, UnknownHeroesHaveNeutralAnswers) {
  GivenRows(tableHeroDao, {{.heroId = 1, .modelId = 5, .heroPaint = "paint"}});
  GivenRows(tableHeroFashionDao, {{.fashionId = 9, .icon = "coat", .modelId = 6}});
  EXPECT_EQ(TableHeroBlo::GetMaxStarLevel(2), -1);
  EXPECT_EQ(TableHeroBlo::GetHeroQuality(2), 1);
  EXPECT_EQ(TableHeroBlo::GetHeroIcon(1, 0), "paint");
  EXPECT_EQ(TableHeroBlo::GetHeroIcon(1, 9), "coat");
  EXPECT_EQ(TableHeroBlo::GetHeroModelId(2, 0), 0);
}

TEST_F(HeroQueries, TheLastUltimateOpensWithThePromotionReached) {
  GivenRows(tableHeroPromoteDao, {{.id = 1, .heroId = 7, .promotionLevel = 1},
                                  {.id = 2, .heroId = 7, .promotionLevel = 2, .openSuperUltimate = 1}});
  EXPECT_FALSE(TableHeroBlo::IsOpenRealUltimate(7));
  auto hero = std::make_shared<HeroData>();
  hero->heroId = 7;
  Role().allHeroInfos = {{7, hero}};
  hero->promotionLevel = 1;
  EXPECT_FALSE(TableHeroBlo::IsOpenRealUltimate(7));
  hero->promotionLevel = 2;
  EXPECT_TRUE(TableHeroBlo::IsOpenRealUltimate(7));
}

TEST_F(HeroQueries, AFashionIsFoundByItsOnlyCost) {
  GivenRows(tableHeroFashionDao, {{.fashionId = 1, .cost = "1001,5,1;1001,6,1"}, {.fashionId = 2, .cost = "1001,5,1"}});
  EXPECT_EQ(TableHeroFashionBlo::GetHeroFashionIdByCostItemId(5), 2);
  EXPECT_EQ(TableHeroFashionBlo::GetHeroFashionIdByCostItemId(6), 0);
}

TEST_F(HeroQueries, ActionsFitRidingOrWalking) {
  GivenRows(tableHeroSceneActionDao,
            {{.id = 1, .showInEmoji = 1, .modelId = 3, .showInRide = 1}, {.id = 2, .showInEmoji = 1, .modelId = 3}});
  EXPECT_THAT(Each(TableHeroSceneActionBlo::GetEmojiActions(3, true), &TableHeroSceneAction::id), ElementsAre(1));
  EXPECT_THAT(Each(TableHeroSceneActionBlo::GetEmojiActions(3, false), &TableHeroSceneAction::id), ElementsAre(2));
}

TEST_F(HeroQueries, BandsHoldFromTheirLevelOn) {
  GivenRows(tableHeroUpgradeWeightDao, {{.id = 1, .level = 1}, {.id = 2, .level = 20}, {.id = 3, .level = 50}});
  const auto band = [](int level) { return TableHeroLevelBlo::GetHeroUpgradeWeightByLv(level)->id; };
  EXPECT_THAT((std::array{band(0), band(25), band(60)}), ElementsAre(1, 2, 3));
  EXPECT_EQ(TableHeroLevelBlo::GetHeroUpgradeRuleByLv(1), nullptr);
  EXPECT_EQ(TableHeroLevelBlo::GetPlayerExpByLevel(12), 12);
}

TEST_F(HeroQueries, BreachesRaiseProperties) {
  GivenRows(tableHeroBreachDao, {{.HeroBreachId = 1,
                                  .HeroId = 7,
                                  .BreachLevel = 2,
                                  .hp = 30,
                                  .dodge = 4,
                                  .attributeAddProp = "12,0.05;13,0.1",
                                  .hitEvaluate = 6}});
  const auto value = [](int property) { return TableHeroBreachBlo::GetBreachValue(7, 2, property); };
  EXPECT_THAT((std::array{value(2), value(7), value(13), value(14)}), ElementsAre(30, 4, 0.1, 0));
  EXPECT_EQ(TableHeroBreachBlo::GetBreachGrade(7, 2, 8), 6);
  EXPECT_EQ(TableHeroBreachBlo::GetBreachGrade(7, 2, 9), 0);
}

TEST_F(HeroQueries, SortedListsStaySorted) {
  GivenRows(tableHeroAwakeDao, {{.id = 1, .heroId = 7, .awakeLevel = 3}, {.id = 2, .heroId = 7, .awakeLevel = 1}});
  GivenRows(tableMakeMedicineDao, {{.itemId = 1, .level = 2}, {.itemId = 2, .level = 5}});
  HeroAwakeBlo::GetHeroAwakeByOneIndex(7);
  EXPECT_THAT(Each(tableHeroAwakeDao.GetByOneIndex(7), &TableHeroAwake::id), ElementsAre(2, 1));
  EXPECT_EQ(TableMedicineBlo::GetMaxLevel(), 5);
  EXPECT_THAT(Each(tableMakeMedicineDao, &TableMakeMedicine::itemId), ElementsAre(2, 1));
}

TEST_F(HeroQueries, UrHeroesRisePhaseByPhase) {
  GivenRows(tableHeroDao, {{.heroId = 7, .maxStar = 5}});
  GivenRows(tableURHeroIntensifyDao, {{.id = 1, .heroId = 7, .star = 3, .phase = 1},
                                      {.id = 2, .heroId = 7, .star = 3, .phase = 2, .skillID = "5003,0"},
                                      {.id = 3,
                                       .heroId = 7,
                                       .star = 4,
                                       .phase = 1,
                                       .propFactor = "1,0.5;2,x;1,0.7,9",
                                       .skillID = "5001,1,3;x,1;5002,0"},
                                      {.id = 4, .heroId = 7, .star = 5, .phase = 1}});
  const auto next = [](int id) {
    return URHeroIntensifyBlo::GetNextStarAndPhase(tableURHeroIntensifyDao.GetById(id))->id;
  };
  EXPECT_THAT((std::array{next(1), next(2), next(3), next(4)}), ElementsAre(2, 3, 4, 4));
  const auto shown = URHeroIntensifyBlo::GetURHeroShowSkillType(7, 3);
  ASSERT_TRUE(shown && shown->SkillDatas.size() == 2);
  EXPECT_EQ(shown->SkillDatas[0].SkillType, URHeroShowSkillType::Intensify);
  EXPECT_EQ(shown->SkillDatas[1].heroSkillData->skillId, 5002);
  EXPECT_FALSE(URHeroIntensifyBlo::GetURHeroShowSkillType(7, 4));
  EXPECT_THAT(URHeroIntensifyBlo::GetHeroProp(7, 4), ElementsAre(std::pair(1, 0.7)));
}

TEST_F(HeroQueries, SkinTransitionsBelongToTheirAnimationsModel) {
  GivenRows(tableSailorModelAnimationDao,
            {{.id = 1, .ModelId = 3, .AniName = "run"}, {.id = 2, .ModelId = 4, .AniName = "run"}});
  GivenRows(tableSailorModelSkinTransDao, {{.MSTId = 1, .MAId = 1}, {.MSTId = 2, .MAId = 2}, {.MSTId = 3, .MAId = 9}});
  EXPECT_EQ(TableSailorModelBlo::GetAllTableSailModelorModelSkinTransByModelId(3).size(), 1);
  EXPECT_EQ(TableSailorModelBlo::GetTableSailorModelSkinTrans(3, "walk").size(), 0);
}

TEST_F(HeroQueries, EachTextIsAsLikelyAsTheOthers) {
  GivenRows(tableBountyHuntChatDao, {{.id = 1, .chatType = 2, .text = "A"},
                                     {.id = 2, .chatType = 2, .text = "A"},
                                     {.id = 3, .chatType = 2, .text = "B"}});
  Random::Seed(1);
  int drawn = 0;
  for (int i = 0; i < 1000; ++i) drawn += TableBountyHuntBlo::GetRandomTableBountyHuntChatText(2) == "A";
  EXPECT_NEAR(drawn, 500, 60);
  EXPECT_EQ(TableBountyHuntBlo::GetRandomTableBountyHuntChatText(3), "");
}
