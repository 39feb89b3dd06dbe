/*
 * Checks the town's minimap and the sprite slots that its icons are drawn from. The first tests
 * work on the map module of a running scene: they move players, change scenes, turn the picture or
 * let a trial component stir up the icons. The last one needs no scene. It changes an
 * AMSpriteManager at random and compares it after each step with a plain map of what it should
 * hold.
 */
#include <random>

#include "engine/text/Text.h"
#include "features/town/minimap/MiniMapModule.h"
#include "kit/FindShown.h"
#include "kit/game/InScene.h"
#include "scene/minimap/AMMiniMap.h"
#include "scene/minimap/AMMiniMapTest.h"
#include "ui/pages/PageManager.h"

namespace {
struct MiniMap : InScene {
  static MiniMapModule& Map() { return *MiniMapModule::Find(); }
  static std::string Label(std::string_view name) {
    return FindShown(fmt::format("MiniMapModule/{}", name))->Get<Text>()->GetText();
  }
};

TEST_F(MiniMap, FollowsThePlayerAndThoseWhoComeAndGo) {
  // 90.9 must read as 90: the label cuts the fraction off and does not round.
  TheHost().SetPosition({90.9f, 0, 50});
  PlayerAppears(777, {70, 0, 60});
  Frames(6);
  EXPECT_EQ(Label("nameLabel"), "Saffron Harbour");
  EXPECT_EQ(Label("posLabel"), "[90,50]");
  EXPECT_LT(Length(Map().GetEntityPosition(777) - Vec2{70, 60}), 0.01f);
  GamePlayerManager::Instance().DestroyObj(777);
  Frames(6);
  EXPECT_FALSE(Map().ExistsEntity(777));
  GivenScene(field);
  EXPECT_EQ(Label("nameLabel"), "Palm Shore");
}

TEST_F(MiniMap, ThePictureTurnsAndZoomsWithTheIcons) {
  AMMiniMap& map = *Map().MiniMap();
  map.SetAngle(90);
  map.SetScale({2, 2});
  map.SetPivot({100, 100});  // the middle of the picture
  map.ApplyChanges();
  // The picture is 200 wide and turned by 90 degrees at double size, so a corner at (40,60) must
  // show the place (100 - 30, 100 + 20) = (70,120). The uv and the map's own conversion are both
  // held to that turn.
  const Vertex corner = map.bgMesh->Shown()[0].corners[1];
  const Vec2 place = corner.uv * 200;
  EXPECT_LT(Length(place - Vec2{100 - corner.position.y / 2, 100 + corner.position.x / 2}), 0.1f);
  EXPECT_LT(Length(map.bgMesh->Rect().FromWorld(map.PositionMapToWorld(place, false)) - corner.position), 0.2f);
}

TEST_F(MiniMap, StandsAllThatATrialDoesToIt) {
  AMMiniMap& map = *Map().MiniMap();
  map.RemoveAllEntities();
  auto& trial = map.node.Add<AMMiniMapTest>();
  trial.testEntityAddRemove = trial.testChangePosition = trial.testChangeDepth = trial.testChangeSpriteName = true;
  PageManager::Instance().SetUIModule(MiniMapModule::Name, nullptr);  // or the scene would take its icons away
  for (int i = 0; i < 500; ++i) Frames(1, 0.1);
  EXPECT_NEAR(map.EntityCount(), 48, 1);
  std::set<int> depths;
  for (const AMMiniMapEntity* icon : map.GetAllEntities()) depths.insert(icon->Depth());
  EXPECT_EQ(depths.size(), 3u);
  EXPECT_EQ(map.Angle(), 0);
}

struct SpriteSlots : Play {};

TEST_F(SpriteSlots, StayInTheOrderOfTheirDepthsThroughAnyChanges) {
  auto& mesh = MakeNode("Mesh").Add<AMAtlasMesh>();
  AMSpriteManager slots(mesh);
  std::map<int, int> depths;
  // The fixed seed makes every run take the same steps, so a failure can be repeated.
  std::mt19937 random(5);
  for (int step = 0; step < 600; ++step) {
    // The range of depths widens with the steps. Up to step 39 every depth is 50, so ties come
    // first, and at the end depths run from 36 to 50.
    const int id = random() % 80, depth = 50 - static_cast<int>(random() % (1 + step / 40));
    if (!depths.contains(id)) {
      // The id is kept in x, so that a sprite can still be recognised after others were moved
      // around it.
      slots.GetSprite(id, depths[id] = depth).position.x = id;
    } else if (step % 3 == 0) {
      slots.RemoveSprite(id);
      depths.erase(id);
    } else {
      slots.SetSpriteDepth(id, depths[id] = depth);
    }
    // The key is the slot, so the map lists depths in slot order and they must not fall. A second
    // sprite in the same slot makes emplace fail.
    std::map<int, int> depthOfSlot;
    for (const auto [known, itsDepth] : depths) {
      ASSERT_EQ(slots.GetSprite(known, 0).position.x, known);
      ASSERT_TRUE(depthOfSlot.emplace(slots.GetSprite(known, 0).Index(), itsDepth).second);
    }
    ASSERT_TRUE(std::ranges::is_sorted(depthOfSlot | std::views::values)) << step;
  }
  DestroyNow(&mesh.node);
}
}
