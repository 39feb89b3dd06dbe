/*
 * Runs the camera effects frame by frame and checks the positions, textures and materials they
 * leave behind. The first group covers shakes, the blend picture and the waypoint flight, mostly
 * on nodes written as scene text. OcclusionTest puts houses on the line between the following
 * camera and the walker and compares material pointers before and after fading.
 */
#include "engine/looks/MeshRenderer.h"
#include "render/cameras/CameraOcclusionTransparent.h"
#include "render/cameras/effects/BlendCamera.h"
#include "render/cameras/effects/CameraShake.h"
#include "render/cameras/effects/FlyCam.h"
#include "render/cameras/Filmed.h"

struct CameraEffectsTest : Filmed {};

TEST_F(CameraEffectsTest, AShakeStaysWithinItsStrengthAndDiesDown) {
  auto& shake = Written("panel pos=(5,5,0)").Add<CameraShake>();
  shake.StartShake(&shake.node, CameraShake::Properties::Of(0, 2, 60, 0.5f, 7, 0, 0));
  float farthest = 0;
  // The distance is taken before the frame runs, so the first sample is the resting place itself.
  for (int frame = 0; frame < 30; ++frame, Frames(1)) {
    farthest = std::max(farthest, Distance(shake.node.Position(), {5, 5, 0}));
  }
  EXPECT_NEAR(farthest, 2, 0.01f);
  EXPECT_LT(Distance(shake.node.Position(), {5, 5, 0}), 0.5f);

  const Vec3 rest = shake.node.Position();
  Frames(5);
  EXPECT_LT(Distance(shake.node.Position(), rest), 0.1f);
  // The error has to be announced before the call that logs it.
  ExpectError("你找不到对象");
  shake.StartShake(nullptr, {});
}

TEST_F(CameraEffectsTest, APageRestsWhereItWasAfterAShakeAndAlsoWhenItsTabClosesMeanwhile) {
  // The shake sits on the tab but moves the page above it. Their positions differ, so putting the
  // page back at the place of the tab, (9,5,0), would be noticed.
  Node& page = Written("page\n  tab pos=(9,5,0) +CameraShake");
  auto& shake = *page.GetBelow<CameraShake>();
  shake.StartShake(&page, {});
  Advance(1.5);
  EXPECT_EQ(page.Position(), Vec3{});
  shake.StartShake(&page, {});
  Frames(4);
  EXPECT_NE(page.Position(), Vec3{});
  // Switching off the node of the shake must put the page back at once; no frame runs before the
  // check.
  shake.node.SetActive(false);
  EXPECT_EQ(page.Position(), Vec3{});
}

TEST_F(CameraEffectsTest, AShakeWithoutStrengthLeavesItsTargetAlone) {
  auto& shake = walker->Add<CameraShake>();
  shake.StartShake(walker, CameraShake::Properties{.strength = 0, .maxSpeed = 0});
  Frames(3);
  EXPECT_EQ(walker->Position(), Vec3{});
}

TEST_F(CameraEffectsTest, WrittenShakesOfOneTimeStartOneAfterTheOther) {
  // Both triggers are due at 0.09. The plain shake pushes x to 1, the heavy one starts y at 2 and
  // reaches 3 after 0.1, so the axis tells which of them is at work.
  const Node& rig = Written(
      "rig +CameraShakeTools shakeDuration=0.2 shakeTriggers=[{shakeTime=0.09}, {shakeTime=0.09, shakeType=Heavy}] "
      "shakeCurveX=curve(0 1 0 0) heavyShakeCurveY=curve(0 2 0 0, 0.1 3 0 0)\n  theCamera +Camera");
  const Node& shaken = *rig.Children().front();
  ASSERT_TRUE(Until([&] { return shaken.Position() != Vec3{}; }));
  EXPECT_AT(shaken.Position(), 1, 0, 0);
  Frames(1);
  // x is back at 0: the second shake replaces the first and does not add to it.
  EXPECT_AT(shaken.Position(), 0, 2, 0);
  Advance(1);
  // The last value of the curve stays after the shake has run out.
  EXPECT_AT(shaken.Position(), 0, 3, 0);
}

TEST_F(CameraEffectsTest, AHandHeldCameraWaversOnlyInWhatItsTypeNames) {
  const Node& held = Written("held +ShakeCam type=Rotation rotationShakeSpeed=20");
  Advance(1);
  EXPECT_EQ(held.Position(), Vec3{});
  EXPECT_NE(held.Rotation(), Quat{});
}

TEST_F(CameraEffectsTest, TheBlendCameraKeepsOneFrame) {
  auto& blend = *Written("blend +Camera +BlendCamera\n  m_Image +RawImage").Get<BlendCamera>();
  Frames(1);
  EXPECT_FALSE(blend.m_Image->IsActive());
  blend.StartRender();
  // The target is fetched now because the camera lets go of it during the next frame, when the
  // image takes it over.
  const auto frozen = blend.node.Get<Camera>()->Target();
  Frames(1);
  EXPECT_TRUE(frozen && blend.m_Image->Texture() == frozen && blend.m_Image->IsActive());
  EXPECT_FALSE(blend.node.Get<Camera>()->Target());
}

TEST_F(CameraEffectsTest, TheFlyCamGoesRoundItsWaypoints) {
  auto& fly = *Written("fly +FlyCam rotateSpeed=5 magnitudeMax=3").Get<FlyCam>();
  // Without waypoints in the scene the camera stays where it is.
  Frames(2);
  EXPECT_EQ(fly.node.Position(), Vec3{});
  Written("way +WaypointCam\n  a pos=(0,0,20)\n  b pos=(20,0,20)");
  EXPECT_TRUE(Until([&] { return fly.currentWaypoint == 1; }));
  EXPECT_TRUE(Until([&] { return fly.currentWaypoint == 0; }));
  // The index returns to 0 when the second waypoint, at x = 20, has been reached, so the camera
  // must be near it.
  EXPECT_GT(fly.node.Position().x, 15);
}

struct OcclusionTest : Filmed {
  // The collider and the layer are on the house, the renderer on its child. The wall is returned,
  // so tests move the house through its parent.
  MeshRenderer& House(const Vec3& place) {
    Node& house = Written("house layer=Occluders +BoxCollider\n  wall +MeshRenderer");
    house.SetPosition(place);
    auto& wall = *house.GetBelow<MeshRenderer>();
    wall.SetSharedMaterial(std::make_shared<Material>(Shader::Find("halvoran/Diffuse")));
    wall.SharedMaterial()->SetNumber("_Cutoff", 0.4f);
    return wall;
  }
};

TEST_F(OcclusionTest, HousesOfOneNameFadeAndEachGetsItsOwnMaterialBack) {
  camera->node.Get<CameraOcclusionTransparent>()->TransparentColor = Color{1, 1, 1, 0.5f};
  // The camera at (6,7,-6) looks at (0,1,0), one above the walker. The first two houses lie on
  // that line, 2 and 4 steps along each axis from the walker, and the third lies beyond him.
  auto &first = House({2, 3, -2}), &second = House({4, 5, -4}), &behind = House({-3, -2, 3});
  const auto own = std::array{first.SharedMaterial(), second.SharedMaterial(), behind.SharedMaterial()};
  second.node.Parent()->Add<CameraTransparentObjAlpha>().alphaColor = Color::red;
  Frames(10);
  EXPECT_EQ(first.SharedMaterial()->Shader()->FullName(), CameraOcclusionTransparent::TransparentShaderName);
  // The cutoff shrinks with the alpha: 0.4 times 0.5 is 0.2.
  EXPECT_FLOAT_EQ(first.SharedMaterial()->Number("_Cutoff"), 0.2f);
  // The component on the house overrides the TransparentColor of the camera.
  EXPECT_EQ(second.SharedMaterial()->Color("_Color"), Color::red);
  EXPECT_EQ(behind.SharedMaterial(), own[2]);

  first.node.Parent()->SetPosition({30, 0, 0});
  Frames(5);
  EXPECT_EQ(first.SharedMaterial(), own[0]);
  EXPECT_NE(second.SharedMaterial(), own[1]);

  // Switching to the scene camera while it is already in use restores nothing; leaving it for
  // another does so at once, without a frame.
  cameras->SwitchSceneCamera(false, true);
  EXPECT_NE(second.SharedMaterial(), own[1]);
  cameras->SwitchDialogCamera();
  EXPECT_EQ(second.SharedMaterial(), own[1]);
}

TEST_F(OcclusionTest, AStagesHouseFadesAsAWholeWhileItHidesThePlayer) {
  Node& stage = Written("town pos=(-63,-1.5,-70) +Stage plan=\"harbour\"");  // with a house between him and the camera
  const auto isAnyFaded = [&] {
    return std::ranges::any_of(stage.GetAllBelow<MeshRenderer>(), [](MeshRenderer* part) {
      const auto& material = part->SharedMaterial();
      return material && material->Shader()->FullName() == CameraOcclusionTransparent::TransparentShaderName;
    });
  };
  Frames(6);
  EXPECT_TRUE(isAnyFaded());
  stage.SetPosition({0, 0, 500});
  Frames(6);
  EXPECT_FALSE(isAnyFaded());
}
