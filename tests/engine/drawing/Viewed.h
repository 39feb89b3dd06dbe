/*
 * Sets up a small world to look at and reads single pixels of it. The fixture sizes the screen and
 * places the camera, Square puts things before it, and Seen paints a frame and picks the pixel
 * where a world point falls.
 */
#pragma once
#include "engine/cameras/Camera.h"
#include "engine/device/Screen.h"
#include "engine/drawing/Display.h"
#include "engine/looks/SkinnedRenderer.h"
#include "kit/Play.h"

// Drivers round in their own ways.
MATCHER_P(LooksLike, color, "") {
  *result_listener << "it is " << ToHex(arg) << ", not " << ToHex(color);
  const auto near = [](int a, int b) { return std::abs(a - b) <= 3; };
  return near(arg.r, color.r) && near(arg.g, color.g) && near(arg.b, color.b) && near(arg.a, color.a);
}

// A camera that looks along +z at the world's middle, where a unit is ten pixels of a screen of 200 x 100.
struct Viewed : Play {
  static constexpr Color32 black{0, 0, 0}, white{255, 255, 255}, red{255, 0, 0}, green{0, 255, 0}, blue{0, 0, 255};
  Camera& camera = MakeNode("camera").Add<Camera>();

  Viewed() {
    TheScreen().width = 200, TheScreen().height = 100;
    camera.SetColor(Color::black);
    // At distance 10 the half height is 10 * 0.5 = 5 units, so 100 pixels span 10 units.
    camera.SetFov(2 * ToDegrees(std::atan(0.5f)));
    camera.node.SetPosition({0, 0, -10});
  }

  static std::shared_ptr<Material> Paint(const Color& color, std::string_view shader = "halvoran/Unlit/Texture") {
    auto material = std::make_shared<Material>(Shader::Find(shader));
    material->SetColor("_Color", color);
    return material;
  }
  static std::shared_ptr<Mesh> SquareMesh(float half) {
    auto mesh = std::make_shared<Mesh>();
    mesh->SetCorners({{-half, -half, 0}, {-half, half, 0}, {half, half, 0}, {half, -half, 0}});
    // Triangle 0 is the upper left half and triangle 1 the lower right; a test that splits the
    // mesh into parts relies on it.
    mesh->SetTriangles({0, 1, 2, 0, 2, 3});
    mesh->ComputeNormals();
    return mesh;
  }
  template <class R = MeshRenderer>
  static R& Square(const Vec3& center, float half, std::shared_ptr<Material> material) {
    R& square = MakeNode("square").Add<R>();
    square.SetMesh(SquareMesh(half));
    square.SetSharedMaterial(std::move(material));
    square.node.SetPosition(center);
    return square;
  }
  static MeshRenderer& Square(const Vec3& center, float half, const Color& color) {
    return Square(center, half, Paint(color));
  }

  Color32 Seen(const Vec3& point) const {
    const Vec3 at = camera.WorldToScreen(point);
    // Screen y counts from the bottom, rows from the top: (0, 3, 0) is at y = 80, row 19. The
    // point has to lie on the screen.
    return PaintFrame().At(static_cast<int>(at.x), TheScreen().height - 1 - static_cast<int>(at.y));
  }
};
