/*
 * Checks the painter that draws a camera's view into a Surface and lists labels for what has no
 * mesh. Paint begins a fresh picture of 200 x 100, so a test may change the world and paint again.
 * Lit colours are compared loosely, by one channel above 100.
 */
#include "engine/drawing/WorldPainter.h"

#include "engine/cameras/Camera.h"
#include "engine/looks/SkinnedRenderer.h"
#include "kit/Play.h"

namespace {
const Color32 black{0, 0, 0};

struct World : Play {
  WorldPainter painter;
  Camera& camera = MakeNode("camera").Add<Camera>();

  World() {
    camera.SetColor(Color::black);
    camera.node.SetPosition({0, 0, -10});
  }

  static MeshRenderer& Square(const Vec3& center, float half, const Color& color) {
    auto mesh = std::make_shared<Mesh>();
    mesh->SetCorners({{-half, -half, 0}, {-half, half, 0}, {half, half, 0}, {half, -half, 0}});
    mesh->SetTriangles({0, 1, 2, 0, 2, 3});
    MeshRenderer& square = MakeNode("square").Add<MeshRenderer>();
    square.SetMesh(mesh);
    auto material = std::make_shared<Material>();
    material->SetColor("_Color", color);
    square.SetSharedMaterial(material);
    square.node.SetPosition(center);
    return square;
  }
  const Surface& Paint() {
    // This ground differs from the camera's black, so black pixels show that the camera has
    // cleared the picture itself.
    painter.Begin(200, 100, {9, 9, 9});
    painter.Paint(camera);
    return painter.Picture();
  }
};
}

TEST_F(World, ShowsWhatIsNearerInFrontAndOnlyWhatTheCameraSees) {
  Square({0, 0, 2}, 1, Color::red);
  MeshRenderer& near = Square({1, 0, 0}, 1, Color::green);
  Square({0, 0, 5}, 100, Color::blue).node.SetLayer(7);
  camera.SetMask(~(1 << 7));
  EXPECT_GT(Paint().At(101, 50).g, 100);
  EXPECT_GT(Paint().At(95, 50).r, 100);
  EXPECT_EQ(Paint().At(5, 5), black);
  near.node.SetActive(false);
  EXPECT_GT(Paint().At(101, 50).r, 100);
}

TEST_F(World, WhatReachesBehindTheCameraIsCutOff) {
  // Lying flat a unit below the camera, it reaches 50 units ahead and as far behind.
  Square({0, -1, -10}, 50, Color::red).node.SetEuler({90, 0, 0});
  EXPECT_GT(Paint().At(100, 99).r, 100);
  EXPECT_EQ(Paint().At(100, 5), black);
}

TEST_F(World, ThingsWithoutAShapeAreBoxesWithTheirNames) {
  SkinnedRenderer& figure = MakeNode("Captain").Add<SkinnedRenderer>();
  figure.node.SetPosition({0, -1, 0});
  Paint();
  ASSERT_EQ(painter.Labels().size(), 1u);
  EXPECT_EQ(painter.Labels()[0].text, "Captain");
  const Vec2 place = painter.Labels()[0].place;
  // The label's place is at the top of the box: rows grow downwards, so 5 less is above it and 5
  // more inside.
  EXPECT_EQ(painter.Picture().At(100, static_cast<int>(place.y) - 5), black);
  EXPECT_NE(painter.Picture().At(100, static_cast<int>(place.y) + 5), black);
}
