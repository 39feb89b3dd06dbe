/*
 * Checks how the shared walking helpers choose a destination and what ends a trip. The fixture
 * fills small tables of scenes, areas and NPCs, places a level 30 player at an open town, and then
 * calls helpers that set a target on AutoPathManager. No walking is simulated: Goal reads the
 * current target as text and End reports an arrival, which lets the helper's next step run. The
 * last tests cover the field fight refusals and the minimap's coordinates and icons. Tables,
 * player and caches have to be in place before a helper is called.
 */
#include "common/Walks.h"

#include <gmock/gmock.h>

#include "battle/BattleManager.h"
#include "common/Journeys.h"
#include "common/MiniMap.h"
#include "common/PageShortcuts.h"
#include "common/SceneChecks.h"
#include "data/player/SceneInfoData.h"
#include "data/player/StaticData.h"
#include "data/scenes/SceneNpcExtraData.h"
#include "features/team/TeamData.h"
#include "framework/events/EventManager.h"
#include "kit/game/GivenObjects.h"
#include "kit/game/GivenPlayer.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "queries/TableSceneBlo.h"
#include "scene/Events.h"
#include "scene/objects/GameMonsterManager.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneManager.h"
#include "startup/LoginLife.h"
#include "tables/TableText.h"

using namespace CommonMethod;
using testing::Contains;

namespace {
// The scene closed is neither opened nor visited in SetUp, so a search that returns its NPC has
// ignored reachability.
constexpr int town = 1, field = 2, cooks = 1007, closed = 9;
constexpr int teamTasks = msg::NpcType::DAILY_TASK_TEAM_NPC;

struct Walks : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenRows(tableTextDao, {"Tip|Notice", "FieldFreedAreaTips|Not here", "springcookover|It is over",
                             "AutoGo_ToNpc|To {0}", "text_task_daily_task_team_low_level_npc_tip|Too low: {0}"});
    // The ids follow scene and position, so 12 is the town's position 2. The searches below start
    // from 0, 0, which makes centerX the distance: 5 beats 50 in the town, and the missing centerX
    // of area 22 beats 90 in the field.
    GivenRows(tableSceneAreaDao, {{.id = 11, .sceneId = town, .positionId = 1, .centerX = 50},
                                  {.id = 12, .sceneId = town, .positionId = 2, .centerX = 5},
                                  {.id = 21, .sceneId = field, .positionId = 1, .centerX = 90},
                                  {.id = 22, .sceneId = field, .positionId = 2},
                                  {.id = 71, .sceneId = cooks, .positionId = 1},
                                  {.id = 91, .sceneId = closed, .positionId = 1}});
    // The field's default is position 2, not its first row, so that a trip to area 22 proves that
    // this table was read.
    GivenRows(tableSceneExtraDao, {{.id = field, .defaultPosId = 2}, {.id = cooks, .defaultPosId = 1}});
    // Row order matters, because a search outside the player's scene takes the first match. The
    // unreachable NPC 1 stands first to show that it is skipped.
    GivenRows(tableSceneNpcDao, {{.id = 1, .sceneId = closed, .positionId = 1, .type = teamTasks},
                                 {.id = 2, .sceneId = field, .positionId = 1, .type = teamTasks},
                                 {.id = 3, .sceneId = field, .positionId = 2, .type = teamTasks},
                                 {.id = 4, .sceneId = town, .positionId = 1, .type = teamTasks},
                                 {.id = 5, .sceneId = town, .positionId = 2, .type = teamTasks},
                                 {.id = 5537, .sceneId = cooks, .positionId = 1}});
    // NPCs 1 and 5 have no range, and a search that checks levels never returns them in the cases
    // below.
    GivenRows(tableSceneNpcExtraDao, {{.id = 2, .dailyTaskLevelRanges = "10-15"},
                                      {.id = 3, .dailyTaskLevelRanges = "10-19"},
                                      {.id = 4, .dailyTaskLevelRanges = "25-40"}});
    GivenPlayer({.level = 30});
    // Has to follow the rows above, since the level ranges are searched through this cache.
    SceneNpcExtraData::Instance().RebuildNpcExtraDataCache();
    Data<SceneInfoData>().openSceneMapIds = {town, field, cooks};
    // The town alone counts as visited. The field and the cook's scene are open but can't be
    // teleported to.
    Data<SceneInfoData>().visitedSceneIds = {town};
    scene->SceneID = town;
    SceneManager::Instance().currentScene = scene;
    GivenHost();
  }

  // A cast of a null target gives null again, so a missing trip falls through both casts and reads
  // "none".
  static std::string Goal() {
    const AutoPathTarget* target = AutoPathManager::Instance().CurrentTrip().target.get();
    if (const auto* npc = dynamic_cast<const AutoPathTarget_Npc*>(target)) return fmt::format("npc {}", npc->npcId);
    const auto* area = dynamic_cast<const AutoPathTarget_SceneArea*>(target);
    return area ? fmt::format("area {}", area->sceneAreaId) : "none";
  }
  // Stands in for the end of the walk. The type matters to the callbacks: a trip that ended by
  // Teleport or Fail is not an arrival on foot.
  static void End(AutoPathResultType type = AutoPathResultType::Direct) {
    AutoPathManager::Instance().SetPlayerAutoPathTargetArrived({type});
  }

  std::shared_ptr<SceneBase> scene = std::make_shared<SceneBase>();
};
}

TEST_F(Walks, FindTheNearestNpc) {
  const struct {
    const char* why;
    int sceneId;
    NpcSearch search;
    // 0 stands for no NPC, as FieldOr falls back to it when the search returns nothing.
    int npcId;
  } cases[] = {
      {"the nearer of this scene", town, {}, 5},
      {"elsewhere the first that can be reached", cooks, {}, 2},
      {"none in this scene", cooks, {.onlyCurrentScene = true}, 0},
      {"in a visited scene", cooks, {.onlyTeleportable = true}, 4},
      {"who serves the player's level", field, {.checkLevelRange = true}, 4},
      {"the nearer of two who do", field, {.checkLevelRange = true, .levelOverride = 12}, 3},
      {"else the highest below", town, {.checkLevelRange = true, .levelOverride = 22}, 3},
      {"never one above", town, {.checkLevelRange = true, .levelOverride = 9}, 0},
  };
  // Without an override the player's level 30 counts, and only NPC 4 with 25-40 fits it. Level 12
  // fits NPCs 2 and 3, and 3 is nearer. Level 22 fits nobody, so the range ending at 19 wins over
  // the one ending at 15. Level 9 lies below all the ranges and finds nobody.
  for (const auto& [why, sceneId, search, npcId] : cases) {
    EXPECT_EQ(FieldOr(GetTableNearestNpcByType(teamTasks, sceneId, 0, 0, search), &TableSceneNpc::id, 0), npcId) << why;
  }
}

TEST_F(Walks, ClickTheNpcOnlyAfterReallyArriving) {
  std::vector<int> clicked;
  EventManager::AddEventListener(CommonEvent::On_ClickNpc,
                                 Callback<void(Npc*)>([&](Npc* npc) { clicked.push_back(npc->npcId); }));
  // NPC 404 has no table row, so no trip begins.
  AutoGoToNpcAndClick(404);
  EXPECT_EQ(Goal(), "none");
  AutoGoToNpcAndClick(4);
  End();  // nobody is there
  GivenNpc(4);
  AutoGoToNpcAndClick(4);
  // The NPC is present now, so it is the Teleport result alone that keeps the click from
  // happening.
  End(AutoPathResultType::Teleport);
  EXPECT_TRUE(clicked.empty());
  AutoGoToNpcAndClick(4);
  End();
  EXPECT_EQ(clicked, std::vector{4});
}

TEST_F(Walks, AScenesFirstVisitIsOnFoot) {
  // The player is already in the town, so there is nowhere to go. The field is open but not yet
  // visited, so the trip leads to its default position 2, which is area 22.
  Transfer2SceneWithBar(town);
  EXPECT_EQ(Goal(), "none");
  Transfer2SceneWithBar(field);
  EXPECT_EQ(Goal(), "area 22");
}

TEST_F(Walks, AFightOfTheCompetitionEndsTheTrip) {
  // The manager has to be running before the fight is announced, and is shut down at the end so
  // that later tests start without it.
  BattleManager::Instance().Initialize();
  AutoGoToNpc(4);
  OnLadderCompetitionFight();
  EXPECT_EQ(Root().fight.curFightType, 28);
  EXPECT_EQ(Goal(), "none");
  BattleManager::Instance().Uninitialize();
}

TEST_F(Walks, ATripDoesNotOutliveItsConnection) {
  LogicModuleManager::InitializeAllModules();
  AutoGoToNpc(4);
  // Resetting the modules has to clear the target that AutoPathManager holds, or the walk would go
  // on in the next session.
  LogicModuleManager::ResetAllModules();
  EXPECT_EQ(Goal(), "none");
  LogicModuleManager::UnInitializeAllModules();
}

TEST_F(Walks, TheTripToTheCookGoesOnFromItsScene) {
  ComeToSpringCookNPC();
  EXPECT_EQ(Goal(), "area 71");
  // Arriving at area 71 starts the second leg by itself. The NPC is created before the second
  // arrival, whose tip shows on the following frame.
  End();
  EXPECT_EQ(Goal(), "npc 5537");
  GivenNpc(5537);
  End();
  Frames(1);
  EXPECT_THAT(Texts(), Contains("It is over"));
}

TEST_F(Walks, ATeamGoesWhereItsLowestMemberIsServed) {
  GoToCrusadeFight();
  EXPECT_EQ(Goal(), "npc 4");
  // Drops the first trip, so that the "none" expected further down speaks for the team's call.
  End(AutoPathResultType::Fail);

  const auto member = [](int64_t id, std::string name, int level) {
    return msg::TeamMember{.playerId = id, .playerName = name, .playerLevel = level};
  };
  Data<TeamData>().currentTeam =
      msg::Team{.members = {member(1001, "Me", 30), member(2, "Al", 26), member(3, "Bo", 18), member(4, "Cy", 19)}};
  // This local hides the scene constant of the same name.
  bool closed = false;
  GoToCrusadeFight([&] { closed = true; });
  Frames(1);
  EXPECT_TRUE(closed);
  // Bo at 18 is the lowest. Cy at 19 is also below the 25 that NPC 4 asks for, but the tip names
  // just the lowest member. The callback has run by now, while the trip waits for BtnOK and then
  // goes to NPC 3, whose range 10-19 includes 18.
  EXPECT_THAT(Texts(), Contains("Too low: [Bo]"));
  EXPECT_EQ(Goal(), "none");
  Press("BtnOK");
  EXPECT_EQ(Goal(), "npc 3");
}

TEST_F(Walks, FightsAreRefusedOnTheFieldOnly) {
  // Being in the PvP area is not enough for a refusal; the scene must also be of the wild type.
  // True means refused here, whatever the names suggest.
  GamePlayerManager::Instance().PlayerObj->isInPvpArea = true;
  EXPECT_FALSE(IsInFieldAndCanFight_or_IsInTeam());
  scene->SceneType = msg::SceneMapTypeEnum::MAP_TYPE_WILD;
  // Passing false gives the same answer without the tip, which the next check relies on.
  EXPECT_TRUE(IsInFieldAndCanFight(false));
  Frames(1);
  EXPECT_THAT(Texts(), testing::Not(Contains("Not here")));
  EXPECT_TRUE(IsInFieldAndCanFight_or_IsInTeam());
  Frames(1);
  EXPECT_THAT(Texts(), Contains("Not here"));
}

TEST_F(Walks, MapsShowPlacesAndMarkers) {
  GivenRows(tableSceneClientDao, {{.id = town,
                                   .sceneName = "town",
                                   .sceneResName = "town",
                                   .mapSizeX = 200,
                                   .mapSizeZ = 100,
                                   .minimapOriginX = 50,
                                   .minimapOriginY = 20}});
  // The height 5 is lost on the map, so the way back gives a height of 0.
  EXPECT_EQ(ScenePosToMiniMapDisplayPos(town, {0, 5, 0}), Vec2(50, 30));
  EXPECT_EQ(MiniMapDisplayPosToScenePos(town, {50, 30}), Vec3());

  // Joins the map icon, the list icon and the depth. Null gives two empty names and depth 0, hence
  // the two leading spaces in the last check.
  const auto marker = [](const GameObj* object) {
    return fmt::format("{} {} {}", GetMiniMapObjSpriteName(object), GetMiniMapEntityListSpriteName(object),
                       GetMiniMapObjDepth(object));
  };
  Npc& smith = GivenNpc(4);
  smith.npcType = msg::NpcType::SMELTING;
  EXPECT_EQ(marker(&smith), "UI_map_icon_taofa UI_map_icon_tiejiangpu 602");
  // A task mark takes precedence over the icons of the NPC's type and raises the depth from 602 to
  // 603.
  smith.taskMark = TaskMark::SideHandOverable;
  EXPECT_EQ(marker(&smith), "UI_map_icon_wenhao_yellow UI_map_npc_jierenwu 603");
  Monster& wanted = *GameMonsterManager::Instance().CreateObj({});
  wanted.MsType = msg::MonsterType::BOUNTY_HUNT_BOSS;
  EXPECT_EQ(marker(&wanted), "UI_map_icon_hongming UI_map_npc_duihua 0");
  // The presence of this data alone changes the monster's map icon; its list icon and depth stay.
  wanted.M_AI_Data.emplace();
  EXPECT_EQ(marker(&wanted), "UI_zhujiemian_item_boss UI_map_npc_duihua 0");
  EXPECT_EQ(marker(GameObjManager::GetHostPlayer()), "UI_map_icon_ziji_s UI_map_npc_duihua 1000");
  EXPECT_EQ(marker(nullptr), "  0");
}
