/*
 * Feeds level records to SceneObjFactory and checks the nodes that come out of it. NewRecord
 * builds a record from an id and a place, CreateObject turns it into a node, and Registered looks
 * that node up again by the same id. Boxes, monsters and players are also entered in singleton
 * managers, so several checks read the effect of a factory call there instead of on the node. The
 * cave case goes the other way first, turning a hand-built cave into a record before the factory
 * sees it.
 */
#include "engine/cameras/Camera.h"
#include "kit/game/InScene.h"
#include "scene/level/caves/MonsterCave.h"
#include "scene/level/GameBoxManager.h"
#include "scene/level/MainSceneDataManager.h"
#include "scene/level/SceneObjFactory.h"
#include "scene/level/UnitMarkers.h"
#include "scene/objects/GameMonsterManager.h"

namespace {
struct SceneObjFactoryTest : InScene {
  SceneObjFactory factory;

  // The first case compares its nodes with the default place and with Vec3::right, so those values
  // have to change together with its expectations.
  template <class Data>
  static std::shared_ptr<Data> NewRecord(const std::string& id, Vec3 place = {5, 0, 7}) {
    auto record = std::make_shared<Data>();
    record->Init(id, true);
    record->SetPosition(place);
    record->SetRotation(Vec3::right, Vec3::one);
    return record;
  }
  static Node* Registered(const std::string& id) { return MainSceneDataManager::Instance().FindSceneObject(id); }
};
}

TEST_F(SceneObjFactoryTest, EachKindStandsWhereItsRecordSaysUntilTheSceneEnds) {
  // The array holds base pointers, so the factory has to find the kind of each record at run time.
  const std::shared_ptr<ObjectData> records[] = {NewRecord<UnitData>("a"),
                                                 NewRecord<DoorData>("b"),
                                                 NewRecord<ResourcesData>("c"),
                                                 NewRecord<BoxData>("d"),
                                                 NewRecord<AreaData>("e"),
                                                 NewRecord<CameraData>("f"),
                                                 NewRecord<PathNodeData>("g"),
                                                 NewRecord<SpawnPointData>("h"),
                                                 NewRecord<MonsterCaveExData>("i"),
                                                 NewRecord<SpawnPointExData>("j"),
                                                 NewRecord<SimpleCameraTrackData>("k"),
                                                 NewRecord<LevelMapRangeData>("l"),
                                                 NewRecord<DamageAreaData>("m"),
                                                 NewRecord<DamageAreaSpawnData>("n"),
                                                 NewRecord<ScanningUnitData>("o")};
  // A Handle compares equal to nullptr once its node is gone, which is what the count after
  // Destroy relies on.
  std::vector<Handle<Node>> made;
  for (const auto& record : records) {
    const Node* node = made.emplace_back(factory.CreateObject(record));
    ASSERT_TRUE(node && Registered(record->objectId) == node) << record->objectId;
    EXPECT_LT(Distance(node->Position(), {5, 0, 7}) + Distance(node->Forward(), Vec3::right), 0.01) << record->objectId;
    EXPECT_EQ(node->Layer(), layers::SceneObj);
  }
  EXPECT_FALSE(Registered("k")->Find("finalCamera")->Get<Camera>()->Enabled());
  EXPECT_EQ(GameBoxManager::Instance().FindBox(0)->boxData.boxRes, "baoxiang_obj_901_model");
  EXPECT_TRUE(TheScene().HasAirWall());

  TheScene().Destroy();
  Frames(1);
  EXPECT_EQ(std::ranges::count(made, nullptr), std::ssize(made));
  EXPECT_FALSE(Registered("a") || TheScene().HasAirWall());
}

TEST_F(SceneObjFactoryTest, SomeRecordsMakeNothing) {
  // The class says box but objectType says unit, and such a contradiction has to yield no node.
  const auto misfit = NewRecord<BoxData>("misfit");
  misfit->objectType = SceneObjType::Unit;
  const auto thing = NewRecord<DoorData>("thing");
  thing->isDoor = false;
  thing->prefabName = "barrel";
  ExpectError("prefab name：barrel");
  // The chain stops at the first node it gets, so all three records are tried just when each makes
  // nothing.
  EXPECT_FALSE(factory.CreateObject(misfit) || factory.CreateObject(thing) ||
               factory.CreateObject(NewRecord<LevelPlayerSettingData>("player")));
  thing->staticObjType = StaticUnitType::ClickArea;
  EXPECT_TRUE(factory.CreateObject(thing));
}

TEST_F(SceneObjFactoryTest, AUnitKnowsItsPathAndOnlyTheFirstOfANameIsFound) {
  factory.CreateObject(NewRecord<PathNodeData>("corner", {1, 0, 2}));
  const auto unit = NewRecord<UnitData>("guard");
  // No node is called lost, so of the two names one is left in pathNode.
  unit->unitExtrInfo.pathNode = {"lost", "corner"};
  unit->unitExtrInfo.showInMiniMap = true;
  const Node* first = factory.CreateObject(unit);
  // The same record is used again with its id unchanged. Being invisible keeps the second unit off
  // the map although showInMiniMap is still true.
  unit->visible = false;
  const Node* second = factory.CreateObject(unit);
  const auto monsters = GameMonsterManager::Instance().Objects();
  EXPECT_TRUE(monsters[0]->ShowOnMap && !monsters[1]->ShowOnMap && !second->Active());
  EXPECT_EQ(monsters[0]->M_AI_Data->pathNode.size(), 1u);
  // Removing the second guard must not take the first one's entry with it.
  GameMonsterManager::Instance().DestroyObj(monsters[1]->GUID);
  Frames(1);
  EXPECT_EQ(Registered("guard"), first);
}

TEST_F(SceneObjFactoryTest, ACaveThatADesignerLaidOutComesBackWithItsDoorsAndPoints) {
  auto& laidOut = MakeNode("den").Add<MonsterCaveExObj>();
  auto door = NewRecord<DoorData>("bars");
  door->sizeX = 4;
  laidOut.doors.emplace_back(MakeNode("bars").Add<StaticObj>())->Init("", false, *door);
  // The zero becomes a TotalSpawn of 1 in the cave that is made.
  laidOut.spawnExPoints.emplace_back(MakeNode("hole").Add<SpawnPointExObj>())->totalSpawn = 0;
  laidOut.waveCount = 3;

  const Node* made = factory.CreateObject(laidOut.GetObjectData());
  const auto* cave = made->Get<MonsterCave>();
  EXPECT_TRUE(cave->triggerName == "den" && cave->waveCount == 3);
  EXPECT_TRUE(cave->mDoors.size() == 1 && cave->mDoors[0] == Registered("bars") && !cave->mDoors[0]->Active());
  EXPECT_EQ(made->GetBelow<SpawnPoint>()->TotalSpawn, 1);
}

TEST_F(SceneObjFactoryTest, ALevelMakesThePlayerAnewInAModelOfItsOwn) {
  // The existing player goes first, so TheHost below can be no other than the one made from the
  // range record.
  GameObjManager::DestoryAll();
  const auto range = NewRecord<LevelMapRangeData>("range");
  range->localPlayer_data = NewRecord<LevelPlayerSettingData>("start", {9, 0, 9});
  range->localPlayer_data->specaleModelId = 114004;
  range->localPlayer_data->useCallon = false;
  ASSERT_TRUE(factory.CreateObject(range));
  EXPECT_TRUE(TheHost().ModelId == 114004 && TheHost().RaidObjectId == "mainRole");
  EXPECT_EQ(TheHost().TPosition(), TInt3(9000, 0, 9000));
  EXPECT_FALSE(GameMonsterManager::Instance().isCullOn || GamePlayerManager::Instance().cachedPlayerParam->spacielId);
}
