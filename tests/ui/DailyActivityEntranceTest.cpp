/*
 * Checks where DailyActivityEntrance::Open takes the player. Enter wipes the last outcome, opens
 * an activity and tells either the NPC that the auto path heads for or the page that was asked
 * for, with an empty string for neither. SetUp lays the ground with a player of level 30 in a wild
 * scene, one NPC, and a page factory that only takes down names. Activities behind a switch lead
 * nowhere until SwitchOn has played the server's message.
 */
#include "ui/scrolling/DailyActivityEntrance.h"

#include <gmock/gmock.h>

#include "data/player/SceneInfoData.h"
#include "data/scenes/SceneNpcExtraData.h"
#include "data/union/UnionData.h"
#include "features/open_sea/Events.h"
#include "features/tasks/TaskLogic.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "kit/game/GivenObjects.h"
#include "kit/game/GivenPlayer.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "queries/TableSceneBlo.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneManager.h"
#include "tables/TableConfig.h"
#include "tables/TableSwitchCondition.h"
#include "ui/pages/PageFactory.h"

using Module = msg::DailyActivityModuleType;

namespace {
// The NPC's id is also what the cases mean by modulePage "4" and what Enter reports as "npc 4".
constexpr int field = 2, npc = 4;

// Notes which page is asked for, and makes none.
struct PageWishes : PageFactory {
  // Refers to the fixture's string, so Enter can read the name although the factory itself has
  // been given away to PageManager.
  std::string& asked;
  explicit PageWishes(std::string& asked) : asked(asked) {}
  Page* CreatePage(const std::string& pageName) override {
    asked = pageName;
    return nullptr;
  }
};

struct DailyActivities : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenTables();
    // These rows make the four switches known, but they stay off until a test calls SwitchOn.
    GivenRows(tableSwitchConditionDao, {{.switchName = "CrawlTower", .isShow = 1},
                                        {.switchName = "Kra", .isShow = 1},
                                        {.switchName = "UltimateChallenge", .isShow = 1},
                                        {.switchName = "UnionBountyBoss", .isShow = 1}});
    GivenRows(tableSceneAreaDao, {{.id = 21, .sceneId = field, .positionId = 1}});
    GivenRows(tableSceneNpcDao,
              {{.id = npc, .sceneId = field, .positionId = 1, .type = msg::NpcType::DAILY_TASK_TEAM_NPC}});
    // The range takes in the player's level of 30, which makes this NPC the one that hands out the
    // team task.
    GivenRows(tableSceneNpcExtraDao, {{.id = npc, .dailyTaskLevelRanges = "25-40"}});
    GivenPlayer({.level = 30});
    // The cache is built from the rows, so they have to be given before.
    SceneNpcExtraData::Instance().RebuildNpcExtraDataCache();
    Data<SceneInfoData>().openSceneMapIds = {field};
    const auto scene = std::make_shared<SceneBase>();
    scene->SceneID = field;
    scene->SceneType = msg::SceneMapTypeEnum::MAP_TYPE_WILD;
    SceneManager::Instance().currentScene = scene;
    GivenHost();
    // Put in last, after the base fixture and the host are set up. From here on a page that is
    // asked for leaves its name and is not made.
    PageManager::Instance().SetPageFactory(std::make_unique<PageWishes>(asked));
  }

  static void SwitchOn(const char* name) {
    SwitchManager::Instance().SCGetSwitchStatesFunc(
        {.states = {msg::SwitchState{.name = name, .state = 1, .forceSwitch = 1}}});
  }

  // The page that it leads to, or the NPC.
  std::string Enter(const msg::DailyActivityInfo& activity) {
    // Without the reset, the goal of an earlier call would be taken for the outcome of this one.
    AutoPathManager::Instance().Reset();
    asked.clear();
    DailyActivityEntrance::Open(activity);
    // The cast gives null both when there is no trip and when its target is not an NPC, and then
    // the page name counts.
    const auto* goal = dynamic_cast<AutoPathTarget_Npc*>(AutoPathManager::Instance().CurrentTrip().target.get());
    return goal ? fmt::format("npc {}", goal->npcId) : asked;
  }

  std::string asked;
};
}

TEST_F(DailyActivities, LeadToTheirPagesAndSomeOnlyOutOfDanger) {
  // For the arena a modulePage that reads as a number names an NPC, "four" leads nowhere, and none
  // at all opens the page. The solo sweep pays no heed to its "4".
  const struct {
    msg::DailyActivityInfo activity;
    // An empty inDanger, the default, means that the activity is refused in a PvP area. A null
    // switchName means that it has no switch to wait for.
    const char *leadsTo, *inDanger = "", *switchName = nullptr;
  } cases[] = {
      {{.moduleIndex = Module::DAILY_PERSON_TASK}, "ActivityDailyTaskPersonPage"},
      {{.moduleIndex = Module::DAILY_TEAM_TASK, .leftTimes = 1}, "ActivityDailyTaskTeamPage"},
      {{.moduleIndex = Module::ARENA_TYPE}, "ArenaPage"},
      {{.moduleIndex = Module::ARENA_TYPE, .modulePage = "4"}, "npc 4"},
      {{.moduleIndex = Module::ARENA_TYPE, .modulePage = "four"}, ""},
      {{.moduleIndex = Module::SOLO_SWEEP_TYPE, .modulePage = "4"}, "CopyPage"},
      {{.moduleIndex = Module::SECRETPLACEFIGHT, .isOpen = 1}, "SecretPlaceFightPage"},
      {{.moduleIndex = Module::WORLD_PERSON_BOSS_TYPE}, "WorldBossPage", "WorldBossPage"},
      {{.moduleIndex = Module::CRAWL_TOWER_TYPE}, "CrawlTowerPage", "CrawlTowerPage", "CrawlTower"},
      {{.moduleIndex = Module::ULTIMATE_CHALLENGE},
       "Challenge/UltimateChallenge",
       "Challenge/UltimateChallenge",
       "UltimateChallenge"},
      {{.moduleIndex = Module::EXPEDITION_TYPE}, ""},
  };
  for (const auto& [activity, leadsTo, inDanger, switchName] : cases) {
    SCOPED_TRACE(activity.moduleIndex);
    if (switchName) {
      // With its switch still off the activity opens nothing, whether in danger or not.
      EXPECT_EQ(Enter(activity), "");
      SwitchOn(switchName);
    }
    for (const bool danger : {true, false}) {
      GamePlayerManager::Instance().PlayerObj->isInPvpArea = danger;
      EXPECT_EQ(Enter(activity), danger ? inDanger : leadsTo);
    }
  }
}

TEST_F(DailyActivities, TasksThatTheBarPointsAtAreFetchedFromTheirNpc) {
  TaskLogic::Instance().SetShowDailyTaskTeamTaskHint(true);
  // The same activity opens ActivityDailyTaskTeamPage when the hint is not shown, as the table
  // above has it.
  EXPECT_EQ(Enter({.moduleIndex = Module::DAILY_TEAM_TASK, .leftTimes = 1}), "npc 4");
  EXPECT_EQ(TaskLogic::Instance().FocusingTownLeftBarItemType, TownLeftBarTaskListItemType::DailyTaskTeamHint);
}

TEST_F(DailyActivities, TheWayToTheSeaClosesTheirPageOnlyIfItIsTaken) {
  int closed = 0;
  EventManager::AddEventListener(CommonEvent::CLOSE_DailyActivityPage, Callback<void()>([&] { ++closed; }));
  Given(TableConfig::kraEntranceNPC, npc);
  EXPECT_EQ(Enter({.moduleIndex = Module::KRA_TYPE}), "");
  SwitchOn("Kra");
  EXPECT_EQ(Enter({.moduleIndex = Module::KRA_TYPE}), "npc 4");
  // No NPC has the id 404, so no trip begins. Of the three tries only the second sets out, and the
  // page is told to close once.
  Given(TableConfig::kraEntranceNPC, 404);
  EXPECT_EQ(Enter({.moduleIndex = Module::KRA_TYPE}), "");
  EXPECT_EQ(closed, 1);
}

TEST_F(DailyActivities, TheUnionsBountyOffersAUnionToWhoHasNone) {
  SwitchOn("UnionBountyBoss");
  EXPECT_EQ(Enter({.moduleIndex = Module::UNION_BOUNTY}), "");
  // Without a union a question is put instead of a page, and its button needs a frame to be there.
  // Pressing it asks for the page directly, so `asked` is read without Enter.
  Frames(1);
  Press("BtnOK");
  EXPECT_EQ(asked, "UIUnionListPage");
  Data<UnionData>().unionId = 7;
  EXPECT_EQ(Enter({.moduleIndex = Module::UNION_BOUNTY}), "UnionBounty/UnionBountyMainPage");
}
