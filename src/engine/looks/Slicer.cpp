#include "engine/looks/Slicer.h"

#include "engine/looks/SkinnedRenderer.h"

namespace {
std::vector<Vec3> CornersInTheWorld(const MeshRenderer& renderer) {
  const Mesh& mesh = *renderer.Mesh();
  std::vector<Mat4> bones;
  if (const auto* skin = dynamic_cast<const SkinnedRenderer*>(&renderer)) skin->Pose(bones);
  std::vector<Vec3> corners = mesh.Corners();
  for (size_t i = 0; i < corners.size(); ++i) {
    const size_t bone = i < mesh.BoneNumbers().size() ? mesh.BoneNumbers()[i] : bones.size();
    corners[i] = (bone < bones.size() ? bones[bone] : renderer.node.ToWorldMatrix()).Point(corners[i]);
  }
  return corners;
}

std::shared_ptr<Mesh> WithCornersOf(const Mesh& whole) {
  auto mesh = std::make_shared<Mesh>();
  mesh->SetCorners(whole.Corners());
  mesh->SetNormals(whole.Normals());
  mesh->SetTexturePoints(whole.TexturePoints());
  mesh->SetColors(whole.Colors());
  mesh->SetGlows(whole.Glows());
  mesh->SetBones(whole.Bones());
  mesh->SetBoneNumbers(whole.BoneNumbers());
  return mesh;
}

std::shared_ptr<Mesh> OneSideOf(const MeshRenderer& renderer, const Plane& plane, bool inFront) {
  const Mesh& whole = *renderer.Mesh();
  const std::vector<Vec3> corners = CornersInTheWorld(renderer);
  std::vector<int> kept, partStarts;
  for (int part = 0; part < whole.PartCount(); ++part) {
    if (part > 0) partStarts.push_back(static_cast<int>(kept.size() / 3));
    for (auto rest = whole.Part(part); rest.size() >= 3; rest = rest.subspan(3)) {
      const Vec3 middle = (corners[rest[0]] + corners[rest[1]] + corners[rest[2]]) / 3;
      if ((plane.Height(middle) >= 0) == inFront) kept.insert(kept.end(), rest.begin(), rest.begin() + 3);
    }
  }
  if (kept.empty()) return nullptr;
  auto side = WithCornersOf(whole);
  side->SetTriangles(std::move(kept));
  side->SetPartStarts(std::move(partStarts));
  return side;
}

Node* TrimToOneSide(Node& figure, const Plane& plane, bool inFront) {
  bool hasRest = false;
  for (MeshRenderer* renderer : figure.GetAllBelow<MeshRenderer>()) {
    if (!renderer->Enabled() || !renderer->Mesh()) continue;
    renderer->SetMesh(OneSideOf(*renderer, plane, inFront));
    renderer->SetEnabled(renderer->Mesh() != nullptr);
    hasRest |= renderer->Enabled();
  }
  if (!hasRest) Destroy(&figure);
  return hasRest ? &figure : nullptr;
}
}

void Slicer::Slice(const Plane& plane, int /*id*/, Done done) {
  Node& twin = Copy(node, node.Parent());
  Node* inFront = TrimToOneSide(node, plane, true);
  done(inFront, TrimToOneSide(twin, plane, false));
}
