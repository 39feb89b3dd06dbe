/*
 * Paints quads through an Easel on small pictures and checks their pixels. The fixture begins a
 * black picture of 8 x 8; Paint adds the quads gathered so far and reads the result. Paint clears
 * nothing, so a test calls Begin again where the same quads need a fresh ground.
 */
#include "Easel.h"
#include "kit/Play.h"

namespace {
const Color32 black{0, 0, 0}, white{255, 255, 255}, red{255, 0, 0}, green{0, 255, 0};
constexpr PixelArea everywhere{0, 0, 10000, 10000};
const Placement pixels{{0, 8}};  // one unit a pixel, origin at the lower left of a picture of 8 x 8

struct Painting : Play {
  Easel painter;
  Quads quads;

  Painting() { painter.Begin(8, 8, black); }
  const Surface& Paint(const Placement& place = pixels, const PixelArea& clip = everywhere, float alpha = 1) {
    painter.Add(quads, place, clip, alpha);
    return painter.Finish();
  }
};

// Which pixels are not black, a row a text.
std::vector<std::string> Lit(const Surface& surface) {
  std::vector<std::string> rows;
  for (int y = 0; y < surface.height; ++y) {
    std::string& row = rows.emplace_back();
    for (int x = 0; x < surface.width; ++x) row += surface.At(x, y) == black ? '.' : '#';
  }
  return rows;
}
}

TEST_F(Painting, ShowsTheLatestOnTopAndNothingOutsideTheClip) {
  quads.Add({1, 1}, {5, 3}, red);
  quads.Add({4, 2}, {7, 5}, green);
  // y grows upwards in the quads while rows grow downwards: the red quad's y from 1 to 3 becomes
  // rows 5 and 6. The clip ends green at column 5 instead of 6.
  const Surface& shown = Paint(pixels, {0, 0, 6, 8});
  EXPECT_EQ(Lit(shown), (std::vector<std::string>{"........", "........", "........", "....##..", "....##..",
                                                  ".#####..", ".####...", "........"}));
  EXPECT_EQ(shown.At(4, 5), green);
}

TEST_F(Painting, MixesWhatIsHalfTransparent) {
  quads.Add({0, 0}, {8, 8}, {255, 255, 255, 128});
  EXPECT_EQ(Paint().At(3, 3), Color32(128, 128, 128));
  painter.Begin(8, 8, black);
  // The two alphas multiply: 128 halved again is 64.
  EXPECT_EQ(Paint(pixels, everywhere, 0.5f).At(7, 7), Color32(64, 64, 64));
}

TEST_F(Painting, ShowsSurfacesUprightMirroredAndStretched) {
  auto surface = std::make_shared<Surface>(2, 2, white);
  surface->At(0, 0) = red;
  quads.Add({0, 0}, {2, 2}, white, surface);
  EXPECT_EQ(Paint().At(0, 6), red);
  EXPECT_EQ(painter.Finish().At(1, 7), white);
  painter.Begin(8, 8, black);
  // The point (x, y) goes to (8 - x, 8 - y), which takes the surface's red corner from (0, 2) to
  // (8, 6).
  EXPECT_EQ(Paint({{8, 8}, {-1, 0}, {0, -1}}).At(7, 6), red);
  painter.Begin(8, 8, black);
  const Surface& large = Paint({{0, 8}, {4, 0}, {0, -4}});
  EXPECT_EQ(large.At(0, 0), red);
  EXPECT_EQ(large.At(7, 0), white);
  // The centre of pixel 3 is 0.875 of a texel in, 0.375 of the way to the next one's centre. Red
  // keeps 0.625 * 0.625 = 0.39, so green is near 155.
  EXPECT_GT(large.At(3, 3).g, 100);
}

TEST_F(Painting, NeighboursThatAreTurnedNeitherOverlapNorLeaveGaps) {
  for (int x = -8; x < 8; x += 2) {
    for (int y = -8; y < 8; y += 2) quads.Add({x * 1.f, y * 1.f}, {x + 2.f, y + 2.f}, {255, 255, 255, 100});
  }
  for (const float turn : {0.3f, 0.7853982f, 1.2f, 2.5f}) {
    painter.Begin(8, 8, black);
    const Surface& shown = Paint({{4, 4}, {std::cos(turn), std::sin(turn)}, {std::sin(turn), -std::cos(turn)}});
    // An overlap would give about 161 and a gap 0. The grid reaches 8 from the turning point,
    // farther than the picture's corners at 5.7, so its rim stays out of sight.
    for (const Color32& pixel : shown.pixels) ASSERT_EQ(pixel, Color32(100, 100, 100)) << turn;
  }
}

TEST_F(Painting, CornersOfDifferentColoursFadeIntoEachOther) {
  Quad& quad = quads.Add({0, 0}, {8, 8}, white);
  quad.corners[2].color = quad.corners[3].color = black;
  const Surface& shown = Paint();
  for (int y = 1; y < 8; ++y) EXPECT_LT(shown.At(3, y).r, shown.At(3, y - 1).r);
}

TEST_F(Painting, AReleasedSurfaceShowsNothing) {
  auto surface = std::make_shared<Surface>(8, 8, red);
  quads.Add({0, 0}, {8, 8}, white, surface);
  surface->pixels = {};
  EXPECT_EQ(Paint().At(3, 3), black);
}

TEST_F(Painting, EndlessAndHugeQuadsAreHarmless) {
  const float endless = std::numeric_limits<float>::infinity();
  quads.Add({-endless, 0}, {endless, 8}, red);
  quads.Add({0, 0}, {std::nanf(""), 8}, red);
  quads.Add({-1e20f, -1e20f}, {1e20f, 1e20f}, green, std::make_shared<Surface>(3, 3, white));
  // Nothing is compared: the test passes when both paintings come to an end.
  Paint();
  Paint({{4, 4}, {0.7f, 0.7f}, {0.7f, -0.7f}});
}

TEST_F(Painting, EightPicturesShareADraw) {
  for (int x = 0; x < 9; ++x) {
    quads.Add({x * 1.f, 0}, {x + 1.f, 8}, white, std::make_shared<Surface>(2, 2, Color32(x * 20, 0, 0)));
  }
  painter.manyPictures = true;
  painter.Begin(9, 8, black);
  const int before = painter.gpu.Draws();
  const Surface& shown = Paint();
  // Nine surfaces at eight a draw take two draws; the nine shades show that each quad kept its
  // own.
  EXPECT_EQ(painter.gpu.Draws() - before, 2);
  for (int x = 0; x < 9; ++x) EXPECT_EQ(shown.At(x, 4), Color32(x * 20, 0, 0));
}

TEST_F(Painting, AChangedSurfaceShowsAnew) {
  const auto surface = std::make_shared<Surface>(8, 8, red);
  quads.Add({0, 0}, {8, 8}, white, surface);
  EXPECT_EQ(Paint().At(3, 3), red);
  surface->At(3, 3) = green;
  // Writing through At does not tell the painter anything; the raised revision does. The
  // assignment of a whole new Surface below is noticed without this step.
  ++surface->revision;
  EXPECT_EQ(Paint().At(3, 3), green);
  *surface = Surface(4, 4, white);
  EXPECT_EQ(Paint().At(3, 3), white);
}
