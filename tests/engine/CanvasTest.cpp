/*
 * Puts a button into the upper right corner of a canvas and takes the canvas through its modes. In
 * each of them the button must appear at the same place on the screen and be pressed there,
 * whatever the camera does.
 */
#include "engine/cameras/Camera.h"
#include "engine/device/Screen.h"
#include "engine/layout/Canvas.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "kit/Play.h"

struct CanvasTest : Play {};

TEST_F(CanvasTest, EveryModeFillsTheViewAndIsPressedWhereItIsSeen) {
  auto& camera = MakeNode("camera").Add<Camera>();
  camera.node.SetTag("MainCamera");
  // The camera is moved and turned, so a canvas that ignored its place would be found out.
  camera.node.SetPosition({3, -2, 5});
  camera.node.SetRotation(Quat::Euler({10, 50, 0}));
  Node& node = MakeNode("canvas");
  auto& canvas = node.Add<Canvas>();
  node.Add<CanvasScaler>().SetReference({640, 720});
  Node& corner = MakeNode("corner", &node);
  corner.Add<Image>();
  int clicks = 0;
  corner.Add<Button>().onClick.Add([&] { ++clicks; });
  corner.rect->SetAnchors({1, 1}, {1, 1});
  corner.rect->SetPivot({1, 1});
  corner.rect->SetSize({100, 50});
  corner.rect->SetAnchored({0, 0});
  const Vec2 screen{static_cast<float>(TheScreen().width), static_cast<float>(TheScreen().height)};
  // The smaller ratio counts: a screen of 1280 by 720 gives min(2, 1) = 1.
  const float scale = std::min(screen.x / 640, screen.y / 720);

  struct Case {
    const char* name;
    Canvas::Mode mode;
    bool hasCamera, ortho;
  };
  // One canvas goes through all rows, so their order matters: the world row keeps the place that
  // the flat camera gave it.
  for (const Case& each : {Case{"overlay", Canvas::Mode::Overlay, false, false},
                           {"without its camera", Canvas::Mode::Camera, false, false},
                           {"perspective", Canvas::Mode::Camera, true, false},
                           {"flat", Canvas::Mode::Camera, true, true},
                           {"left in the world", Canvas::Mode::World, true, true},
                           {"back on the screen", Canvas::Mode::Overlay, true, true}}) {
    SCOPED_TRACE(each.name);
    camera.SetOrtho(each.ortho);
    canvas.SetCamera(each.hasCamera ? &camera : nullptr);
    canvas.SetMode(each.mode);
    EXPECT_NEAR(node.rect->Size().x, screen.x / scale, 0.1);
    const Vec2 shown = CenterOf(corner);  // at once, without a frame
    // Anchor and pivot are both in the corner, so the middle lies half of 100 by 50 inwards.
    EXPECT_NEAR(shown.x, screen.x - 50 * scale, 0.5);
    EXPECT_NEAR(shown.y, screen.y - 25 * scale, 0.5);
    const int before = clicks;
    Press(shown);
    EXPECT_EQ(clicks, before + 1);
    // 55 to the left of the middle is 5 beyond the edge.
    Press(shown - Vec2{55, 0} * scale);
    EXPECT_EQ(clicks, before + 1);
  }
}
