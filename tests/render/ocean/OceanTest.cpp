/*
 * Checks the sea's tiles, floating ships, foam and the mysterious sea with a small ocean built
 * from text. The fixture makes the ocean around the walker, which stands in for the boat: tests
 * move it, let frames pass and look at what has followed. Tiles and foam react during a frame, not
 * at the moment of the move. Heights and tilts are compared with the wave formula, so those tests
 * switch the waves' motion off or flatten them.
 */
#include "data/settings/GameSettingData.h"
#include "framework/events/EventManager.h"
#include "render/cameras/Filmed.h"
#include "render/ocean/MysteriousSeaCamera.h"
#include "render/ocean/OceanBuoyancy.h"
#include "render/ocean/SeaManager.h"
#include "render/ocean/SeaMesh.h"
#include "render/ocean/Spindrift.h"
#include "scene/Events.h"

struct OceanTest : Filmed {
  // Five by five tiles of ten metres.
  OceanSystem& GivenOcean(std::string_view more = "", std::string_view waves = "") {
    // Five cells at a scale of 2 make a tile ten metres wide. The waves go inside the material's
    // braces and must begin with a comma; the other settings follow outside.
    auto& ocean = *Written(fmt::format("ocean +OceanSystem tileRows=5 tileColumns=5 meshWidth=5 meshHeight=5 "
                                       "meshSizeScale=2 viewRadius=4 oceanBaseMeshMat={{shader=\"ocean\"{}}} {}",
                                       waves, more))
                       .Get<OceanSystem>();
    ocean.InitOceanSystem(walker);
    return ocean;
  }
  std::vector<Vec2> ShownAround(const OceanSystem& ocean, float x, float z) {
    walker->SetPosition({x, 0, z});
    Frames(1);
    std::vector<Vec2> shown;
    for (const OceanTile& tile : ocean.Tiles()->allTiles) {
      const Vec3 corner = tile.object->Position();
      if (tile.object->ActiveInTree()) shown.push_back({corner.x, corner.z});
    }
    return shown;
  }
  static Node& Floating(OceanSystem& ocean, Vec3 place) {
    Node& ship = MakeNode("ship");
    ship.SetPosition(place);
    ship.Add<OceanBuoyancy>().oceanSystem = ocean;
    return ship;
  }
};

TEST_F(OceanTest, OnlyTheTilesAroundTheBoatShow) {
  using testing::UnorderedElementsAre;
  const auto& plain = GivenOcean("enableHighPerformanceMode=false");
  // The radius of 4 reaches past the edge at x = 30, but the nearest tile corners, (30, 20) and
  // (30, 30), are about 5.1 away.
  EXPECT_THAT(ShownAround(plain, 29, 25), UnorderedElementsAre(Vec2{20, 20})) << "crossing an edge is not enough";
  // Here the corner (50, 20) is about 1.4 away, and both expected tiles share it.
  EXPECT_THAT(ShownAround(plain, 49, 21), UnorderedElementsAre(Vec2{40, 20}, Vec2{40, 10}));

  const auto& tree = GivenOcean();
  EXPECT_EQ(tree.Tiles()->allTiles.size(), 25u);
  // The numbers on this path fit four children to a region, taking the last each time: 4 * 0 + 4 =
  // 4, then 4 * 4 + 4 = 20.
  EXPECT_NE(tree.node.Find("Reigion_0/Reigion_4/Reigion_20/Region_20_Tile_2_2"), nullptr);
  EXPECT_THAT(ShownAround(tree, 41, 1), UnorderedElementsAre(Vec2{10, 10}, Vec2{20, 10}, Vec2{10, 20}, Vec2{20, 20}));
}

TEST_F(OceanTest, UnfitSizesBuildNothing) {
  // A grid of 259 by 249 cells has 260 * 250 = 65000 corners and is accepted; one more column
  // makes 65250 and is refused.
  EXPECT_TRUE(OceanTiles::BuildMeshData(259, 249, 1));
  EXPECT_FALSE(OceanTiles::BuildMeshData(260, 249, 1));
  EXPECT_FALSE(OceanTiles::BuildMeshData(1, 1, 0));
  auto& ocean = *Written("ocean +OceanSystem meshWidth=1 meshHeight=1").Get<OceanSystem>();
  ocean.InitOceanSystem(walker);
  const Node& ship = Floating(ocean, {0, 3, 0});
  Frames(3);
  EXPECT_FALSE(ocean.hasInited());
  EXPECT_AT(ship.Position(), 0, 3, 0);
}

TEST_F(OceanTest, TheViewWidensWithTheShipsSpeedUntilItIsCleaned) {
  auto& ocean = GivenOcean();
  // The ocean was already set up by GivenOcean; a repeated call must not upset how it answers the
  // events.
  ocean.InitOceanSystem(walker);
  EventManager::TriggerEvent(CommonEvent::ON_SA_SPEED_UP_BEGIN);
  EventManager::TriggerEvent(CommonEvent::ON_SA_SPEED_UP_END);
  Advance(1.4);
  // The wider radius outlasts the end of the speed-up: it still holds after 1.4 s and is gone at
  // 1.6 s.
  EXPECT_FLOAT_EQ(ocean.viewRadius, 6);
  Advance(0.2);
  EXPECT_FLOAT_EQ(ocean.viewRadius, 4);

  ocean.Clean();
  EventManager::TriggerEvent(CommonEvent::ON_SA_SPEED_UP_BEGIN);
  EXPECT_FLOAT_EQ(ocean.viewRadius, 4);
  ocean.InitOceanSystem(nullptr);
  Frames(1);
  EXPECT_EQ(ocean.node.GetAllBelow<MeshRenderer>(true).size(), 25u);
}

TEST_F(OceanTest, ShipsSettleInACalmAndRideAWave) {
  // Waves C and D have no steepness and B is zero throughout, wavelength included; none of them
  // may disturb the result of wave A.
  constexpr auto others = ", _OceanWaveB=(0,0,0,0), _OceanWaveC=(1,0,0,5), _OceanWaveD=(1,0,0,5)";
  auto& calm = GivenOcean("", fmt::format(", _OceanWaveA=(1,0,0,5){}", others));
  auto& swell = GivenOcean("", fmt::format(", _OceanGravityScale=0, _OceanWaveA=(0,2,0.2,8){}", others));
  Node& sunk = Floating(calm, {});
  const Node &resting = Floating(calm, {3, 9, 4}), &onCrest = Floating(swell, {0, 0, 2}), &rising = Floating(swell, {});
  Frames(2);
  // Taking one ship away must not keep the other on the same ocean from settling.
  Destroy(&sunk);
  Advance(2);
  EXPECT_AT(resting.Position(), 3, 0.3f, 4);
  // Ships float 0.3 above the water. Steepness 0.2 and wavelength 8 give a height of 0.2 * 8 /
  // 6.283, about 0.25, and the crest lies a quarter wavelength along, at z = 2.
  EXPECT_AT(onCrest.Position(), 0, 0.3f + 0.2f * 8 / 6.283f, 2);
  // At z = 0 the slope is 0.2, which as a unit vector is (0, 0.196, 0.98).
  EXPECT_AT(rising.Forward(), 0, 0.196f, 0.98f);
}

TEST_F(OceanTest, FoamFollowsOnlyWhatMovesAndIsUsedAgain) {
  const auto& foam = *Written("foam +MeshRenderer +SpindriftManager").Get<MeshRenderer>();
  // Each mark has four corners, and those of an unused mark have an alpha of 0.
  const auto seen = [&] { return std::ranges::count_if(foam.Mesh()->Colors(), [](Color c) { return c.a > 0; }) / 4; };
  const auto sail = [&](int frames) {
    for (int i = 0; i < frames; ++i) walker->SetPosition(walker->Position() + Vec3::forward), Frames(1);
  };
  walker->Add<Spindrift>();
  Advance(0.5);
  EXPECT_EQ(seen(), 0);
  sail(200);
  EXPECT_NEAR(seen(), 14, 2);
  Advance(1.1);
  EXPECT_EQ(seen(), 0);
  sail(10);
  Destroy(walker->Get<Spindrift>());
  // Two frames are too short for the marks to fade by age, so they have to be cleared because
  // their ship is gone.
  Frames(2);
  EXPECT_EQ(seen(), 0) << "the foam of a ship that is gone";

  const auto oldest = SpindriftManager::Instance()->GetSpindriftVertex();
  // The marks form a ring of 80: 79 further requests give others, and the next one comes back to
  // the first.
  for (int i = 1; i < 80; ++i) EXPECT_NE(SpindriftManager::Instance()->GetSpindriftVertex(), oldest);
  EXPECT_EQ(SpindriftManager::Instance()->GetSpindriftVertex(), oldest);
}

TEST_F(OceanTest, TheMysteriousSeaAndItsCameraStayWithThePlayer) {
  PerformanceSettings().generalQuality = GeneralQualitySetting::QualityLow;
  const Node& sea = Written("sea +MeshRenderer +SeaMesh divideTimes=9 +SeaManager cameraPin=@pin\n  pin");
  cameras->SwitchMysteriousSeaCamera();
  walker->SetPosition({5, 0, 7});
  Frames(1);
  SeaManager::Instance()->SetPlayer(walker);
  Frames(1);
  EXPECT_AT(sea.Position(), 5, 0, 7);
  // The camera keeps an offset of (0, 22, -20) from the player at (5, 0, 7).
  EXPECT_AT(cameras->mysteriousSeaCamera->Position(), 5, 22, -13);
  const auto& water = *sea.Get<MeshRenderer>();
  EXPECT_EQ(water.Mesh()->Triangles().size(), 384u * 3);
  EXPECT_EQ(water.SharedMaterial()->Shader()->FullName(), "halvoran/MysteriousSeaLow");
}
