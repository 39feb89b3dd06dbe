/*
 * Gives the table DAOs a few rows through GivenRows and compares what the static queries of the
 * Blo classes read out of them. Ids are chosen so that the returned id tells which row won when
 * several fit. Some tests call GivenRows again halfway for a second group of queries. The last
 * test also needs player state, because the skills of a home hero depend on the hero held in
 * Role().
 */
#include <gmock/gmock.h>

#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "queries/TableBuffBlo.h"
#include "queries/TableComboDamageBlo.h"
#include "queries/TableFormationInfoBlo.h"
#include "queries/TableHomeLandBlo.h"
#include "queries/TableReputationBlo.h"
#include "queries/TableSceneBlo.h"
#include "queries/TableSceneExtraBlo.h"
#include "queries/TableSceneInteractiveBlo.h"
#include "queries/TableShipBlo.h"
#include "queries/TableTradeTypeBlo.h"
#include "queries/TableWorldMapBlo.h"
#include "tables/TableSceneSafeArea.h"
#include "tables/TableText.h"

using testing::ElementsAre;
using testing::IsEmpty;

struct SceneQueries : Play {};

TEST_F(SceneQueries, ResourcesNameTheirDetailsInPairs) {
  GivenRows(tableSceneResourceDetailDao, {{.id = 1}, {.id = 3}});
  GivenRows(tableSceneResourceDao,
            {{.id = 10, .content = "1,5,x,5"}, {.id = 11, .content = "1,5,3"}, {.id = 12, .content = "3,1,2,1,1,1"}});
  const auto details = [](int id) {
    return Each(TableSceneBlo::GetAllResourceDetailByResourceId(id), &TableSceneResourceDetail::id);
  };
  // The content is read in pairs with the id in front. "x" is not an id, so 1 is all that comes
  // out.
  EXPECT_THAT(details(10), ElementsAre(1));
  // Three parts do not divide into pairs, and then even the complete pair 1,5 at the front is
  // dropped.
  EXPECT_THAT(details(11), IsEmpty());
  // Reading ends at the first id without a row: 3 is found, 2 is not, and 1 is left out although
  // its row exists.
  EXPECT_THAT(details(12), ElementsAre(3));
  EXPECT_THAT(details(13), IsEmpty());
}

TEST_F(SceneQueries, AreasKnowWhatIsAllowedThere) {
  GivenRows(tableSceneAreaDao, {{.id = 1, .sceneId = 7, .positionId = 70}, {.id = 2, .sceneId = 8, .positionId = 70}});
  GivenRows(tableSceneSafeAreaDao, {{.id = 1, .sceneId = 7, .positionId = 70, .pkType = 1}});
  const auto areas = TableSceneExtraBlo::GetSceneStateData(7);
  ASSERT_EQ(areas.size(), 1);
  EXPECT_EQ(areas[0].sceneArea->id, 1);
  // The safe area row is matched to the area by sceneId and positionId together. Area 2 shares
  // position 70 but belongs to scene 8, so it is not in the list.
  EXPECT_EQ(areas[0].sceneStyle, SceneStateTyle::Safety);
  // The state of the scene is separate from that of its areas: it stays None although the one area
  // in it is Safety.
  EXPECT_EQ(TableSceneExtraBlo::GetSceneStateType(7), SceneStateTyle::None);
  EXPECT_EQ(TableSceneBlo::GetRegionIdBySceneId(7), -1);

  GivenRows(tableSceneInteractiveObjDao, {{.id = 4, .positionId = 70}, {.id = 5, .positionId = 70}});
  // Area 2 stands at position 70, which both objects share, and the later row is taken.
  EXPECT_EQ(TableSceneInteractiveBlo::GetIdBySceneAreaId(2), 5);
  EXPECT_EQ(TableSceneInteractiveBlo::GetIdBySceneAreaId(0), -1);
}

TEST_F(SceneQueries, MiniMapGroupsAddToTheList) {
  GivenRows(tableSceneClientDao, {{.id = 1, .sceneName = "port", .miniMapGroup = "a,,b"}});
  std::vector<std::string> group = {"old"};
  TableSceneBlo::GetMiniMapGroup(1, group);
  TableSceneBlo::GetMiniMapGroup(2, group);
  // The parts go behind what the list already held, and the empty part between the two commas is
  // kept. Scene 2 has no row and leaves the list as it was.
  EXPECT_THAT(group, ElementsAre("old", "a", "", "b"));
  EXPECT_EQ(TableSceneBlo::GetTableSceneClientBySceneName("port")->id, 1);
}

TEST_F(SceneQueries, TheLastSubMapOfASceneWins) {
  GivenRows(tableWorldMapDao, {{.id = 1}, {.id = 2}});
  GivenRows(tableWorldSubMapDao, {{.id = 10, .mapId = 1, .sceneId = 5}, {.id = 11, .mapId = 1, .sceneId = 5}});
  EXPECT_EQ(TableWorldMapBlo::GetCurMap(5)->id, 11);
  const auto maps = TableWorldMapBlo::GetWorldMapInfo();
  ASSERT_EQ(maps.size(), 2);
  EXPECT_EQ(maps[0].subMap.size(), 2);
  // A map without sub maps is still listed, with an empty subMap.
  EXPECT_THAT(maps[1].subMap, IsEmpty());
}

TEST_F(SceneQueries, AssistPositionsOpenWithTheLevels) {
  GivenRows(tableFormationLevDao, {{.id = 1, .formationId = 3, .level = 1, .assistHeroNum = 0},
                                   {.id = 2, .formationId = 3, .level = 2, .assistHeroNum = 1},
                                   {.id = 3, .formationId = 3, .level = 3, .assistHeroNum = 1},
                                   {.id = 4, .formationId = 3, .level = 4, .assistHeroNum = 2}});
  // Positions count from 0, so position p opens at the first level whose assistHeroNum is at least
  // p + 1. Position 0 needs 1, which levels 2 and 3 both offer, and the lower level wins; position
  // 1 needs 2 and waits for level 4.
  EXPECT_EQ(TableFormationInfoBlo::GetFormationLvInfoByPos(3, 0)->id, 2);
  EXPECT_EQ(TableFormationInfoBlo::GetFormationLvInfoByPos(3, 1)->id, 4);
  // A third position would need 3, which no level reaches.
  EXPECT_EQ(TableFormationInfoBlo::GetFormationLvInfoByPos(3, 2), nullptr);
  EXPECT_EQ(TableFormationInfoBlo::GetMaxSubHeroNum(3), 2);
  EXPECT_EQ(TableFormationInfoBlo::GetMaxSubHeroNum(4), 0);
}

TEST_F(SceneQueries, CostumesOverrideBuffsEvenWithNothing) {
  GivenRows(tableBuffViewDao, {{.BuffViewId = 1, .BuffId = 5, .TransferTargetModelId = 7}});
  // The buffViewId here matches the BuffId 5 of the row above, not its BuffViewId 1. The row sets
  // no model of its own.
  GivenRows(tableBuffViewFashionExtDao, {{.id = 1, .buffViewId = 5, .fashionId = 9}});
  // For costume 9 the extra row wins although its model is 0; falling back on an unset model would
  // give 7 here. Costume 8 has no such row and does get the 7.
  EXPECT_EQ(TableBuffBlo::GetBuffViewTransferModelId(5, 9), 0);
  EXPECT_EQ(TableBuffBlo::GetBuffViewTransferModelId(5, 8), 7);
  EXPECT_EQ(TableBuffBlo::GetBuffViewTransferModelId(6, 8), 0);
}

TEST_F(SceneQueries, BandsAreTakenInTheFilesOrder) {
  GivenRows(tableComboDamageDao, {{.Id = 1, .Combo = 50, .Damage = 0.3},
                                  {.Id = 2, .Combo = 20, .Damage = 0.2},
                                  {.Id = 3, .Combo = 10, .Damage = 0.1}});
  const auto add = [](int combo) { return TableComboDamageBlo::GetComboDamageAdd(combo); };
  // A band begins above its Combo, not at it: 20 still belongs to the band of 10, 21 is the first
  // in the band of 20, and 10 itself earns nothing. 51 exceeds all three and takes the row that
  // stands first, so the rows have to run from the highest band down.
  EXPECT_THAT((std::array{add(20), add(21), add(51), add(10)}), ElementsAre(0.1, 0.2, 0.3, 0));

  // The level of 7 must not show up in the name: the first row is expected to read
  // Reputation_Level_1.
  GivenRows(tableReputationRewardDao, {{.id = 1, .regionId = 2, .reputation = 0, .level = 7},
                                       {.id = 2, .regionId = 2, .reputation = 100, .level = 2}});
  GivenRows(tableTextDao,
            {{.id = "Reputation_Level_1", .text = "Stranger"}, {.id = "Reputation_Level_2", .text = "Guest"}});
  const auto level = [](int reputation) { return TableReputationBlo::GetReputationLevelName(2, reputation); };
  // Unlike the combo bands, a reputation band includes its bound, so 100 is already "Guest". A
  // value below the lowest bound, such as -5, still gets the first name.
  EXPECT_THAT((std::array{level(-5), level(99), level(100)}), ElementsAre("Stranger", "Stranger", "Guest"));
}

TEST_F(SceneQueries, ShipsAndTradePlacesListWhatFits) {
  GivenRows(
      tableSkillToShipDao,
      {{.id = 1, .shipId = 3, .level = 1}, {.id = 2, .shipId = 3, .level = 3}, {.id = 3, .shipId = 3, .level = 5}});
  // Skills up to the given level are active, so level 4 includes those of levels 1 and 3.
  EXPECT_THAT(Each(TableShipBlo::GetActiveSkills(3, 4), &TableSkillToShip::id), ElementsAre(1, 2));
  // This lookup wants the exact level, and no row has level 4.
  EXPECT_EQ(TableShipBlo::GetTableSkillShip(3, 4), nullptr);

  GivenRows(tableTradeTypeDao, {{.itemTypeId = 1, .tradeType = 1},
                                {.itemTypeId = 2, .tradeType = 1, .belongTybe = 1},
                                {.itemTypeId = 3, .tradeType = 2, .belongTybe = 1}});
  // Row 2 has the same tradeType but a belongTybe of 1, which makes it a sub type of type 1. It is
  // left out here and counted by the next query instead.
  EXPECT_THAT(TableTradeTypeBlo::GetTotalTypeIdsByTradeType(1), ElementsAre(1));
  EXPECT_EQ(TableTradeTypeBlo::GetTradeMarketSubTypeCount(1), 1);
  // The argument is compared with belongTybe. Rows 2 and 3 both have 1 there, but the shop takes
  // the one with tradeType 2.
  EXPECT_EQ(TableTradeTypeBlo::GetPlayerShopSubTypeByType(1)[0]->itemTypeId, 3);
}

TEST_F(SceneQueries, HomeBuildingsGrow) {
  GivenRows(tableHomeBuildingLevDao, {{.id = 1, .buildingType = 4, .level = 1, .param = "2,0"},
                                      {.id = 2, .buildingType = 4, .level = 2, .param = "4,0"},
                                      {.id = 3, .buildingType = 6, .level = 1, .param = "4,0,500"},
                                      {.id = 4, .buildingType = 3, .level = 1, .param = "9"}});
  // A building type without rows has a highest level of 1, not 0.
  EXPECT_EQ(TableHomeLandBlo::GetHomeBuildingMaxLevel(5), 1);
  // The first number of param is the hero count, and the level is passed before the type.
  EXPECT_EQ(TableHomeLandBlo::GetBuildingHeroCount(2, 4), 4);
  EXPECT_EQ(TableHomeLandBlo::GetBuildingHeroCount(1, 3), 0) << "nobody works in the warehouse";
  // The storage is the third number of param, "4,0,500".
  EXPECT_EQ(TableHomeLandBlo::GetCreamBuidlingMaxStorage(1, 6), 500);
  // Level 1 has room for 2 heroes, too few for place 3, and level 2 has room for 4. Where the
  // level asked about has no row, as with 11, that level itself comes back.
  EXPECT_EQ(TableHomeLandBlo::GetDormitoryHeroItemUnlockLevel(1, 3), 2);
  EXPECT_EQ(TableHomeLandBlo::GetDormitoryHeroItemUnlockLevel(11, 3), 11);
  EXPECT_EQ(TableHomeLandBlo::GetBuildingGridCameraFOV(1), 45);

  GivenRows(tableHomeBuildingConditionDao, {{.id = 1, .buildingType = 4, .unLockLevel = 8, .count = 3},
                                            {.id = 2, .buildingType = 4, .unLockLevel = 2, .count = 1}});
  // The second argument is how many are built already. With 1 built, the row with count 3 is the
  // one that allows more, at level 8; with 3 built no row goes higher and the result is 0.
  EXPECT_EQ(TableHomeLandBlo::GetCanBuildNextLobbyLevel(4, 1), 8);
  EXPECT_EQ(TableHomeLandBlo::GetCanBuildNextLobbyLevel(4, 3), 0);
}

TEST_F(SceneQueries, HomeHeroesUseTheSkillsTheyHaveReached) {
  GivenRows(tableHomeHeroSkillDao, {{.skillId = 1}, {.skillId = 2}, {.skillId = 3}});
  // Entries are separated by semicolons and begin with the skill id. The empty entry, the id 9
  // without a row and the unreadable "x" must all be skipped without ending the list.
  GivenRows(tableHomeHeroDao, {{.heroId = 7, .skills = "1,0,10;2,1,5;3,2,1;;9,0,1;x,0,1"}});
  auto hero = std::make_shared<HeroData>();
  hero->heroId = 7;
  hero->level = 10;
  hero->star = 4;
  Role().allHeroInfos = {{hero->heroId, hero}};
  Role().CheckFightPowerAndSetDirty();
  const auto ids = [](const auto& skills) { return Each(skills, &TableHomeHeroSkill::skillId); };
  EXPECT_THAT(ids(TableHomeLandBlo::GetHomeHeroActivatedSkill(7)), ElementsAre(1));
  // Skill 3 is neither active nor reported as inactive; it appears in the full list alone.
  EXPECT_THAT(ids(TableHomeLandBlo::GetHomeHeroInactiveSkill(7)), ElementsAre(2));
  EXPECT_THAT(ids(TableHomeLandBlo::GetHomeHeroSkills(7)), ElementsAre(1, 2, 3));
  EXPECT_EQ(TableHomeLandBlo::GetHeroMaxEnergyByHeroId(7), 100);
}
