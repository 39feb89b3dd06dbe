/*
 * Checks a raid level that the client runs by itself: reading its description, and its monsters,
 * hazards, buffs and spawning caves. RunMapTest lets a pushed message lead from the field into the
 * cove, so its tests begin inside a loaded level and find units by object name. CaveTest builds a
 * cave by hand instead, and the LevelConfigTest cases need no scene. Results are read from game
 * state, from events gathered in heard and from messages recorded by the server, so listeners have
 * to be in place before the step under test.
 */
#include <random>

#include "battle/Events.h"
#include "data/player/StaticData.h"
#include "engine/art/ArtLibrary.h"
#include "engine/art/stages/WalkGrid.h"
#include "features/copies/Events.h"
#include "protocol/hero.h"
#include "protocol/raid.h"
#include "scene/areas/TriggerMsg.h"
#include "scene/Events.h"
#include "scene/field/Afield.h"
#include "scene/JoyStickManager.h"
#include "scene/kinds/SceneRaidRunMap.h"
#include "scene/level/ai/MonsterAIFSM0.h"
#include "scene/level/caves/MonsterCave.h"
#include "scene/level/GameBoxManager.h"
#include "scene/level/hazards/RSBuff.h"
#include "scene/level/hazards/RSBuffManager.h"
#include "scene/level/LevelObjects.h"
#include "scene/level/MainSceneDataManager.h"
#include "scene/level/NetRaidCopy.h"
#include "scene/objects/GameMonsterManager.h"
#include "tables/TableRaidRunMapBuff.h"
#include "tables/TableSceneClient.h"
#include "ui/pages/PageManager.h"

namespace {
struct RunMapTest : Afield {
  static constexpr int cove = 3001;
  std::string heard;

  void SetUp() override {
    // A fatal failure in the base SetUp would only return from that function; the wrapper makes
    // this one stop as well instead of pushing into a half-built scene.
    ASSERT_NO_FATAL_FAILURE(Afield::SetUp());
    server.Push(msg::SCPreEnterRunMapRaid{});
    ASSERT_TRUE(UntilEntered());
  }
  void Note(GameEvent<std::string> event) {
    // Ids are appended with a space after each, so one comparison of heard proves which units were
    // told of, in what order and how often.
    EventManager::AddEventListener(event, [this](const std::string& id) { heard += id + " "; });
  }
  static MainSceneDataManager& Level() { return MainSceneDataManager::Instance(); }
  static Monster* Unit(const std::string& id) { return dynamic_cast<Monster*>(Level().FindUnitByGameObjName(id)); }
  bool UntilAt(const std::string& id, Vec3 place) {
    // Unit gives null for a name that is missing or is no Monster, and the result is used
    // unchecked here, so the unit has to exist during the whole wait.
    return Until([&] { return Unit(id)->GroundDistanceTo(place) < 0.1f; }, 20);
  }
};

struct CaveTest : Afield {
  std::vector<TriggerMsgId> heard;
  Handle<Node> door;

  MonsterCave& GivenCave(EMonsterFlushMode mode, int waves, int check) {
    EventManager::AddEventListener(CommonEvent::On_TriggerMsg, Callback<void(const TriggerMsg&)>([this](auto& told) {
                                     heard.push_back(told.msgId);
                                   }));
    // Monsters already standing in the field would be counted by Alive, so they go before the cave
    // is made.
    GameMonsterManager::Instance().Destroy();
    auto& cave = MakeNode("den").Add<MonsterCave>();
    cave.node.SetPosition({100, 0, 100});
    cave.triggerName = "den";
    cave.mDoors = {door = MakeNode("door")};
    // Two points with different pools and a total of 2 each give four monsters in all. They sit
    // exactly on the cave, so a spawned monster's position can be compared with the cave's.
    for (const int pool : {0, 2}) {
      auto& point = MakeNode("point", &cave.node).Add<SpawnPoint>();
      point.node.SetLocalPosition({});
      point.LoopTime = 0;
      point.TotalSpawn = 2;
      point.SpawnList.emplace_back().emplace().PoolIndex = pool;
    }
    // A point whose only list entry is empty has nothing to spawn, and the cave has to cope with
    // it: the expected counts come from the other two points alone.
    MakeNode("empty", &cave.node).Add<SpawnPoint>().SpawnList.resize(1);
    // Mode, wave count and check time are set, and all points attached, before InitSpawnPoint
    // starts the cave off.
    cave.SetFlushMode(mode);
    cave.SetFlushConfig(waves, check);
    cave.InitSpawnPoint();
    return cave;
  }
  static int Alive() { return GameMonsterManager::Instance().GetCount(); }
  void KillAll() {
    for (Monster* monster : GameMonsterManager::Instance().Objects()) {
      GameMonsterManager::Instance().DestroyObj(monster->GUID);
    }
    // The cave learns of the deaths in later frames, and callers look at the door or the next wave
    // right after this.
    Frames(4);
  }
};

constexpr std::string_view smallLevel = R"(<SceneConfigData><objectList>
<ObjectData xsi:type="MonsterCaveExData" objectId="den" posX="1.5" monsterFlushMode="FlushByTime" waveCount="2">
  <doors_data><DoorData isDoor="false" prefabName="7"/></doors_data>
  <spawn_ex_points_data><SpawnPointExData><spawnInfoList><SpawnInfo ratio="3"/></spawnInfoList></SpawnPointExData>
  </spawn_ex_points_data></ObjectData>
<ObjectData xsi:type="ScanningUnitData"><Root><rot y="90"/></Root></ObjectData>
</objectList></SceneConfigData>)";
}

TEST(LevelConfigTest, ReadsNestedRecordsAndRefusesNonsense) {
  const auto config = LevelConfig::Read(smallLevel);
  ASSERT_TRUE(config) << config.error();
  const auto& cave = dynamic_cast<MonsterCaveExData&>(*config->objectList.at(0));
  EXPECT_EQ(cave.monsterFlushMode, EMonsterFlushMode::FlushByTime);
  // Only posX is given in the text; the two coordinates left out read as 0.
  EXPECT_EQ(cave.Position(), Vec3(1.5, 0, 0));
  // A list that the text does not mention stays null and is not an empty list, so readers have to
  // test the pointer.
  EXPECT_FALSE(cave.doors_data->at(0)->isDoor || cave.spawn_points_data);
  EXPECT_EQ(cave.spawn_ex_points_data->at(0)->spawnInfoList->at(0).ratio, 3);
  EXPECT_EQ(dynamic_cast<ScanningUnitData&>(*config->objectList.at(1)).Root.rot.y, 90);

  // Each pair spoils one spot of the good text: not a number, a number out of range, an unknown
  // enum name, a bad bool, the bare base type, a fraction for a whole number and a missing end
  // tag. 1e30 is well formed and still refused.
  for (const auto& [good, bad] : {std::pair{"1.5", "NaN"},
                                  {"1.5", "1e30"},
                                  {"FlushByTime", "Soon"},
                                  {"false", "no"},
                                  {"ScanningUnitData", "ObjectData"},
                                  {"\"2\"", "\"2.5\""},
                                  {"</Root>", ""}}) {
    std::string text(smallLevel);
    // Only the first occurrence is replaced, so a good string has to appear first at the place
    // that is meant to break.
    EXPECT_FALSE(LevelConfig::Read(text.replace(text.find(good), strlen(good), bad))) << bad;
  }
}

TEST(LevelConfigTest, SurvivesCutAndDamagedDocuments) {
  // The bound leaves out the full text, the one length that would be read successfully.
  for (size_t size = 0; size < smallLevel.size(); ++size) EXPECT_FALSE(LevelConfig::Read(smallLevel.substr(0, size)));
  // The default seed is fixed, so a failing round comes back with the same text in the next run.
  std::minstd_rand chance;
  for (int i = 0; i < 5000; ++i) {
    std::string text(smallLevel);
    const auto anyPlace = [&] { return chance() % text.size(); };
    // One to four characters are damaged, as i % 4 runs from 0 to 3. Odd rounds copy characters
    // from elsewhere in the text, which keeps the damage close to XML; even rounds write arbitrary
    // bytes.
    for (int k = 0; k <= i % 4; ++k) text[anyPlace()] = i % 2 ? text[anyPlace()] : static_cast<char>(chance());
    const auto config = LevelConfig::Read(text);
    // Damage may hit a harmless spot and leave a readable text, so success is allowed, but then
    // the list must hold no null entry.
    if (config) EXPECT_EQ(std::ranges::count(config->objectList, nullptr), 0);
  }
}

TEST_F(RunMapTest, IsBuiltWithoutTheServerAndComesBackWithoutTheBeatenGroup) {
  EXPECT_EQ(TheScene().SceneID, cove);
  EXPECT_FALSE(server.Last<msg::CSEnterRunMapRaid>()->formation->formationItems.empty());
  Press("MiniMapModule/mapButton");
  EXPECT_TRUE(PageManager::Instance().IsOpen("BigMapPage"));
  ClosePage("BigMapPage");
  // Another player announced by the server is not let into this level: the count stays at the host
  // alone. After the return to the field the same GUID 71 does appear.
  Push(msg::SCSceneObjectAppear{.infos = {Told(SceneObjectType::Player, 71, {}, msg::ScenePlayerObjectDetail{})}});
  EXPECT_EQ(GamePlayerManager::Instance().GetCount(), 1);
  JoyStickManager::NotifyClickObj(*GameBoxManager::Instance().FindBox(1));
  // The box is looked up at each call, so the same check also serves after the level has been
  // entered again.
  const auto isOpen = [] { return GameBoxManager::Instance().FindBox(1)->boxData.curBoxState == BoxState::Open; };
  ASSERT_TRUE(Until(isOpen));
  EXPECT_TRUE(GameBoxManager::Instance().FindBox(1)->Root().FindDeep("box_open_sparkle(Clone)"));
  EXPECT_EQ(Sent<msg::CSSceneInit>() + Sent<msg::CSSceneOperateMove>(), 0);

  Note(CommonEvent::On_UnitDataDelate);
  // The battle begins and enemy group 1 dies before the level is entered again; the deletion of
  // the lookout is then told once, and the opened box is remembered.
  EventManager::TriggerEvent(CommonEvent::On_BeginBattle);
  EventManager::TriggerEvent(CommonEvent::On_UnitDead, 1);
  SceneManager::Instance().EnterScene(cove, SceneRaidRunMapParam{false, {12, 0, 14}, 1});
  ASSERT_TRUE(UntilEntered());
  EXPECT_EQ(heard, "lookout ");
  EXPECT_FALSE(Unit("lookout"));
  EXPECT_TRUE(isOpen() && Unit("chief") && Unit("sentry")->M_AI_Data->aiEnable);
  // TPosition counts in thousandths, so the return place {12, 0, 14} reads as 12'000 and 14'000.
  EXPECT_EQ(TheHost().TPosition().xz(), TInt2(12'000, 14'000));

  SceneManager::RequestBack2PreScene();
  ASSERT_TRUE(UntilEntered());
  // Leaving for good removes the remaining units too, yet adds nothing to heard.
  EXPECT_EQ(heard, "lookout ");
  EXPECT_EQ(PlayerAppears(71, {}).GUID, 71);
}

TEST_F(RunMapTest, ALevelThatCannotBeReadSendsThePlayerBack) {
  AllowErrors();
  // SetUp has already entered the cove with its proper name, so the changed row takes effect only
  // with the second push.
  tableSceneClientDao.GetById(cove)->sceneName = "harbour";
  server.Push(msg::SCPreEnterRunMapRaid{});
  ASSERT_TRUE(UntilEntered());
  EXPECT_EQ(TheScene().SceneID, field);
}

TEST_F(RunMapTest, AMonsterCatchesWhoComesNearAndGivesUpFarFromHome) {
  server.Ignore<msg::CSRunMapRaidEnterFight>();  // no fight begins
  Note(CommonEvent::On_CacheRole);
  TheHost().SetPosition({68, 0, 68});
  ASSERT_TRUE(Until([&] { return !heard.empty(); }));
  EXPECT_EQ(heard, "lookout ");
  // This is about 73 away from {71, 0, 71}, far enough for the lookout to drop the chase and walk
  // home.
  TheHost().SetPosition({40, 0, 5});
  ASSERT_TRUE(Until([] { return Unit("lookout")->AIFsm()->State() == MonsterAIState::BackBorn; }));
  EXPECT_TRUE(UntilAt("lookout", {71, 0, 71}));
}

TEST_F(RunMapTest, AMonsterCatchesWhoRunsPastItAlsoWhereFramesAreLong) {
  server.Ignore<msg::CSRunMapRaidEnterFight>();
  Note(CommonEvent::On_CacheRole);
  TheHost().SetPosition({62, 0, 62});
  EventManager::TriggerEvent(CommonEvent::ClickAutoPath);
  // At most 14 frames of 0.3 make 4.2 seconds. The host starts almost 13 from the lookout's home
  // and covers a long stretch in each frame, so the catch has to work with few positions. The loop
  // ends at the first catch.
  for (int i = 0; i < 14 && heard.empty(); ++i) Frames(1, 0.3);
  EXPECT_EQ(heard, "lookout ");
}

TEST_F(RunMapTest, ARefusedFightIsNoLessonForTheNext) {
  server.Answer([](const msg::CSRunMapRaidEnterFight&) -> Message { throw Refusal{"Not now."}; });
  NetRaidCopy::SendCSMainStoryRaidEnterFight(1);
  Advance(0.5);
  // The group id is kept while a request is under way; a refusal has to reset it to -1, or the
  // next fight would find the old group.
  EXPECT_EQ(Root().fight.mainRaidEnemyGroupIdCache, -1);
}

// Whoever walks by hand has the easier fight first, too.
TEST_F(RunMapTest, TheOnlyWayToTheChiefLeadsPastTheLookout) {
  const MonsterAIData0& lookout = *Unit("lookout")->M_AI_Data;
  // The lookout may stand up to wanderRadius from its home. With a pursuit radius of 10 and a
  // wander radius of 3, say, whoever is within 7 of the home is within 10 of the lookout wherever
  // it stands.
  const float alwaysSeen = lookout.pursueRadius - lookout.wanderRadius;
  const auto plan = TheArt().FindStage("cove");
  const float cell = plan->walk->cell;
  std::set<std::pair<int, int>> free;
  for (const auto& patch : art::WalkGrid(*plan).Patches()) {
    for (int x = patch.left; x < patch.right; ++x) {
      for (int z = patch.near; z < patch.far; ++z) free.insert({x, z});
    }
  }
  // A flood fill over cells that share a side, from {5, 5} to {45, 45}. The set is passed by value
  // because the search erases what it has queued, which also makes it end; free stays whole for
  // the second call.
  const auto isReached = [&](std::set<std::pair<int, int>> unseen) {
    std::vector<std::pair<int, int>> reached{{5, 5}};
    // An index is used because reached grows inside the loop, which would invalidate iterators.
    for (size_t next = 0; next < reached.size(); ++next) {
      const auto [x, z] = reached[next];
      for (const auto& beside : {std::pair{x - 1, z}, {x + 1, z}, {x, z - 1}, {x, z + 1}})
        if (unseen.erase(beside)) reached.push_back(beside);
    }
    return std::ranges::count(reached, std::pair{45, 45}) > 0;
  };
  // The way must be open before the lookout's circle is cut out; otherwise the failure to arrive
  // below would prove nothing.
  EXPECT_TRUE(isReached(free));
  std::erase_if(free, [&](const auto& place) {
    // A cell counts as watched by its middle: with a cell size of 1, cell 70 is measured at 70.5.
    const Vec2 middle{(float(place.first) + .5f) * cell, (float(place.second) + .5f) * cell};
    return Distance(middle, {lookout.bornPosition.x, lookout.bornPosition.z}) < alwaysSeen;
  });
  EXPECT_FALSE(isReached(free));
}

TEST_F(RunMapTest, APatrolTurnsRoundAndAnEscortReportsOnce) {
  const Vec3 first{46, 0, 50}, second{58, 0, 54};
  MonsterAIData0& sentry = *Unit("sentry")->M_AI_Data;
  sentry.wanderSpeed = 20;
  sentry.restTime = 0.1f;
  // Visiting both posts twice shows that the sentry turns round at either end and does not stop
  // after one lap.
  for (const Vec3& post : {first, second, first, second}) ASSERT_TRUE(UntilAt("sentry", post));

  MonsterAIData0& chief = *Unit("chief")->M_AI_Data;
  chief.aiType = SceneUnitAI::OneLine;
  chief.wanderSpeed = 10;
  // The middle node lies far off. Going there and back would be about 344, over 34 seconds at 10 a
  // second, while the waits below allow 23, so the chief has to pass it over.
  chief.pathNode = {{95, 0, 90}, {-50, 0, 0}, {95, 0, 95}};
  Unit("chief")->SetAIEnable(true);
  Advance(3);
  EXPECT_TRUE(UntilAt("chief", {95, 0, 95}));
  EXPECT_EQ(Sent<msg::CSEscortSuccess>(), 1);
}

TEST_F(RunMapTest, ADamageAreaHurtsWhileThePlayerStandsInIt) {
  TheHost().SetPosition({28, 0, 28});
  // Long enough for one hit but not for a second.
  Advance(1.3);
  EXPECT_EQ(Sent<msg::CSRaidHpChange>(), 1);
  TheHost().SetPosition({10, 0, 10});
  Advance(2);
  EXPECT_EQ(Sent<msg::CSRaidHpChange>(), 1);

  const auto rain = std::make_shared<DamageAreaSpawnData>();
  rain->Init("rain", true);
  rain->damageModel = std::make_shared<DamageAreaData>();
  rain->spawnCount = 3;
  rain->intervalTime = 0.5f;
  Level().CreateObject(rain);
  // Four intervals of 0.5 end at 2.0, so a fourth area would be there by now if spawnCount did not
  // stop the rain at three. The 1 is the level's own area.
  Advance(2.3);
  EXPECT_EQ(GameDamageAreaManager::Instance().GetCount(), 1 + 3);
}

TEST_F(RunMapTest, BuffsApplyOnceOrAtIntervals) {
  auto& buffs = RSBuffManager::Instance();
  TableRaidRunMapBuff& row = *tableRaidRunMapBuffDao.GetById(1);
  row.buffApplyParams = "12.7";
  struct Case {
    int duration, interval, hits;
    size_t left;
  };
  // Times are in milliseconds. Duration 0 means no end, so that buff hits once and stays. With
  // 3000 and 1000 there are two hits, not three: the end of the duration brings none.
  for (const auto [duration, interval, hits, left] : {Case{0, 0, 1, 1}, {500, 0, 1, 0}, {3000, 1000, 2, 0}}) {
    row.duration = duration;
    row.interval = interval;
    server.Forget();
    buffs.AddRSBuff(RSBuffFactory::Create(1, TheHost()));
    Advance(3.3);
    EXPECT_EQ(Sent<msg::CSRaidHpChange>(), hits) << duration;
    // The first case leaves its endless buff in the list, yet the second ends with 0, so a later
    // buff with the same id does not pile up beside it.
    EXPECT_EQ(buffs.BuffList.size(), left) << duration;
  }
  // The parameter "12.7" loses its fraction.
  EXPECT_EQ(server.Last<msg::CSRaidHpChange>()->changeHp, 12);
  ExpectError("not handle buffid :9");
  EXPECT_FALSE(RSBuffFactory::Create(9, TheHost()));
}

TEST_F(CaveTest, SendsWaveAfterWaveAndOpensWhenAllAreDead) {
  for (const auto mode : {EMonsterFlushMode::FlushWaveByWave, EMonsterFlushMode::FlushOneByOne}) {
    MonsterCave& cave = GivenCave(mode, 2, 0);
    for (int wave = 0; wave < 2; ++wave) {
      Advance(0.5);
      ASSERT_EQ(Alive(), 2);
      EXPECT_EQ(GameMonsterManager::Instance().Objects()[0]->TPosition().x, 100'000);
      // The door has to stay through the first wave's death and until the second is dead.
      EXPECT_TRUE(door->Active());
      KillAll();
    }
    EXPECT_FALSE(door->Active());
    EXPECT_EQ(cave.GetDieCount(2), 2);
    // Messages from both modes pile up in heard, so only the last one is compared.
    EXPECT_EQ(heard.back(), TriggerMsgId::Destroy);
    DestroyNow(&cave.node);
  }
}

TEST_F(CaveTest, WaitsToBeSwitchedOnAndThenSpawnsByTime) {
  MonsterCave& cave = GivenCave(EMonsterFlushMode::FlushByTime, 3, 2500);
  // Without this the cave would begin by itself; now it spawns nothing until it is switched on.
  cave.FlushOnLoad(false);
  Advance(1);
  EXPECT_EQ(Alive(), 0);
  cave.SetTriggerEnable(true);
  EXPECT_EQ(heard, std::vector{TriggerMsgId::Active});
  Advance(1);
  // The number is taken as found, and only the growth is checked. The check time of 2500 falls
  // between the second and third second after switching on, so the count holds at 2 seconds and
  // has grown by one monster per point at 3.
  const int first = Alive();
  Advance(1);
  EXPECT_EQ(Alive(), first);
  Advance(1);
  EXPECT_EQ(Alive(), first + 2);
}
