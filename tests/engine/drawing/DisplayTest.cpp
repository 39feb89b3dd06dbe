/*
 * Checks what ends up on the screen by painting small scenes and reading single pixels or whole
 * pictures. The fixture sets a screen of 64 by 32 and one canvas; tests add coloured boxes, texts
 * and cameras and then call PaintFrame, which gives real pixels even with no display open. Tests
 * that need textures or real letter widths open a picture display and must set it back to None for
 * the tests after them.
 */
#include "engine/drawing/Display.h"

#include "engine/cameras/Camera.h"
#include "engine/device/Captures.h"
#include "engine/device/Files.h"
#include "engine/device/Screen.h"
#include "engine/drawing/Surface.h"
#include "engine/layout/Canvas.h"
#include "engine/looks/LineRenderer.h"
#include "engine/text/RichText.h"
#include "engine/widgets/Image.h"
#include "kit/Play.h"

namespace {
const Color32 red{255, 0, 0}, green{0, 255, 0}, blue{0, 0, 255};

struct Drawing : Play {
  Node& canvas = MakeCanvas("Canvas");

  Drawing() { TheScreen().width = 64, TheScreen().height = 32; }

  static Node& MakeCanvas(std::string name, int order = 0) {
    Node& node = MakeNode(std::move(name));
    Canvas& canvas = node.Add<Canvas>();
    canvas.SetSortOrder(order);
    return node;
  }
  // The area is measured from the parent's lower left corner: with both anchors there, the
  // anchored position is the centre of the box.
  static Node& Box(Node& parent, const Area& area, const Color32& color) {
    Node& node = MakeNode("box", &parent);
    node.Add<Image>().SetColor(color);
    node.rect->SetAnchors({0, 0}, {0, 0});
    node.rect->SetSizeDelta(area.Size());
    node.rect->SetAnchored(area.Center());
    return node;
  }
  // Paints a new frame for each pixel asked for, so changes made between two calls are seen.
  static Color32 At(int x, int y) { return PaintFrame().At(x, y); }
};
}

TEST_F(Drawing, PaintsCanvasesByOrderThenTheTree) {
  Box(MakeCanvas("Front", 5), {0, 0, 10, 32}, blue);
  Node& below = Box(canvas, {0, 0, 20, 32}, red);
  Box(below, {0, 0, 15, 32}, green);
  Box(canvas, {18, 0, 2, 32}, blue);
  // Here the canvas with order 5 covers the others. Further right, green covers its parent up to
  // 15, red shows from there to 18, and the later sibling covers red from 18 to 20.
  EXPECT_EQ(At(5, 5), blue);
  EXPECT_EQ(At(12, 5), green);
  EXPECT_EQ(At(16, 5), red);
  EXPECT_EQ(At(19, 5), blue);
  below.SetActive(false);
  // Switching off the red box takes its green child with it.
  EXPECT_NE(At(12, 5), green);
}

TEST_F(Drawing, MasksCutAndGroupsFadeAllBelowThem) {
  Node& window = Box(canvas, {10, 10, 20, 10}, red);
  window.Add<Mask>();
  // Counted on the screen, green starts at 15 and blue runs from 15 to 75, but the window ends at
  // 30. So 20 shows blue and 32 does not, although the mask sits two levels above the blue box.
  Box(Box(window, {5, 0, 30, 10}, green), {0, 0, 60, 10}, blue);
  EXPECT_EQ(At(12, 15), red);
  EXPECT_EQ(At(20, 15), blue);
  EXPECT_NE(At(32, 15), blue);
  window.Add<CanvasGroup>().SetAlpha(0.5f);
  // The group lies on the window and still fades the blue box two levels down, so what is behind
  // it mixes in.
  EXPECT_LT(At(20, 15).b, 250);
}

TEST_F(Drawing, AGraphicObeysItsMaterial) {
  Box(canvas, {0, 0, 20, 32}, green).Get<Image>()->SetMaterial(FindAsset<Material>("Materials/UIGray"));
  Box(canvas, {20, 0, 20, 32}, green);
  // Three equal parts make a grey, while the box without the material stays green, so the material
  // acts on its own graphic alone.
  EXPECT_EQ(At(5, 5), Color32(150, 150, 150));
  EXPECT_EQ(At(25, 5), green);
}

TEST_F(Drawing, ACameraShowsItsCanvasPixelForPixel) {
  Text& text = MakeNode("text", &canvas).Add<Text>();
  text.SetText("Sea 海");
  text.SetSize(18);
  text.SetColor(Color::white);
  // A frame is played before each painting so that pending changes to text and canvas take effect.
  Frames(1);
  const std::vector<Color32> overlay = PaintFrame().pixels;
  Camera& camera = MakeNode("camera").Add<Camera>();
  // The camera must add no background of its own, or the two pictures would differ wherever there
  // is no text.
  camera.SetClear(Camera::Clear::Nothing);
  canvas.Get<Canvas>()->SetCamera(&camera);
  canvas.Get<Canvas>()->SetMode(Canvas::Mode::Camera);
  Frames(1);
  EXPECT_EQ(PaintFrame().pixels, overlay);
}

TEST_F(Drawing, TextsInTheWorldAreSeenByCameras) {
  Camera& camera = MakeNode("camera").Add<Camera>();
  camera.SetColor(Color::black);
  WorldText& text = MakeNode("name").Add<WorldText>();
  text.SetText("海");
  text.SetAlignment(Alignment::MiddleCenter);
  text.node.SetPosition({0, 0, 40});
  const auto isLit = [](const Color32& c) { return c.r > 100; };
  // The background is black, so bright pixels can come from the letter alone. Their exact number
  // depends on the font, hence the loose bound.
  EXPECT_GT(std::ranges::count_if(PaintFrame().pixels, isLit), 20);
  // An empty mask leaves the camera no layer to show.
  camera.SetMask(0);
  EXPECT_EQ(std::ranges::count_if(PaintFrame().pixels, isLit), 0);
}

TEST_F(Drawing, ACameraMayShowItsWorldOnATexture) {
  ASSERT_TRUE(Display::Open(Display::Kind::Picture));
  auto texture = std::make_shared<RenderTexture>(16, 16);
  Camera& camera = MakeNode("camera").Add<Camera>();
  camera.SetTarget(texture);
  // The line stands 4 units in front of the camera and runs through the middle of its view, so it
  // covers the centre of the texture and leaves the left side empty.
  MakeNode("figure").Add<LineRenderer>().SetPoints({{0, -1, 4}, {0, 1, 4}});
  Frames(1);
  EXPECT_EQ(texture->Read().At(8, 8).a, 255);
  EXPECT_EQ(texture->Read().At(1, 8).a, 0);
  ASSERT_TRUE(Display::Open(Display::Kind::None));
}

TEST_F(Drawing, ACaptureIsRealThoughNothingIsDrawn) {
  Box(canvas, {0, 0, 64, 32}, green);
  const Picture shot = CaptureScreen(Area{1, 1, 2, 2});
  // Two by two pixels of opaque green, 4 bytes each.
  EXPECT_EQ(shot.pixels, std::vector<uint8_t>({0, 255, 0, 255, 0, 255, 0, 255, 0, 255, 0, 255, 0, 255, 0, 255}));
  const auto file = std::filesystem::temp_directory_path() / "drawing-test.png";
  ASSERT_TRUE(SavePicture(file));
  EXPECT_EQ(ReadPicture(*ReadFile(file))->width, 64);
  std::filesystem::remove(file);
}

TEST_F(Drawing, TextsAreAsWideAsTheirLettersOnceSomethingIsDrawn) {
  Text& text = MakeNode("text", &canvas).Add<Text>();
  text.SetText("iiii");
  // With no display open each letter counts as equally wide: 4 * 12 = 48.
  EXPECT_EQ(text.PreferredWidth(), 48);
  ASSERT_TRUE(Display::Open(Display::Kind::Picture));
  // With real letters a narrow "i" takes less room. The same text object must notice the change,
  // and change back once the display is closed.
  EXPECT_LT(text.PreferredWidth(), 40);
  ASSERT_TRUE(Display::Open(Display::Kind::None));
  EXPECT_EQ(text.PreferredWidth(), 48);
}
