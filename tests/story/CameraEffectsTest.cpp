/*
 * Paints a small scene through a cutscene's camera and compares pictures or parameters before,
 * during and after an effect. The fixture builds the cutscene, its shot and two coloured squares;
 * each test hangs effects below the track group, plays the cutscene and advances the clock to a
 * chosen moment. Times add up from `Play`, so the order of the advances decides whether an effect
 * is on.
 */
#include "engine/animation/Shot.h"
#include "engine/drawing/Viewed.h"
#include "story/camera_effects/CameraEffects.h"
#include "story/camera_effects/CameraMultiCam.h"
#include "story/cutscene/CutsceneCameraPostEffect.h"

namespace {
// A cutscene with one shot of two seconds; an effect is on from 0.5 to 1.5.
struct CameraEffects : Viewed {
  // The body can use `group` although it is declared further down, as members are set up before it
  // runs, in the order of their declaration.
  CameraEffects() {
    EXPECT_TRUE(Display::Open(Display::Kind::Picture));
    Node& cuts = MakeNode("cuts", &group);
    cuts.Add<ShotTrack>();
    auto& shot = MakeNode("shot", &cuts).Add<Shot>();
    shot.SetCamera(&camera);
    shot.SetDuration(2);
    Square({3, 1, 0}, 2, Color{0.9f, 0.4f, 0.2f, 1});
    Square({-3, -1, 2}, 2, Color{0.2f, 0.4f, 0.9f, 1});
  }

  template <class Effect>
  Effect& Add() {
    auto& effect = static_cast<Effect&>(*MakeNode("effect", &MakeNode("track", &group)).Add(TypeName<Effect>()));
    effect.SetFireTime(0.5f);
    effect.SetDuration(1);
    return effect;
  }
  static std::vector<Color32> Pixels() { return PaintFrame().pixels; }

  Cutscene& cutscene = MakeNode("cutscene").Add<Cutscene>();
  Node& group = MakeNode("group", &cutscene.node);
  TrackGroup& tracks = group.Add<TrackGroup>();
};

TEST_F(CameraEffects, ChangeThePictureWhileTheyLast) {
  for (const char* name : {"CameraDepthOfField", "CameraDepthOfFieldCurve", "CameraFisheye", "CameraFisheyeV2",
                           "CameraInvertedColor", "CameraShakeCurved", "CameraSketch"}) {
    Node& node = MakeNode(name, &group);
    auto& effect = dynamic_cast<TimedItem&>(*node.Add(name));
    effect.SetFireTime(0.5f);
    effect.SetDuration(1);
    cutscene.Play();
    Advance(0.25);
    // Taken at 0.25, before the effect begins. The next picture is from 1.25, within it, and the
    // last from 1.75, after its end at 1.5.
    const auto plain = Pixels();
    const float fov = camera.Fov();
    Advance(1);
    EXPECT_NE(Pixels(), plain) << name;
    Advance(0.5);
    EXPECT_EQ(Pixels(), plain) << name;
    EXPECT_EQ(camera.Fov(), fov) << name;
    cutscene.Stop();
    // The next round paints through the same camera, so it has to be on again.
    camera.node.SetActive(true);
    DestroyNow(&node);
  }
}

TEST_F(CameraEffects, FisheyesFollowTheirFormulas) {
  auto& ball = Add<CameraFisheyeV2>();
  cutscene.Play();
  Advance(1);
  EXPECT_NEAR(ball.Params().x, 1.4142, 1e-3);
  EXPECT_NEAR(ball.Params().z, 1.4142, 1e-3);
  cutscene.Stop();

  auto& fisheye = Add<CameraFisheye>();
  cutscene.Play();
  Advance(1);
  fisheye.UpdateTime(nullptr, 1, 0);
  // The width's share comes to 0.234375, which is the height's 0.15625 times 1.5.
  EXPECT_NEAR(fisheye.Intensity().x, 0.75 * 2 * 0.15625, 1e-4);
  EXPECT_NEAR(fisheye.Intensity().y, 0.15625, 1e-5);
  EXPECT_FLOAT_EQ(camera.Fov(), 100);
  fisheye.SetTime(nullptr, -0.5f, 0);  // a jump out of it
  EXPECT_NE(camera.Fov(), 100);
}

TEST_F(CameraEffects, ATableOfColoursLeavesChosenLayersAlone) {
  auto& chosen = Square({0, 3, 0}, 1, Color::red);
  chosen.node.SetLayer(layers::Ships);
  auto strip = std::make_shared<Surface>(64, 8, Color32{0, 255, 0});
  auto& table = Add<CameraLUT>();
  table.lutTexure = strip;
  table.useLayerMask = true;
  table.layerMask = 1 << layers::Ships;
  cutscene.Play();
  Advance(1);
  EXPECT_THAT(Seen({3, 1, 0}), LooksLike(green));
  EXPECT_THAT(Seen({0, 3, 0}), LooksLike(red));
  // One less than the strip's height of 8.
  EXPECT_EQ(table.Params().z, 7);
  // That makes 1.7 seconds, past the end of the effect: the camera sees all layers again and no
  // second one is left over.
  Advance(0.7);
  EXPECT_EQ(camera.Mask(), -1);
  EXPECT_EQ(Cameras().size(), 1u);
}

TEST_F(CameraEffects, SeveralCamerasShareThePictureByTheMask) {
  auto mask = std::make_shared<Surface>(20, 1, Color32{255, 0, 0});
  for (int x = 10; x < 20; ++x) mask->At(x, 0) = Color32{0, 255, 0};
  auto& parts = Add<CameraMultiCam>();
  parts.maskTexture = mask;
  for (const Color& color : {Color::blue, Color::green}) {  // what each of them sees
    auto& one = MakeNode("one").Add<Camera>();
    // The cameras stand 100 apart, each with a square of 30 before it, so that neither sees the
    // other's colour. Red in the mask stands for the first camera in the list and green for the
    // second.
    one.node.SetPosition({0, color == Color::blue ? 100.f : 200.f, -10});
    Square(one.node.Position() + Vec3{0, 0, 10}, 30, color);
    parts.cameras.Change().emplace_back(one);
  }
  cutscene.Play();
  Advance(1);
  const auto picture = PaintFrame();
  EXPECT_THAT(picture.At(50, 50), LooksLike(blue));
  EXPECT_THAT(picture.At(150, 50), LooksLike(green));
}
}
