/*
 * Builds flat meshes as fans of triangles: the shapes list their corners, and `FanMesh` joins
 * them.
 */
#include "scene/markers/ShapeMeshTools.h"

// All triangles meet in the first corner.
static std::shared_ptr<Mesh> FanMesh(std::vector<Vec3> corners, bool isClosed) {
  const int last = static_cast<int>(corners.size()) - 1;
  std::vector<int> triangles;
  // Four corners give {0, 1, 2} and {0, 2, 3}.
  for (int corner = 1; corner < last; ++corner) triangles.insert(triangles.end(), {0, corner, corner + 1});
  // Joins the last rim corner to the first: 36 segments make 37 corners, thus 35 triangles above
  // and this one.
  if (isClosed && last > 0) triangles.insert(triangles.end(), {0, last, 1});
  auto mesh = std::make_shared<Mesh>();
  mesh->SetCorners(std::move(corners));
  mesh->SetTriangles(std::move(triangles));
  return mesh;
}

std::shared_ptr<Mesh> ShapeMeshTools::DrawTriangle(const Vec3& start, const Vec3& center, const Vec3& end) {
  return FanMesh({start, center, end}, false);
}

std::shared_ptr<Mesh> ShapeMeshTools::DrawRectangle(const Vec3& start, const Vec3& way1, const Vec3& way2,
                                                    const Vec3& end) {
  return FanMesh({start, way1, way2, end}, false);
}

std::shared_ptr<Mesh> ShapeMeshTools::DrawCircle(float radius, int segments) {
  std::vector<Vec3> corners{Vec3::zero};
  std::vector<Vec2> texturePoints{{0.5f, 0.5f}};
  for (int segment = 0; segment < segments; ++segment) {
    // The negative angle runs clockwise seen from above, which decides the side that the triangles
    // face.
    const float angle = ToRadians(-360.f * segment / segments);
    const Vec2 rim{std::cos(angle), std::sin(angle)};
    corners.push_back(Vec3{rim.x, 0, rim.y} * radius);
    // Maps the rim from -1..1 to 0..1, whatever the radius.
    texturePoints.push_back((rim + Vec2::one) / 2);
  }
  auto mesh = FanMesh(std::move(corners), true);
  mesh->SetTexturePoints(std::move(texturePoints));
  return mesh;
}
