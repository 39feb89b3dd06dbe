/*
 * Sails the player's ship through a full sea scene and checks that it rides the waves, leaves a
 * wake and turns on the reflection, then draws two pictures. The scene must be loaded and the
 * ship's model present before anything is measured.
 */
#include "data/settings/GameSettingData.h"
#include "engine/cameras/Camera.h"
#include "kit/game/InScene.h"
#include "render/ocean/OceanSystem.h"
#include "render/ocean/Spindrift.h"
#include "scene/objects/GameKraPlayerManager.h"

struct AmberSeaTest : Paged {};

TEST_F(AmberSeaTest, TheOwnShipRidesTheWavesWithItsWakeAndItsReflection) {
  ASSERT_NO_FATAL_FAILURE(GivenScene(InScene::sea, Ground::Drawn));
  PerformanceSettings().reflectionType = ReflectionType::LowDynamic;
  PerformanceSettings().generalQuality = GeneralQualitySetting::QualityHigh;
  KraPlayer& ship = *GameKraPlayerManager::Instance().PlayerObj;
  const OceanSystem* ocean = OceanSystem::Below(TheScene().SceneObjectRoot);
  ASSERT_TRUE(ocean && ocean->hasInited());
  ASSERT_TRUE(Until([&] { return ship.modelObj(); }));

  // The ship covers 40 * 0.3 = 12 units. The set is sorted, so its ends are the lowest and highest
  // point.
  std::set<float> heights;
  for (int i = 0; i < 40; ++i) {
    ship.SetPosition(ship.Position() + ship.Direction() * 0.3f);
    Frames(1);
    heights.insert(ship.modelObj()->Position().y);
  }
  EXPECT_GT(*heights.rbegin() - *heights.begin(), 0.1f);
  EXPECT_GT(ship.Root().GetBelow<Spindrift>()->MarkCount(), 5u);
  MainCamera()->Render();
  EXPECT_TRUE(ocean->BaseMaterial()->HasKeyword("Reflection_ON"));
  Draw("AmberSea");

  auto& lookout = MakeNode("lookout").Add<Camera>();
  // A greater depth lets this camera draw after the main one, so its view is what the second
  // picture shows.
  lookout.SetDepth(MainCamera()->Depth() + 0.1f);
  lookout.SetMask(MainCamera()->Mask());
  lookout.node.SetPosition(ship.Position() + Vec3{-6, 7, -22});
  Draw("AmberSeaHorizon");
}
