/*
 * Follows a scene through its whole life: the handshake with the server, loading, entry, change
 * and destruction, and what battles, stories and broken connections do in between. Tests start an
 * entry through SceneManager or by a pushed server message, or let GivenScene do it all. They then
 * compare the events heard, the message ids sent and the objects left. HeardEvents records from
 * the call of Hear on, and Take is called between phases to start afresh. Two small pages and a
 * scene class are registered here for the tests to use.
 */
#include "battle/BattleViewManager.h"
#include "battle/Events.h"
#include "battle/FightType.h"
#include "data/Events.h"
#include "data/player/StaticData.h"
#include "data/union/UnionData.h"
#include "engine/bundles/FindAsset.h"
#include "engine/routines/Routines.h"
#include "engine/scenes/Scenes.h"
#include "features/tasks/Events.h"
#include "features/tasks/TaskData.h"
#include "features/union/manor/UnionManor.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/game/GivenHeartbeat.h"
#include "kit/game/HeardEvents.h"
#include "kit/game/InScene.h"
#include "kit/GivenRows.h"
#include "local_servers/state/Player.h"
#include "protocol/battle.h"
#include "protocol/login.h"
#include "protocol/task.h"
#include "protocol/union_buildings.h"
#include "render/cameras/CameraController.h"
#include "scene/Events.h"
#include "scene/IScenePage.h"
#include "scene/kinds/SceneTown.h"
#include "scene/navigation/PathUtil.h"
#include "scene/NetSceneReference.h"
#include "scene/objects/GameKraPlayerManager.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/SceneFactory.h"
#include "scene/SceneUnion.h"
#include "startup/Events.h"
#include "startup/GameMain.h"
#include "startup/LoginLife.h"
#include "story/Events.h"
#include "story/PlotManager.h"
#include "tables/TablePlot.h"
#include "tables/TablePlotEpisodeStep.h"
#include "tables/TableScene.h"
#include "tables/TableSceneClient.h"
#include "tables/TableSceneNpc.h"
#include "tables/TableUnionBuildingLev.h"
#include "ui/pages/QXPage.h"

using namespace CommonEvent;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {
// Plays no tween but keeps the last order it was given, so a test can see whether the scene wanted
// its page hidden.
struct QuayPage : QXPage, IScenePage {
  bool isHidden = false;
  void PlayHideTween(bool hide, bool) override { isHidden = hide; }
};
PageClass<QuayPage> quayPageEntry{"QuayPage", ScenePage};
struct LedgerPage : QXPage {};
PageClass<LedgerPage> ledgerPageEntry{"LedgerPage", FullPage};

struct SceneQuay : SceneBase {
  std::string_view PageName() const override { return "QuayPage"; }
};
constexpr auto quayType = msg::SceneMapTypeEnum::MAP_TYPE_UNIONMAIN;  // which has no class
// Registering happens before the tests run. A test that gives the town's row this type gets a
// SceneQuay with QuayPage on its next entry.
SceneClass<SceneQuay> sceneQuayEntry{quayType};

struct SceneLifeTest : InScene {
  HeardEvents events;

  // Calls the set-up of Paged and passes over that of InScene. So the world stands ready but no
  // scene has been entered, and each test can change tables first and watch the first entry
  // itself.
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(Paged::SetUp());
    GivenWorld();
    tableSceneClientDao.GetById(town)->sceneEvent = 0;  // what its stories need comes a moment later
  }
  // Keeps the order in which the server got the messages, repeats included. The set only says
  // which ids matter, so other traffic cannot disturb a comparison.
  std::vector<int> Sent(std::set<int> ids) const {
    std::vector<int> sent;
    for (const Message& message : server.Received()) {
      if (ids.contains(message.Id())) sent.push_back(message.Id());
    }
    return sent;
  }
  // Counts what the scan over the object managers reaches, so tests can compare before and after
  // and find objects left behind or lost.
  static int CountObjects() {
    int count = 0;
    GameObjManager::TriggerObjScanAll([&] { ++count; });
    return count;
  }
};

struct DrawnScenesTest : Paged {};
}

TEST_F(SceneLifeTest, TheHandshakeBringsThePlayerIntoTheTown) {
  events.Hear(On_ReceiveSCScenePreEnter, ON_SE_SceneResLoadFinish, On_MainPlayerCreate, ON_SceneCreateObjectFinish,
              HideLoading, On_SceneEntered);
  int handled = 0;
  SceneManager::RequestBack2PreScene([&] { ++handled; });
  ASSERT_TRUE(UntilEntered());
  EXPECT_THAT(Sent({2034, 1070, 2501, 2000}), ElementsAre(2034, 1070, 2501, 2000));
  EXPECT_THAT(events.Take(), ElementsAre(On_ReceiveSCScenePreEnter, ON_SE_SceneResLoadFinish, On_MainPlayerCreate,
                                         ON_SceneCreateObjectFinish, HideLoading, On_SceneEntered));
  EXPECT_TRUE(dynamic_cast<SceneTown*>(&TheScene()) && TheScene().SceneObjectRoot);
  EXPECT_EQ(TheHost().TPosition(), TInt3(100'000, 0, 40'000));
  EXPECT_EQ(GameNpcManager::Instance().FindNpcByNpcId(100101)->ObjName, "Harbour master Ilo");

  GivenScene(town);
  // The callback belongs to the one request. The second entry must not call it again, or the count
  // would be 2.
  EXPECT_EQ(handled, 1);
}

TEST_F(SceneLifeTest, EachSceneSetsTheClockOnce) {
  GivenScene();
  server.Push(msg::SCSyncTime{.serverTime = TheClock().UnixMilliseconds() + 1000});
  // A frame of no length lets the message arrive while the clock stands still, so the difference
  // is exactly the 1000 ms.
  Frames(1, 0);
  EXPECT_EQ(ServerTimerTool::CurrentUTCJavaTime() - TheClock().UnixMilliseconds(), 1000);
  SceneManager::RequestBack2PreScene();
  ASSERT_TRUE(UntilEntered());
  EXPECT_THAT(Sent({1070}), ElementsAre(1070));
}

TEST_F(SceneLifeTest, AnotherLineKeepsTheMapAndThePlace) {
  GivenScene();
  TheHost().AutoPathTo(TInt3(Vec3{103, 0, 40}));
  Advance(1);
  const SceneBase* scene = &TheScene();
  // Handles tell survivors from newcomers: the map's must still be valid after the change of line,
  // and that of the old player must not, because he is made anew.
  const Handle<Node> map = scene->SceneObjectRoot;
  const Handle<Player> before = TheHost();
  const int objects = CountObjects();
  events.Hear(On_SceneDestroy);
  SceneManager::TransferSceneWithBar(TransferType::Transfer_Line, 3, 0, true);
  ASSERT_TRUE(UntilEntered());
  EXPECT_TRUE(&TheScene() == scene && map && !before);
  EXPECT_EQ(TheScene().LineID, 3);
  EXPECT_EQ(CountObjects(), objects);
  EXPECT_NEAR(TheHost().Position().x, 103, 0.01);

  TheScene().Destroy();
  TheScene().Destroy();
  // Covers the transfer and both calls of Destroy: two events in all, not three.
  EXPECT_EQ(events.Take().size(), 2u);
  EXPECT_EQ(TheScene().SceneID, town);
}

TEST_F(SceneLifeTest, OfScenesThatAreNamedWhileOneLoadsOnlyTheLastIsEntered) {
  events.Hear(On_SceneEntered, ON_SE_SceneResLoadFinish);
  // The sample world is sent to the sea as well, so that the server agrees with the last of the
  // three messages. They are pushed without a frame in between, and resources may finish loading
  // just once.
  sample::WorldOf(server).GoTo(sea);
  for (const int id : {town, field, sea}) server.Push(msg::SCScenePreEnter{.sceneMapId = id});
  ASSERT_TRUE(UntilEntered());
  Advance(1);
  EXPECT_THAT(events.Take(), ElementsAre(ON_SE_SceneResLoadFinish, On_SceneEntered));
  EXPECT_EQ(TheScene().SceneID, sea);
  // At sea the player is kept by the manager for ships, and the one for walkers must hold none.
  EXPECT_EQ(GameObjManager::GetHostPlayer(), GameKraPlayerManager::Instance().PlayerObj.Get());
  EXPECT_TRUE(GameObjManager::GetHostPlayer() && !GamePlayerManager::Instance().PlayerObj);
}

TEST_F(SceneLifeTest, APageThatABattleBeganFromComesBackOverTheScenesOwn) {
  // The type is changed before the entry, because it decides which scene class is made.
  tableSceneDao.GetById(town)->type = quayType;
  GivenScene();
  auto& pages = PageManager::Instance();
  EventManager::TriggerEvent(On_NpcDialogStart, 100101, 1001001);
  // The dialogue hides the scene's page without closing it.
  EXPECT_TRUE(pages.GetPage<QuayPage>()->isHidden);
  OpenPage("LedgerPage");
  EventManager::TriggerEvent(On_BeginBattle);
  Frames(1);
  EXPECT_FALSE(pages.CurrentPage() || TheHost().visible());

  GivenScene();
  // The page from before the battle returns alone. The scene's own page is held back until that
  // one is closed, and opens after it.
  EXPECT_TRUE(pages.IsOpen("LedgerPage") && !pages.IsOpen("QuayPage") && TheHost().visible());
  ClosePage("LedgerPage");
  Advance(1);
  EXPECT_TRUE(pages.IsOpen("QuayPage"));

  // The field has a type and page of its own, so the quay's page must not follow the player there.
  GivenScene(field);
  EXPECT_FALSE(pages.IsOpen("QuayPage"));
}

TEST_F(SceneLifeTest, TheFirstEntryWaitsForItsPlotAndIsGreetedOnce) {
  // The rows form a chain: the town names plot sequence 3, the plot in it names episode 7, and
  // that episode has a single step. isOnlyOnce keeps it from playing again on later entries.
  GivenRows(tablePlotDao,
            {{.id = 31, .plotSeqId = 3, .plotStepID = 1, .plotType = 2, .plotParam1 = "7", .isOnlyOnce = 1}});
  GivenRows(tablePlotEpisodeStepDao, {{.PlotEpisodeStepId = 1, .PlotEpsiodeId = 7, .Step = 1, .Content = "Captain!"}});
  tableSceneClientDao.GetById(town)->firstEnterPlotSeqId = 3;
  Root().login.isReturnPlayer = Root().login.isNotGotReturnSignReward = true;
  PlotManager::Instance().Init();
  events.Hear(On_SceneEntered);
  SceneManager::RequestBack2PreScene();
  ASSERT_TRUE(Until([] { return PlotManager::Instance().IsPlayingPlotSequences(); }));
  Advance(1);
  // While the plot plays the entry is held open: no entered state, no town page and no event.
  EXPECT_FALSE(TheScene().HasEntered() || PageManager::Instance().IsOpen("TownPage") || !events.Take().empty());
  PlotManager::Instance().SkipCurrentPlotSequences(true);
  const auto isGreeted = [] {
    // Cleared at every look, since Until asks many times and the field may have been filled in the
    // meantime.
    TaskData::Instance().chapterInfo = nullptr;  // who has just begun is not
    return PageManager::Instance().IsOpen("PlayerReturnSignInTempPage");
  };
  ASSERT_TRUE(Until(isGreeted));
  ClosePage("PlayerReturnSignInTempPage");

  GivenScene(field);
  GivenScene(town);
  Advance(3);
  // Three events for three entries: the one after the plot, then the field and the town again. The
  // greeting must not come with the later ones.
  EXPECT_THAT(events.Take(), ElementsAre(On_SceneEntered, On_SceneEntered, On_SceneEntered));
  EXPECT_FALSE(isGreeted());
}

TEST_F(SceneLifeTest, ThePageThatABattlePointedToOpensOnceAndAfterABrokenOffBattle) {
  // Set as if a battle had just pointed the player to a page. The reconnect below brings up a
  // battle as well, which goes first.
  NetSceneReference::Instance().lastFightType = BattleSkipType::LevelUpHero;
  server.Push(msg::SCFightReconnect{
      .room = msg::FightRoom{.roomUid = 9, .roomType = std::to_underlying(FightType::FieldPveCopy)}});
  Frames(2);
  GivenScene();
  const auto isOpen = [] { return PageManager::Instance().IsOpen("UIFormationPage"); };
  // On the first entry the battle is still on, so the page waits. It opens with the second entry,
  // and the third proves that the pointer was used up.
  EXPECT_TRUE(BattleViewManager::enabled() && !isOpen());
  GivenScene();
  EXPECT_TRUE(!BattleViewManager::enabled() && isOpen());
  ClosePage("UIFormationPage");
  GivenScene();
  EXPECT_FALSE(isOpen());
}

TEST_F(SceneLifeTest, TheManorShowsWhatIsBeingBuiltAndWhereToRepair) {
  tableSceneDao.GetById(town)->type = msg::SceneMapTypeEnum::MAP_TYPE_UNIONMANOR;
  // The harbour master becomes the one who leads to the donation page, and so the one to be marked
  // when the server says that repairs are possible.
  tableSceneNpcDao.GetById(100101)->eventArgs = "pageName:UnionActivityDonatePage";
  GivenRows(tableUnionBuildingLevDao, {{.id = 1,
                                        .buildingType = msg::UnionBuilding::UNION_SHOP,
                                        .level = 2,
                                        .upGradingPath = "shop",
                                        .showObstacle = "fence",
                                        .hideObstacle = "gap"}});
  server.Reply(msg::SCGetUnionRepairState{.isOpen = 1, .canRepair = 1});
  GivenScene();
  const Npc& carpenter = *GameNpcManager::Instance().FindNpcByNpcId(100101);
  EXPECT_TRUE(Until([&] { return carpenter.taskMark == TaskMark::SideAcceptable; }));
  // Refreshing the tasks sets marks of its own. The repair mark has to survive both this call and
  // the event after it.
  GameNpcManager::Instance().RefreshTaskStates();
  EventManager::TriggerEvent(ON_TASK_TASKLIST_UPDATE);
  EXPECT_EQ(carpenter.taskMark, TaskMark::SideAcceptable);

  // The site must be found as Models, shengji and then the upGradingPath of the row, so the nodes
  // are nested in that order.
  Node& site = MakeNode("shop", &MakeNode("shengji", &MakeNode("Models", TheScene().SceneObjectRoot)));
  std::string ways;
  TheScene().On(On_GameTriggerStory, [&](const std::string& way) { ways += way + " "; });
  for (const bool shown : {false, true}) {
    UnionManor::GetUnionScene()->UpdateUpgradingState(msg::UnionBuilding::UNION_SHOP, 2, shown);
    EXPECT_EQ(site.Active(), shown);
  }
  // Not being built tells the story of hideObstacle, which is gap, and being built that of
  // showObstacle, which is fence. The loop asks in that order.
  EXPECT_EQ(ways, "gap fence ");
  const auto tell = [](int state) {
    Data<UnionData>().UpdateBuildingInfo(
        msg::UnionBuilding::UNION_SHOP,
        msg::UnionBuildingInfo{.type = msg::UnionBuilding::UNION_SHOP, .buildLev = 3 - state, .upgradeState = state});
  };
  for (const int isUpgrading : {1, 0}) {
    tell(isUpgrading);
    EXPECT_EQ(site.Active(), isUpgrading == 1);
  }
}

TEST_F(SceneLifeTest, ALevelThatABattleBroughtIsToldOnceInTheNextScene) {
  GivenScene();
  events.Hear(ON_PlayerLevelUp);
  auto& me = sample::PlayerOf(server);
  ++me.info.level;
  me.Sync();
  Frames(2);
  // The new level has arrived but is not announced in the scene where it came. Of the two entries
  // that follow, just one may tell it.
  EXPECT_THAT(events.Take(), IsEmpty());
  GivenScene(field);
  GivenScene(town);
  EXPECT_THAT(events.Take(), ElementsAre(ON_PlayerLevelUp));
}

TEST_F(SceneLifeTest, WhoJoinsAndLeavesInTheStoryIsAnnounced) {
  GivenScene();
  events.Hear(CharactorJoin, CharactorLeave);
  // 0 means joining and 1 leaving. Each hero in the list gets an event of his own, so this first
  // message brings two.
  Push(msg::SCNoticeClientHeroChange{.heroIds = {112002, 112003}, .onOrOff = 0});
  Push(msg::SCNoticeClientHeroChange{.heroIds = {112002}, .onOrOff = 1});
  EXPECT_THAT(events.Take(), ElementsAre(CharactorJoin, CharactorJoin, CharactorLeave));
}

TEST_F(SceneLifeTest, ASceneThatDoesNotExistLeadsBackToTheLogin) {
  GivenScene();
  // The error must be announced beforehand, as the test expects it to be reported.
  ExpectError("there is no scene 77");
  Push(msg::SCScenePreEnter{.sceneMapId = 77});
  Frames(2);
  EXPECT_THAT(Texts(), Contains(T("sceneTransferException")));
}

TEST_F(SceneLifeTest, NoMoreAppearThanASceneCanHold) {
  GivenScene();
  const auto count = [] { return GamePlayerManager::Instance().GetCount(); };
  msg::SCSceneObjectAppear crowd;
  for (int i = 0; i < 7000; ++i)
    crowd.infos.push_back(Told(SceneObjectType::Player, 500'000 + i, {90, 0, 40}, msg::ScenePlayerObjectDetail{}));
  Push(crowd);
  // Of the 7000 sent, 5000 are taken and the rest dropped. When the first of them leaves, the last
  // of the crowd, 500'000 + 6999, can come in.
  EXPECT_EQ(count(), 5000);
  Push(msg::SCSceneObjectDisappear{.guids = {500'000}});
  Push(msg::SCSceneObjectAppear{.infos = {crowd.infos.back()}});
  EXPECT_TRUE(GamePlayerManager::Instance().FindObject(506'999)) << "there is room again";
}

// Whatever cuts an entry short, at whatever step: nothing goes on by itself, and the next entry is whole.
TEST_F(SceneLifeTest, AnEntryMayBeCutShortAtAnyStep) {
  // A battle, a new connection and leaving the world. Their order matters below, where the first
  // is told from the others by its address.
  const std::function<void()> cuts[] = {
      [] { EventManager::TriggerEvent(On_BeginBattle); },
      [] { GameMain::OnNetworkReconnect(); },
      [] { SceneManager::Instance().LeaveWorld(); },
  };
  GivenScene();
  Advance(1);
  // Taken after a second of rest, so that the counts are those of a settled scene.
  const int objects = CountObjects();
  const size_t routines = The<Routines>().Count();
  events.Hear(On_SceneEntered);
  for (const auto& cut : cuts) {
    // Cuts after 0 frames, then 1, 2 and so on, and stops after the first round in which the entry
    // was complete before the cut. So the cut falls into each frame of the entry once, however
    // many it takes.
    for (int frames = 0;; ++frames) {
      SCOPED_TRACE(fmt::format("cut {} after {} frames", &cut - cuts, frames));
      sample::WorldOf(server).GoTo(field);
      SceneManager::Instance().EnterScene(field);
      Frames(frames);
      // Take also empties the record, so an event heard below can come only from after the cut.
      const bool wasIn = !events.Take().empty();
      cut();
      Frames(12);
      EXPECT_THAT(events.Take(), ElementsAre());
      // A battle may leave the scene's objects standing. The other two cuts must clear them all.
      if (&cut != cuts) EXPECT_EQ(CountObjects(), 0);
      GivenScene(town);
      EXPECT_THAT(events.Take(), ElementsAre(On_SceneEntered));
      EXPECT_EQ(CountObjects(), objects);
      if (wasIn) break;
    }
  }
  Advance(1);
  // Compared once after all the rounds: a routine left over by any cut would add up here.
  EXPECT_LE(The<Routines>().Count(), routines);
}

TEST_F(DrawnScenesTest, ABrokenMeshIsNamedAndThePlayerCanTravelOn) {
  GivenWorld(Ground::Drawn);
  // The mesh is looked up by the scene's name, so this name leads to navigation/lost_nav, which
  // the next line makes missing.
  tableSceneClientDao.GetById(InScene::town)->sceneName = "lost";
  TheAssetSources().missing.insert("navigation/lost_nav");
  AllowErrors();
  ExpectError("navigation/lost_nav");
  GivenScene();
  TheHost().AutoPathTo(TInt3(Vec3{110, 0, 40}));
  Advance(1);
  // Without a mesh there is no path, so the order to walk is dropped and the player stays idle.
  // Travelling must still work.
  EXPECT_TRUE(TheHost().InState(MoveState_Idle));
  SceneManager::TransferSceneWithBar(TransferType::Transfer_Scene, InScene::sea, 0, true);
  EXPECT_TRUE(Until([] { return TheScene().SceneID == InScene::sea && TheScene().HasEntered(); }));
}

// Those that modes choose for themselves come later.
TEST_F(SceneLifeTest, EachKindOfSceneHasItsFollowCamera) {
  std::set<int> seen;
  for (TableSceneClient* scene : tableSceneClientDao) scene->firstEnterPlotSeqId = 0;  // nobody is there to listen
  for (const TableScene* scene : tableSceneDao) {
    // Takes the first scene of each type and skips the rest, as the camera is checked by type.
    if (!seen.insert(scene->type).second) continue;
    GivenScene(scene->id);
    const bool sails = scene->type == msg::SceneMapTypeEnum::MAP_TYPE_KRA;
    const CameraController& camera = *CameraController::Instance();
    EXPECT_EQ(camera.CameraModel(), sails ? ControlCameraModel::SeaArea : ControlCameraModel::Default) << scene->name;
    EXPECT_EQ(*camera.ParrentOffset == (Vec3{20, 19, -12}), sails) << scene->name;
  }
  // Guards the loop itself: with fewer than nine types the checks above would prove too little.
  EXPECT_GT(seen.size(), 8u);
}

TEST_F(SceneLifeTest, AServerThatKeepsThePlayerOutIsAskedOnlyOnceMore) {
  int asked = 0;
  server.Answer([&asked](const msg::CSSceneEnter&) {
    // The two ways to be kept out: the first request is refused outright, the second is answered
    // with a result of 7. Both must be reported, hence the two expected errors, and no third
    // request may follow.
    if (asked++ == 0) throw Refusal{"Not now."};
    return msg::SCSceneEnter{.result = 7};
  });
  ExpectError("keeps the player out");
  ExpectError("keeps the player out");
  SceneManager::RequestBack2PreScene();
  Advance(2);
  EXPECT_THAT(Sent({2034}), ElementsAre(2034, 2034));
  // Nothing half entered may remain once the attempts are given up.
  EXPECT_FALSE(SceneManager::Instance().currentScene);
  EXPECT_THAT(Texts(), testing::Contains(T("sceneTransferException")));
}

TEST_F(SceneLifeTest, TheServerRaisesSceneEventsByName) {
  GivenScene();
  Push(msg::SCSceneTriggerEvent{
      {msg::SceneEvent{.eventName = "Nonsense"},
       msg::SceneEvent{.eventName = "OpenPage", .eventArgs = "pageName:LedgerPage|pageArgs:7"}}});
  ASSERT_TRUE(PageManager::Instance().IsOpen("LedgerPage"));
  Push(msg::SCSceneTriggerEvent{{msg::SceneEvent{.guid = TheHost().GUID, .eventName = "Challenge"}}});
  Frames(1);
  // The event's guid is passed on to the battle request, so the server learns who is challenged.
  EXPECT_EQ(server.Last<msg::CSScenePreBattle>()->guid, TheHost().GUID);
}

// The server knows no meshes: whatever it places, and wherever it sends them, must be ground that can be walked.
TEST_F(DrawnScenesTest, EverybodyStandsAndStrollsOnTheMesh) {
  for (const int id : {InScene::town, InScene::field, InScene::sea}) {
    GivenScene(id, Ground::Drawn);
    // Remembers who was already reported, so that one who stands wrong for many rounds fails the
    // test once.
    std::set<int64_t> astray;
    for (int second = 0; second < 25; ++second) {
      sample::WorldOf(server).Step();
      // Four frames of a quarter second make one second for each step of the sample world, so its
      // people have time to walk where they were sent.
      Frames(4, 0.25);
      if (second == 3) Draw(TheScene().SceneName);
      GameObjManager::TriggerObjScanAll([&](GameObj& object) {
        // The order counts: whoever stands on walkable ground is passed over before the insert,
        // and can still be reported if he strays later.
        if (PathUtil::Instance().InWalkableArea(object.TPosition()) || !astray.insert(object.GUID).second) return;
        ADD_FAILURE() << object.ObjName << " at " << object.TPosition().ToString();
      });
    }
  }
}
