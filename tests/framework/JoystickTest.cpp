/*
 * Drives the on-screen joystick, the touch pad and the click effect with simulated presses and
 * drags. The fixture builds a tilted main camera and a canvas with one stick, whose events write
 * into heard and way. The tests then read these two, so a missing or surplus event shows up as a
 * different text.
 */
#include "engine/cameras/Camera.h"
#include "engine/widgets/Image.h"
#include "framework/input/Joystick.h"
#include "framework/input/TouchKit.h"
#include "kit/Play.h"
#include "ui/widgets/GuideHandController.h"

namespace {
struct JoystickTest : Play {
  const Vec2 center{640, 360};
  std::string heard;
  Vec2 way;
  Node& canvas = MakeNode("Canvas");
  Joystick* stick = nullptr;

  void SetUp() override {
    Node& camera = MakeNode("camera");
    camera.SetTag("MainCamera");
    camera.Add<Camera>();
    // Looking down by 60 degrees leaves cos 60 = 0.5 of the view direction on the ground, the
    // factor expected for a push ahead.
    camera.SetEuler({60, 0, 0});
    canvas.Add<Canvas>();
    Node& area = MakeNode("area", &canvas);
    area.rect->SetSize({600, 600});
    area.Add<Image>();
    stick = &area.Add<Joystick>();
    Joystick::OnJoystickMoveStart().Add([this](Joystick&) { heard += "start "; });
    Joystick::OnJoystickMove().Add([this](Joystick&, Vec2 value) { way = value; });
    Joystick::OnJoystickMoveEnd().Add([this](Joystick&) { heard += "end "; });
    Joystick::CheckClickObj().Add([this] { heard += "click "; });
    Frames(1);
  }
};
}

TEST_F(JoystickTest, SteersAsTheCameraLooks) {
  Drag(center, center + Vec2{80, 0});
  EXPECT_EQ(heard, "start end ");
  EXPECT_NEAR(way.x, 1, 1e-3f);
  Down(center);
  Move(center + Vec2{0, 80});
  EXPECT_NEAR(way.y, 0.5f, 1e-3f);  // it looks down, which shortens the way ahead
  // The axis itself is not bent by the camera and keeps its full length.
  EXPECT_NEAR(Length(stick->TouchedAxis()), 1, 1e-3f);
  // The finger went 80 up, but the knob stops at 50.
  EXPECT_EQ(stick->node.Find("joystick/base/knob")->rect->Anchored(), Vec2(0, 50));
  // Lets go of the touch although the finger is still down, so the next move must leave way
  // untouched.
  stick->ResetJoystick();
  way = {};
  Move(center + Vec2{80, 0});
  EXPECT_EQ(way, Vec2{});
}

TEST_F(JoystickTest, ATapIsAClick) {
  Press(center);
  // A press without movement still starts and ends the stick; the click comes last.
  EXPECT_EQ(heard, "start end click ");
  stick->EnableJoystick = false;
  Press(center);
  EXPECT_EQ(heard, "start end click ");
}

TEST_F(JoystickTest, SteersRightAfterTheWheelHasTurned) {
  Wheel(center, 3);
  Frames(2);
  Drag(center, center + Vec2{80, 0});
  EXPECT_EQ(heard, "start end ");
}

TEST_F(JoystickTest, ThePadFollowsPressesBesideTheUi) {
  Node& pad = MakeNode("pad", &canvas);
  const Node& icon = MakeNode("centerIcon", &MakeNode("content", &pad));
  auto& kit = pad.Add<TouchKit>();
  kit.On_Move = [this](Vec2 value) { way = value; };
  Drag(center, center + Vec2{80, 0});
  EXPECT_EQ(way, Vec2(1, 0));  // only the stick has heard it
  // Lies outside the stick's area, so the pad takes this press.
  Down({20, 20});
  Frames(1);
  Move({120, 20});
  Frames(1);
  // The pad reports the distance in full, 100, not a direction of length 1 as the stick does; the
  // icon moves only 50.
  EXPECT_EQ(way, Vec2(100, 0));
  EXPECT_EQ(icon.LocalPosition().x, 50);
}

TEST_F(JoystickTest, OnlyAReleaseOnTheSpotIsATap) {
  // Added last, the page lies over the stick, which is why no "start" is heard.
  Node& page = MakeNode("page", &canvas);
  page.Add<Image>();
  page.Add<ScreenClickEffect>().onClickAction = [this] { heard += "tap "; };
  Press(center);
  // A single unit of movement is enough to make it no tap.
  Drag(center, center + Vec2{1, 0}, 1);
  EXPECT_EQ(heard, "tap ");
}
