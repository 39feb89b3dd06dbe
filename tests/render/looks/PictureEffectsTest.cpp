/*
 * Checks post effects, water and fog by the pixels and textures they leave. The fixture opens a
 * display that paints to a picture and tags its camera as the main one; each test places squares,
 * adds a component and compares what is seen with and without it. Many changes take hold at a
 * component's next frame, so the number of frames before a look is part of the test. Settings are
 * shared state, and a test that depends on them sets them itself.
 */
#include "data/settings/GameSettingData.h"
#include "engine/drawing/Viewed.h"
#include "engine/looks/MeshRenderer.h"
#include "render/fog/FoWTextureManager.h"
#include "render/pipeline/OverdrawMonitor.h"
#include "render/pipeline/PostProcessComponents.h"
#include "render/pipeline/RenderDepth.h"
#include "render/post_effects/Blooms.h"
#include "render/post_effects/SceneCameraEffects.h"
#include "render/post_effects/ScreenEffects.h"
#include "render/water/DepthNeededObject.h"
#include "render/water/PlanarReflection.h"

namespace {
struct PictureEffects : Viewed {
  PictureEffects() {
    // EXPECT and not ASSERT, because a fatal assertion returns from its function and cannot be
    // used in a constructor.
    EXPECT_TRUE(Display::Open(Display::Kind::Picture));
    camera.node.SetTag("MainCamera");
    PerformanceSettings().disablePostProcess = false;
  }
  static std::vector<Color32> Pixels() { return PaintFrame().pixels; }
};
}

TEST_F(PictureEffects, ChangeThePictureWhileTheyAreOn) {
  // Coloured, brighter than 1 and off the middle, so that greying, bloom and effects around the
  // centre each have something to change.
  Square({3, 1, 0}, 2, Color{3, 0.4f, 0.2f, 1});
  const auto plain = Pixels();
  for (const char* name :
       {"FastMobileBloom", "VurevRadialBlur", "ScreenGrayScale", "FisheyeEffect", "GlobalFogEffect"}) {
    Component* effect = camera.node.Add(name);
    if (auto* fisheye = dynamic_cast<FisheyeEffect*>(effect)) fisheye->strengthX = 2;
    Frames(1);
    EXPECT_NE(Pixels(), plain) << name;
    DestroyNow(effect);
    // An effect may have left the camera's Hdr on; switched off, the picture is comparable with
    // the plain one.
    camera.SetHdr(false);
    EXPECT_EQ(Pixels(), plain) << name;
  }
}

TEST_F(PictureEffects, BloomIsOnlyForThoseWhoMayHaveIt) {
  PerformanceSettings().disablePostProcess = true;
  EXPECT_FALSE(camera.node.Add<FastMobileBloom>().Enabled());
  EXPECT_FALSE(camera.node.Add<CommandBufferBloom>().Enabled());
  // A bloom that is refused must not leave the camera in Hdr either.
  EXPECT_FALSE(camera.Hdr());
}

TEST_F(PictureEffects, ChosenBloomGlowsAroundTheChosenAlone) {
  Square({-5, 0, 0}, 1, Color::white).node.Add<RenderBloom>();
  Square({5, 0, 0}, 1, Color::white);
  auto& chosen = camera.node.Add<CommandBufferBloom>();
  chosen.bloom.threshold = 0.3f;
  chosen.bloom.iteration = 2;
  Frames(3);
  // Both points lie just above a square of the same size and colour, so the glow can come only
  // from the one marked with RenderBloom.
  EXPECT_GT(Seen({-5, 1.3f, 0}).r, 20);
  EXPECT_THAT(Seen({5, 1.3f, 0}), LooksLike(black));
}

TEST_F(PictureEffects, GreyFadesInAndBack) {
  Square({}, 2, Color::red);
  auto& fade = MakeNode("fade").Add<ScreenGrayColor>();
  EXPECT_THAT(Seen({}), LooksLike(red));
  Advance(1.1);
  // Grey means that red and green are nearly equal; on the red square green was about 0 before.
  EXPECT_NEAR(Seen({}).r, Seen({}).g, 3);
  fade.ReverseColor();
  Advance(1.1);
  EXPECT_THAT(Seen({}), LooksLike(red));
}

TEST_F(PictureEffects, ASceneKeepsItsEffectOnTheMainCamera) {
  Square({3, 1, 0}, 2, Color::red);
  const auto plain = Pixels();
  auto& effects = MakeNode("scene").Add<SceneCameraEffects>();
  effects.AddAsset(std::make_shared<FrostAsset>());
  effects.AddAsset(std::make_shared<MotionBlurAsset>());
  effects.SetActiveAsset(1);
  Frames(1);
  EXPECT_NE(Pixels(), plain);
  Advance(3.1);
  // The motion blur runs out by itself in about three seconds, though it is still the active
  // asset.
  EXPECT_EQ(Pixels(), plain);

  effects.RemoveAsset(1);
  // Removing the active asset makes the remaining one active, and the frost shows without another
  // frame.
  EXPECT_EQ(effects.GetActivePos(), 0);
  EXPECT_NE(Pixels(), plain);
  // A plain field that is looked at as frames pass, so the change needs frames to be seen.
  effects.bOpenCameraEffect = false;
  Frames(2);
  EXPECT_EQ(Pixels(), plain);
  effects.bOpenCameraEffect = true;
  Frames(1);
  EXPECT_NE(Pixels(), plain);
}

TEST_F(PictureEffects, AVolumeGradesThePictureByItsWeight) {
  auto colors = std::make_shared<ColorAdjustments>();
  colors->saturation = -500;
  colors->saturation.overridden = true;
  Square({}, 2, Color::red);
  auto& volume = MakeNode("volume").Add<PostProcessVolume>();
  volume.profile = {colors};
  Frames(1);
  // A saturation this far below zero ends as grey, and not as a colour turned over.
  EXPECT_NEAR(Seen({}).r, Seen({}).g, 3);
  volume.SetEnabled(false);
  EXPECT_THAT(Seen({}), LooksLike(red));
}

TEST_F(PictureEffects, WaterMirrorsWhatIsSeenWhereTheSettingsAllow) {
  PerformanceSettings().reflectionType = ReflectionType::HighDynamic;
  camera.node.SetPosition({0, 2, -10});
  auto& water = Square({}, 20, Paint(Color::blue));
  // Switched off while the parts are put on, so that the reflection already has its plane when it
  // is enabled.
  water.node.SetActive(false);
  water.node.SetEuler({90, 0, 0});
  auto& reflection = water.node.Add<PlanarReflection>();
  reflection.myPlane = &MakeNode("plane");
  water.node.Add<PlanarReflectionMark>();
  water.node.SetActive(true);
  auto& ship = Square({0, 2, 0}, 1, Color::red);
  ship.node.Add<ReflectionObject>();
  ship.node.Add<RenderDepth>();
  Frames(3);
  PaintFrame();
  EXPECT_TRUE(CameraDepthNeededObject::GlobalDepthRenderer()->IsAddedToDepthObjectList(ship));
  // ASSERT, because the lines below read a texture that may not be there without the keyword.
  ASSERT_TRUE(water.Material()->HasKeyword("Reflection_ON"));
  EXPECT_THAT(water.Material()->Texture("_ReflectionTex")->OnGpu()->Read().pixels, testing::Contains(LooksLike(red)));
  EXPECT_TRUE(water.Material()->Texture("_BackgroundGrabTexture"));

  // Low quality wins over the HighDynamic reflection type that is still set.
  PerformanceSettings().generalQuality = GeneralQualitySetting::QualityLow;
  Frames(1);
  EXPECT_TRUE(water.Material()->HasKeyword("FAKE_Reflection"));
  // Behind the camera, which stands at z = -10: the ship leaves both the reflection and the depth
  // list.
  ship.node.SetPosition({0, 2, -50});
  Frames(2);
  EXPECT_FALSE(reflection.IsAddedToPlanarRefleciton(ship));
  EXPECT_FALSE(CameraDepthNeededObject::GlobalDepthRenderer()->IsAddedToDepthObjectList(ship));
}

TEST_F(PictureEffects, WaterThatIsOffOrGoneCostsItsCameraNothing) {
  PerformanceSettings().reflectionType = ReflectionType::HighDynamic;
  auto& water = Square({}, 20, Paint(Color::blue));
  auto& reflection = water.node.Add<PlanarReflection>();
  reflection.myPlane = &MakeNode("plane");
  auto& ship = Square({0, 2, 0}, 1, Paint(Color::red));
  ship.node.Add<RenderDepth>();
  reflection.AddToPlanarReflection(ship);
  // Counts the command buffers on the camera after three frames, which is time for them to be hung
  // up or taken off.
  const auto passes = [&] {
    Frames(3);
    return Attached(camera, CameraEvent::BeforeOpaque).size();
  };
  EXPECT_EQ(passes(), 2u);  // reflection and depth
  reflection.SetEnabled(false);
  EXPECT_EQ(passes(), 1u);
  EXPECT_TRUE(water.Material()->HasKeyword("FAKE_Reflection"));
  // The ship keeps its RenderDepth, but without water nobody needs the depth, so that buffer goes
  // too.
  Destroy(&water.node);
  EXPECT_EQ(passes(), 0u);
}

TEST_F(PictureEffects, TheFogOfWarIsClearWhereItWasClearedOnAMapOffTheMiddle) {
  Square({}, 50, Color::red);
  auto& fog = MakeNode("fog").Add<FoWTextureManager>();
  // With the centre away from the origin, a mix-up of world and map places would clear the wrong
  // spot.
  fog.fogOfWarCenter = Vec3{100, 0, 50};
  fog.fogOfWarSize = Vec3{512, 0, 512};
  camera.node.Add("GlobalFogEffect");
  for (int frame = 0; frame < 90; ++frame) {
    Frames(1);
    fog.SetFogOfWarAlpha({-5, 0, 0}, 4, 0);
  }
  // The cleared circle runs from x = -9 to -1. The point at x = 5 lies outside it, and its green
  // comes from the fog, since the square is pure red.
  EXPECT_THAT(Seen({-5, 0, 0}), LooksLike(red));
  EXPECT_GT(Seen({5, 0, 0}).g, 100);
}

TEST_F(PictureEffects, OverdrawCountsEachLayer) {
  Square({}, 50, Color::red);
  Square({0, 0, 1}, 50, Color::green);
  auto& monitor = OverdrawMonitor::Instance();
  monitor.m_isCpuComputerOverDraw = true;
  Frames(1);
  // Both squares fill the view, one behind the other, so each pixel is painted twice.
  EXPECT_NEAR(monitor.OverdrawRatio, 2, 0.01);
}

TEST_F(PictureEffects, TheFogOfWarClearsComesBackAndIsStored) {
  auto& fog = MakeNode("fog").Add<FoWTextureManager>();
  fog.fogOfWarSize = Vec3{512, 0, 512};
  // One texel for each unit, with the origin in the middle and rows running against z: the point
  // (20, 40) is column 276, row 215.
  const auto at = [&](int x, int z) { return fog.fogOfWarTexture->At(256 + x, 255 - z).r; };
  for (int frame = 0; frame < 90; ++frame) {
    Frames(1);
    fog.SetFogOfWarAlpha({20, 0, 40}, 10, 0);
  }
  // From the centre at x = 20 with radius 10, x = 29 is inside and x = 32 is outside.
  EXPECT_EQ(at(29, 40), 0);
  EXPECT_EQ(at(32, 40), 255);
  // Stored before the reset, so that loading must bring back the cleared spot and not the present
  // state.
  fog.EncodeTexture();
  fog.ResetFogOfWarAlpha({20, 0, 40}, 5);
  EXPECT_EQ(at(20, 40), 255);
  fog.LoadTexture();
  EXPECT_EQ(at(20, 40), 0);
  // The mirrored place is still fogged, which a picture stored upside down would not give.
  EXPECT_EQ(at(20, -40), 255);
}
