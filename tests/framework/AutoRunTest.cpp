/*
 * Checks which NPC an automatic run is heading for as time passes: none until the modules are
 * initialized, then 10 and 12 in turn, passing over 11, whose scene has type 5, and none at the
 * end.
 */
#include "framework/threads/AutoRun.h"

#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "startup/LoginLife.h"
#include "tables/TableScene.h"
#include "tables/TableSceneNpc.h"

struct AutoRunTest : Play {};

TEST_F(AutoRunTest, VisitsTheNpcsOfFieldsAndCities) {
  GivenRows(tableSceneDao, {{.id = 1, .type = 2}, {.id = 2, .type = 5}});
  GivenRows(tableSceneNpcDao, {{.id = 10, .sceneId = 1}, {.id = 11, .sceneId = 2}, {.id = 12, .sceneId = 1}});
  auto& run = MakeNode("run").Add<AutoRun>();
  Advance(6);
  EXPECT_EQ(run.Target(), 0);
  LogicModuleManager::InitializeAllModules();
  Advance(6);
  EXPECT_EQ(run.Target(), 10);
  Advance(19);
  EXPECT_EQ(run.Target(), 12);
  Advance(19);
  EXPECT_EQ(run.Target(), 0);
}
