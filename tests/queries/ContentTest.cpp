#include <gmock/gmock.h>

#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableSailorBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "queries/TableSceneBlo.h"
#include "queries/TableTipWordBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableSceneTransformPoint.h"
#include "tables/TableSkill.h"
#include "tables/TableTextBlo.h"

struct Content : Play {};

TEST_F(Content, TheClientsOwnTablesFitTogether) {
  GivenTables();
  EXPECT_EQ(T("openLevel", 5), "Opens at level 5");
  EXPECT_NE(TableTipWordBlo::GetRandomTip(), "");
  EXPECT_EQ(TableConfig::defaultHeroIds, "112001,111001");

  for (const auto* hero : tableHeroDao) {
    EXPECT_TRUE(TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(hero->heroId, 0)) << hero->heroId;
    if (!hero->isHero) continue;  // monsters do not grow
    EXPECT_TRUE(TableHeroBlo::GetTableHeroStarGrowthByHeroIdAndStarNum(hero->heroId, hero->defaultStar))
        << hero->heroId;
  }
  for (const auto* skill : tableSkillDao) {
    const bool isShared = skill->heroId == 0;
    EXPECT_TRUE(isShared || TableHeroBlo::GetTableHero(skill->heroId)) << skill->skillId;
    EXPECT_TRUE(TableSailorBlo::GetTableSailorSkill(skill->SailorSkillId)) << skill->skillId;
  }
  for (const auto* scene : tableSceneDao) {
    EXPECT_TRUE(TableSceneBlo::GetTableSceneClient(scene->id) && TableSceneBlo::GetDefaultSceneAreaOfScene(scene->id))
        << scene->id;
  }
  for (const auto* npc : tableSceneNpcDao)
    EXPECT_TRUE(TableSceneBlo::GetTableSceneArea(npc->sceneId, npc->positionId)) << npc->id;
  for (const auto* way : tableSceneTransformPointDao) {
    EXPECT_TRUE(TableSceneBlo::GetTableSceneArea(way->targetSceneId, way->targetPositionId)) << way->id;
  }
}
