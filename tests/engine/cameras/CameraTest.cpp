/*
 * Checks how a camera turns world points into screen points and back, which camera counts as the
 * main one, and in what order components hear about a picture. The fixture gives each test one
 * camera on its own node, and the expected pixels follow from a screen of 1280 by 720 until a test
 * resizes it. A screen point carries its depth along the view as z, which is what lets
 * ScreenToWorld undo WorldToScreen.
 */
#include "engine/cameras/Camera.h"

#include "engine/device/Screen.h"
#include "kit/Play.h"

namespace {

struct CameraTest : Play {
  Camera& camera = MakeNode("camera").Add<Camera>();
};

// The text is static, so the hearer on the camera and the one on the drawn node write into the
// same line and their order can be compared.
struct Hearer : Component {
  static inline std::string lines;
  void OnBeforeCull() override { lines += "cull "; }
  void OnDrawnBy(Camera&) override { lines += "draw " + node.Name() + " "; }
  void OnImageDone(RenderTexture* from, RenderTexture* to) override {
    lines += fmt::format("{}x{} ", from->width, to->height);
  }
  void OnAfterRender() override { lines += "after "; }
};

void ExpectNear(const Vec3& a, const Vec3& b, float within) {
  EXPECT_LE(Distance(a, b), within) << fmt::format("({}, {}, {}) is not ({}, {}, {})", a.x, a.y, a.z, b.x, b.y, b.z);
}

}

TEST_F(CameraTest, PointsOfTheWorldComeBackFromTheScreen) {
  std::mt19937 dice(3);
  const auto between = [&](float min, float max) { return std::uniform_real_distribution(min, max)(dice); };
  for (const bool ortho : {false, true}) {
    camera.SetOrtho(ortho);
    for (int i = 0; i < 300; ++i) {
      camera.node.SetPosition({between(-50, 50), between(-50, 50), between(-50, 50)});
      camera.node.SetEuler({between(0, 360), between(0, 360), between(0, 360)});
      camera.SetFov(between(20, 100));
      camera.SetOrthoSize(between(1, 300));
      // A left edge of at most 0.5 plus a width of 0.5 keeps the viewport within the screen.
      camera.SetViewport({between(0, 0.5f), 0, 0.5f, between(0.3f, 1)});
      const Vec3 local{between(-20, 20), between(-20, 20), between(-40, 40)};
      // Perspective divides by the depth, so rounding errors explode close to zero. Points behind
      // the camera stay in and must come back too.
      if (std::abs(local.z) < 1) continue;
      const Vec3 point = camera.node.ToWorld(local), screen = camera.WorldToScreen(point);
      EXPECT_NEAR(screen.z, local.z, 1e-3f);
      ExpectNear(camera.ScreenToWorld(screen), point, 5e-3f);
      if (local.z < camera.Near()) continue;
      const Ray ray = camera.ScreenToRay(screen.XY());
      // The dot product gives the distance along the ray at which it passes closest to the point,
      // so this measures how far the ray misses it.
      EXPECT_LE(Distance(ray.At(Dot(point - ray.origin, ray.direction)), point), 0.02f);
    }
  }
}

TEST_F(CameraTest, SeesHalfAHeightThatGrowsWithDistance) {
  camera.SetFov(90);
  ExpectNear(camera.WorldToScreen({0, 0, 10}), {640, 360, 10}, 1e-3f);
  // Half of 90 degrees has the tangent 1, so at depth 10 half the height is 10 units or 360
  // pixels. Hence y = 10 lands on 720, and x = 5 in the next check on 640 + 180.
  ExpectNear(camera.WorldToScreen({0, 10, 10}), {640, 720, 10}, 1e-3f);
  ExpectNear(camera.WorldToScreen({5, 0, 10}), {820, 360, 10}, 1e-3f);
  // Dividing by a negative depth mirrors the point: 360 - 360 = 0.
  ExpectNear(camera.WorldToScreen({0, 10, -10}), {640, 0, -10}, 1e-3f);
  camera.SetOrtho(true);
  camera.SetOrthoSize(20);
  // The orthographic size is half the height, so 10 of 20 units is 180 of 360 pixels above the
  // middle, whatever the depth.
  ExpectNear(camera.WorldToScreen({0, 10, 99}), {640, 540, 99}, 1e-3f);
  EXPECT_NEAR(camera.Aspect(), 1280 / 720.f, 1e-5f);
  TheScreen() = {.width = 1000, .height = 500};
  // The aspect is now 2, so half the width is 40 units, and this is the lower right corner.
  ExpectNear(camera.ScreenToWorld({1000, 0, 1}), {40, -20, 1}, 1e-3f);
}

TEST_F(CameraTest, TheMainCameraIsTheFirstActiveOneWithItsTag) {
  Camera& other = MakeNode("other").Add<Camera>();
  other.node.SetTag("MainCamera");
  EXPECT_EQ(MainCamera(), &other);
  camera.node.SetTag("MainCamera");
  EXPECT_EQ(MainCamera(), &camera);
  camera.SetEnabled(false);
  EXPECT_EQ(MainCamera(), &other);
  // A disabled camera leaves the list as well, not just the choice of the main one.
  EXPECT_EQ(Cameras().size(), 1u);
  other.node.SetActive(false);
  EXPECT_EQ(MainCamera(), nullptr);
}

TEST_F(CameraTest, APictureIsToldToThoseWhoTakePartInIt) {
  camera.node.Add<Hearer>();
  camera.SetMask(1 << layers::UI);
  Node& seen = MakeNode("seen");
  seen.SetLayer(layers::UI);
  seen.Add<Hearer>();
  RenderCameras();
  // The camera's own node hears of culling, of the finished image and of the end; the node on the
  // masked layer hears that it is drawn.
  EXPECT_EQ(Hearer::lines, "cull draw seen 1280x720 after ");
}
