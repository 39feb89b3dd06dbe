#include "framework/tools/CustomMeshBuilder.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"

static Class<MeshUVAnim> customMeshBuilderEntry{"MeshUVAnim"};

namespace {
// Two corners for each point, one on each side of the way.
std::vector<Vec3> Corners(const CustomMeshArgs& args) {
  const auto& points = args.posArray;
  const size_t last = points.size() - 1;
  const auto side = [&](const Vec3& from, const Vec3& to) { return Normalize(Cross(from - to, args.worldPos)); };
  std::vector<Vec3> corners;
  for (size_t i = 0; i <= last; ++i) {
    Vec3 across;
    if (i == last) {
      across = args.nextNodePos == Vec3() ? side(points[i - 1], points[i]) : side(points[i], args.nextNodePos);
    } else {
      across = side(points[i], points[i + 1]);
      if (i > 0) across = (side(points[i - 1], points[i]) + across) / 2;
    }
    corners.push_back(points[i] + across * (args.meshWidth / 2));
    corners.push_back(points[i] - across * (args.meshWidth / 2));
  }
  return corners;
}

MeshRenderer& MakeMesh(const std::string& name, std::shared_ptr<Mesh> mesh, std::shared_ptr<Material> material) {
  auto& renderer = MakeNode(name).Add<MeshRenderer>();
  renderer.SetMesh(std::move(mesh));
  renderer.SetSharedMaterial(std::move(material));
  return renderer;
}
}

CustomMeshArgs::CustomMeshArgs(Vec3 start, Vec3 end, float width, float height, float arcVar, int length)
    : meshWidth(width) {
  if (length < 2) throw BadArgument("an arc has two points at least");
  const Vec3 peak = start + (end - start) * arcVar + Vec3(0, height, 0);
  for (int i = 0; i < length; ++i) {
    posArray.push_back(GetCurvePos(start, end, peak, static_cast<float>(i) / static_cast<float>(length - 1)));
  }
}

Vec3 CustomMeshArgs::GetCurvePos(const Vec3& start, const Vec3& end, const Vec3& peak, float ratio) {
  return Lerp(Lerp(start, peak, ratio), Lerp(peak, end, ratio), ratio);
}

void CustomMeshBuilder::DrawMesh(Mesh& mesh, const CustomMeshArgs& args) {
  const auto& points = args.posArray;
  const int count = static_cast<int>(points.size()) * 2;
  std::vector<int> triangles;
  for (int i = 0; i < count - 2; i += 2) triangles.insert(triangles.end(), {i, i + 1, i + 2, i + 1, i + 3, i + 2});
  std::vector<Vec2> texturePoints;
  for (const Vec3& point : points) {
    const float distance = std::hypot(point.x - points[0].x, point.z - points[0].z);
    texturePoints.insert(texturePoints.end(), {{distance, 1}, {distance, 0}});
  }
  mesh.Clear();
  mesh.SetCorners(Corners(args));
  mesh.SetTriangles(std::move(triangles));
  mesh.SetTexturePoints(std::move(texturePoints));
  mesh.ComputeNormals();
}

MeshRenderer& CustomMeshBuilder::CreateArcMesh(const std::string& name, std::shared_ptr<Material> material,
                                               const CustomMeshArgs& args) {
  auto mesh = std::make_shared<Mesh>();
  DrawMesh(*mesh, args);
  auto& renderer = MakeMesh(name, std::move(mesh), std::move(material));
  renderer.node.Add<MeshUVAnim>().mesh = renderer;
  return renderer;
}

void CustomMeshBuilder::UpdateMesh(MeshRenderer& arc, const CustomMeshArgs& args) {
  if (arc.Mesh()) DrawMesh(*arc.Mesh(), args);
}

std::shared_ptr<Mesh> CustomMeshBuilder::CreateAnnulusMesh(float radius, float innerRadius, float degrees,
                                                           int segments) {
  if (segments < 1) return nullptr;
  std::vector<Vec3> corners;
  std::vector<Vec2> texturePoints;
  std::vector<int> triangles;
  for (int k = 0; k <= segments; ++k) {
    const float part = static_cast<float>(k) / static_cast<float>(segments);
    const float angle = degrees * (1 - part) * 0.017453292f;
    const Vec3 direction(std::cos(angle), 0, std::sin(angle));
    corners.insert(corners.end(), {direction * radius, direction * innerRadius});
    texturePoints.insert(texturePoints.end(), {{part, 0}, {part, 1}});
    const int c = 2 * k;
    if (k < segments) triangles.insert(triangles.end(), {c, c + 3, c + 1, c + 2, c + 3, c});
  }
  auto mesh = std::make_shared<Mesh>();
  mesh->SetCorners(std::move(corners));
  mesh->SetTriangles(std::move(triangles));
  mesh->SetTexturePoints(std::move(texturePoints));
  return mesh;
}

MeshRenderer* CustomMeshBuilder::CreateAnnulusMeshObj(const std::string& name, std::shared_ptr<Material> material,
                                                      float radius, float innerRadius, int segments, float degrees) {
  auto mesh = CreateAnnulusMesh(radius, innerRadius, degrees, segments);
  return mesh ? &MakeMesh(name, std::move(mesh), std::move(material)) : nullptr;
}

void MeshUVAnim::OnDrawnBy(Camera&) {
  const auto material = mesh ? mesh->Material() : nullptr;
  if (material) material->SetNumber("_MyTime", static_cast<float>(TheClock().unscaledTime));
}
