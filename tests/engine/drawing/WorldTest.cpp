/*
 * Checks whole frames of a world: depth, layers, transparency, bones, shadows, fog, particles,
 * trails and canvases among figures. Many tests change one property and look at the same point
 * again, so that a new colour is due to that property. This also checks that changes reach things
 * that have been painted before.
 */
#include "engine/gpu/Gpu.h"
#include "engine/layout/Canvas.h"
#include "engine/looks/Atmosphere.h"
#include "engine/looks/Light.h"
#include "engine/looks/LineRenderer.h"
#include "engine/looks/Particles.h"
#include "engine/looks/Trail.h"
#include "engine/widgets/Image.h"
#include "Viewed.h"

namespace {
struct World : Viewed {};
}

TEST_F(World, ShowsWhatIsNearerInFrontAndOnlyWhatTheCameraSees) {
  Square({0, 0, 2}, 1, Color::red);
  MeshRenderer& near = Square({1, 0, 0}, 1, Color::green);
  Square({0, 0, 5}, 100, Color::blue).node.SetLayer(7);
  camera.SetMask(~(1 << 7));
  // The point at 0.3 lies on both squares, the one at -0.5 on red alone; blue would fill the
  // corner if its layer were not masked.
  EXPECT_EQ(Seen({0.3f, 0, 0}), green);
  EXPECT_EQ(Seen({-0.5f, 0, 0}), red);
  EXPECT_EQ(Seen({-8, 4, 0}), black);
  near.node.SetLocalScale({-1, 1, 1});
  EXPECT_EQ(Seen({0.3f, 0, 0}), green) << "mirrored, it still shows its front";
  // Turned by half, it shows its back, which is not painted, so red comes through.
  near.node.SetEuler({0, 180, 0});
  EXPECT_EQ(Seen({0.3f, 0, 0}), red);
}

TEST_F(World, WhatReachesBehindTheCameraIsCutOff) {
  Square({0, -1, -10}, 50, Color::red).node.SetEuler({90, 0, 0});
  EXPECT_EQ(PaintFrame().At(100, 99), red);
  EXPECT_EQ(PaintFrame().At(100, 5), black);
}

TEST_F(World, WhatOneLooksThroughLiesByOrderThenByDistance) {
  Square({0, 0, 0}, 1, Paint({1, 0, 0, 0.5f}, "Sprites/Default"));
  auto& far = Square({0, 0, 1}, 1, Paint(Color::green, "Sprites/Default"));
  // Farther things come first: green, then half of red over it. Order goes before distance, so
  // with order 1 green comes last and covers red.
  EXPECT_THAT(Seen({}), LooksLike(Color32(128, 128, 0)));
  far.SetOrder(1);
  EXPECT_EQ(Seen({}), green);
}

TEST_F(World, SceneryOpensBeforeTheHeroAndNotBehindHim) {
  Square({}, 4, Paint(Color::white, "Scenery"));
  EXPECT_NE(Seen({}), black);
  const auto stand = [this](const Vec3& hero) {
    const Vec3 at = camera.WorldToViewport(hero);
    TheShaderGlobals().SetVector("_Hero", {at.x, at.y, at.z, 1});
    TheShaderGlobals().SetNumber("_HeroFeet", -9);  // nothing here is ground
  };
  // This hero stands behind the scenery, which opens in the middle but not 38 pixels aside; the
  // next one stands before it and leaves it closed.
  stand({0, 0, 10});
  EXPECT_EQ(Seen({}), black);
  EXPECT_NE(Seen({3.8f, 0, 0}), black);
  stand({0, 0, -1});
  EXPECT_NE(Seen({}), black);
}

// Its two sides lie in one place, and so does the back that makes the outline.
TEST_F(World, ACapeIsNotSoiledByItsOutline) {
  const auto cape = std::make_shared<Mesh>();
  std::vector<Vec3> corners{{-30, -30, 0}, {-30, 30, 0}, {30, 30, 0}, {30, -30, 0}};
  corners.insert(corners.end(), corners.begin(), corners.begin() + 4);
  cape->SetCorners(corners);
  // The second half winds the other way on corners of its own; on shared ones the opposite normals
  // would cancel each other.
  cape->SetTriangles({0, 1, 2, 0, 2, 3, 4, 6, 5, 4, 7, 6});
  cape->ComputeNormals();
  auto& square = Square({0, 0, 90}, 30, std::make_shared<Material>(Shader::Find("halvoran/ToonMaskOutlineLow")));
  square.SetMesh(cape);
  square.node.SetEuler({11, 31, 7});
  const Surface& picture = PaintFrame();
  // At distance 100 a unit is one pixel, so even turned the cape covers these 20 x 20 pixels.
  for (int x = 90; x < 110; ++x) {
    for (int y = 40; y < 60; ++y) ASSERT_GT(picture.At(x, y).g, 100) << x << ", " << y;
  }
}

TEST_F(World, PartsHaveTheirOwnMaterialsAndChangesShow) {
  auto& square = Square({}, 2, Color::red);
  EXPECT_EQ(Seen({1, -1, 0}), red);
  // The second part starts with triangle 1, the lower right half.
  square.Mesh()->SetPartStarts({1});
  square.SetSharedMaterials({Paint(Color::red), Paint(Color::blue)});
  EXPECT_EQ(Seen({-1, 1, 0}), red);
  EXPECT_EQ(Seen({1, -1, 0}), blue);
  square.overrides.SetColor("_Color", Color::white);
  // The override's white replaces the material's blue and is multiplied by the corners' green.
  square.Mesh()->SetColors(std::vector(4, Color::green));
  EXPECT_EQ(Seen({1, -1, 0}), green);
}

TEST_F(World, CornersFollowTheBonesOfTheirOwnCopy) {
  auto& figure = Square<SkinnedRenderer>({}, 1, nullptr);
  figure.Mesh()->SetColors(std::vector(4, Color::red));
  figure.Mesh()->SetBones({{"hips", {}}, {"arm", {}}});
  // There are two bones, so 200 names none; the figure still has to show.
  figure.Mesh()->SetBoneNumbers({1, 1, 1, 200});
  MakeNode("arm", &MakeNode("hips", &figure.node));
  EXPECT_GT(Seen({}).r, 150);
  auto& twin = Copy(figure);
  // The twin stands far outside the view. What shows at x = 5 is there because its arm is, and the
  // first figure keeps its own arm.
  twin.node.SetPosition({100, 0, 0});
  twin.node.FindDeep("arm")->SetPosition({5, 0, 0});
  EXPECT_GT(Seen({5, 0, 0}).r, 150);
  EXPECT_GT(Seen({}).r, 150);

  twin.SetSharedMaterial(std::make_shared<Material>(Shader::Find("halvoran/ToonMaskOutlineLow")));
  twin.Material()->SetKeyword("GrayMode", true);
  const Color32 grey = Seen({5, 0, 0});
  EXPECT_TRUE(grey.r > 40 && grey.r == grey.g);
  twin.Material()->SetShader(Shader::Find("halvoran/QM_ToonNormalTransparent_SideLight"));
  twin.Material()->SetNumber("_TransparentValue", 0.5f);
  EXPECT_NEAR(Seen({5, 0, 0}).r, grey.r / 2, 3);
}

TEST_F(World, TheSunThrowsShadowsIfQualityAllows) {
  Square({0, 0, 2}, 20, Paint(Color::white, "halvoran/Diffuse"));
  auto& screen = Square({}, 1, Color::red);
  Light& sun = MakeNode("sun").Add<Light>();
  sun.node.SetEuler({0, 45, 0});
  sun.SetShadows(Renderer::Shadows::On);
  // The light moves as far in x as in z, so the shadow of x from -1 to 1 falls on the wall, two
  // units behind, from 1 to 3. The camera's line to x = 2.2 passes the red square at 1.83, clear
  // of its edge.
  const Vec3 shaded{2.2f, 0, 2};
  const int sunny = Seen({-4, 0, 2}).r;
  EXPECT_GT(sunny, 240);
  EXPECT_LT(Seen(shaded).r, 160);
  screen.SetCastsShadows(Renderer::Shadows::Off);
  EXPECT_EQ(Seen(shaded).r, sunny);
  screen.SetCastsShadows(Renderer::Shadows::On);
  TheQuality().shadows = Quality::Shadows::None;
  EXPECT_EQ(Seen(shaded).r, sunny);
}

TEST_F(World, AnAtmosphereBringsSkyAndFogAndTakesThemAlong) {
  // Black and 910 units away, the wall takes the fog's colour. It reaches 11 pixels up from the
  // middle, so row 0 shows the sky.
  Square({0, 0, 900}, 100, Paint(Color::black, "halvoran/Diffuse"));
  auto& air = MakeNode("air").Add<Atmosphere>();
  air.grading = Surroundings::Grading();
  air.Apply();
  EXPECT_THAT(Seen({}), LooksLike(Color32(*air.horizon)));
  EXPECT_THAT(PaintFrame().At(100, 0), LooksLike(Color32(*air.zenith)));
  air.SetEnabled(false);
  EXPECT_EQ(PaintFrame().At(100, 0), black);
}

TEST_F(World, TheSeaIsPalerOverShallows) {
  camera.node.SetPosition({0, 30, 0});
  camera.node.SetEuler({90, 0, 0});
  Square({}, 100, Paint({}, "halvoran/MysteriousSea")).node.SetEuler({90, 0, 0});
  // This is the shallow place: ground 0.1 under the water from x = 5 to 15, while nothing lies
  // under x = -10.
  Square({10, -0.1f, 0}, 5, Color::red).node.SetEuler({90, 0, 0});
  const Color32 deep = Seen({-10, 0, 0}), foam = Seen({10, 0, 0});
  EXPECT_GT(deep.b, deep.r + 60);
  EXPECT_GT(foam.g, 200);
}

TEST_F(World, ParticlesAreWhereTheirTimeSays) {
  auto& shot = MakeNode("shot").Add<Particles>();
  shot.burst = 1, shot.life = Vec2{2, 2}, shot.size = Vec2{1, 1}, shot.speck = Speck::Square;
  shot.velocity = Vec3{4, 0, 0};
  shot.colors = {Color::green};
  EXPECT_EQ(Seen({}), black);
  shot.Simulate(1);
  EXPECT_EQ(Seen({4, 0, 0}), green);
  // Simulate counts from the start, not from the last call: half a second at speed 4 is x = 2. At
  // 2.5 the life of 2 is over.
  shot.Simulate(0.5f);
  EXPECT_EQ(Seen({4, 0, 0}), black);
  EXPECT_EQ(Seen({2, 0, 0}), green);
  shot.Simulate(2.5f);
  EXPECT_EQ(std::ranges::count(PaintFrame().pixels, black), 200 * 100);
}

TEST_F(World, LinesAndTrailsAreBands) {
  MakeNode("line").Add<LineRenderer>().SetPoints({{-5, 3, 0}, {5, 3, 0}});
  auto& trail = MakeNode("trail").Add<Trail>();
  trail.startWidth = trail.endWidth = 2;
  trail.SetSeconds(1);
  for (int x = 0; x < 4; ++x) {
    trail.node.SetPosition({2.f * x, 0, 0});
    Frames(1);
  }
  EXPECT_EQ(Seen({4, 3, 0}), white);
  EXPECT_GT(Seen({3, 0, 0}).r, 200);
  // This is longer than the trail's one second, so even its newest point is too old.
  Advance(1.1);
  EXPECT_EQ(Seen({3, 0, 0}), black);
}

TEST_F(World, FiguresStandBetweenTheGraphicsOfPages) {
  camera.SetClear(Camera::Clear::Depth);
  const auto page = [&](int order, const Color& color) -> Node& {
    Canvas& canvas = MakeNode("page").Add<Canvas>();
    canvas.SetCamera(&camera), canvas.SetMode(Canvas::Mode::Camera), canvas.SetSortOrder(order);
    MakeNode("back", &canvas.node).Add<Image>().SetColor(color);
    return canvas.node;
  };
  Node& lower = page(10, Color::red);
  auto& figure = Square({}, 1, Color::green);
  EXPECT_EQ(Seen({}), red);
  figure.SetOrder(11);
  EXPECT_EQ(Seen({}), green);
  Node& upper = page(20, Color::blue);
  EXPECT_EQ(Seen({}), blue);

  upper.SetActive(false);
  figure.SetOrder(0);
  // Under a page its place among the siblings counts: after the back it covers it, as the first
  // child it lies behind.
  figure.node.SetParent(&lower);
  EXPECT_EQ(Seen({}), green);
  figure.node.SetIndex(0);
  EXPECT_EQ(Seen({}), red);
}

TEST_F(World, CanvasesInTheWorldShrinkWithDistance) {
  Canvas& canvas = MakeNode("board").Add<Canvas>();
  canvas.SetMode(Canvas::Mode::World);
  canvas.node.SetPosition({0, 0, 10});
  canvas.node.SetLocalScale(Vec3::one * 0.04f);
  MakeNode("plate", &canvas.node).Add<Image>().SetColor(Color::red);
  // At distance 20 a unit is 5 pixels: the plate's 100 units times 0.04 are 4, so 20 pixels a
  // side.
  EXPECT_EQ(std::ranges::count(PaintFrame().pixels, red), 20 * 20);
  canvas.node.SetPosition({0, 0, -20});
  EXPECT_EQ(std::ranges::count(PaintFrame().pixels, red), 0);
}

TEST_F(World, RenderersKnowWhetherTheyAreInViewAndNothingIsDrawnForIt) {
  ASSERT_TRUE(Display::Open(Display::Kind::Picture));
  const Gpu& gpu = *Gpu::Current().value();
  const int draws = gpu.Draws();
  auto& square = Square({}, 1, Color::red);
  Frames(1);
  EXPECT_TRUE(square.IsVisible());
  square.node.SetPosition({30, 0, 0});
  Frames(1);
  EXPECT_FALSE(square.IsVisible());
  camera.node.LookAt({30, 0, 0});
  Frames(1);
  EXPECT_TRUE(square.IsVisible());
  EXPECT_EQ(gpu.Draws(), draws);
}

TEST_F(World, APictureIsPaintedOnlyWhenItIsShown) {
  int painted = 0;
  const auto portrait = std::make_shared<Surface>(8, 8);
  portrait->paintLater = [&](Surface& surface) {
    ++painted;
    // The studio stands 500 units aside so that neither picture shows the other's things. It is
    // destroyed after the photograph, or its camera would stay in the world.
    Camera& studio = MakeNode("studio").Add<Camera>();
    studio.node.SetPosition({500, 0, -1});
    Node& sitter = Square({500, 0, 0}, 5, Color::blue).node;
    surface.pixels = Photograph(studio, surface.width, surface.height).pixels;
    DestroyNow(&studio.node), DestroyNow(&sitter);
  };
  auto& frame = Square({}, 1, Color::white);
  frame.SharedMaterial()->SetTexture("_MainTex", portrait);
  // Frames alone do not paint the portrait; the first look does, and the second uses what is
  // there.
  Frames(2);
  EXPECT_EQ(painted, 0);
  EXPECT_EQ(Seen({}), blue);
  EXPECT_EQ(Seen({}), blue);
  EXPECT_EQ(painted, 1);
}
