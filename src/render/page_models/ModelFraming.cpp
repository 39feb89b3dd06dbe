#include "render/page_models/ModelFraming.h"

#include "engine/looks/SkinnedRenderer.h"

namespace {
constexpr float filledPart = 0.88f;  // raised arms and jumps need the rest

// By local poses alone: a page that is growing from nothing has no world pose that could be undone.
Mat4 PoseOnTurntable(const Node& part, const Node& model) {
  const Mat4 local = Mat4::Pose(part.LocalPosition(), part.LocalRotation(), part.LocalScale());
  return &part == &model || !part.Parent() ? local : PoseOnTurntable(*part.Parent(), model) * local;
}

// As it stands now. A mesh's own bounds are much wider: they hold every weapon, pointing every way.
void AddPosedCorners(const MeshRenderer& renderer, const Node& model, std::vector<Vec3>& points) {
  const Mesh& mesh = *renderer.Mesh();
  const Mat4 own = PoseOnTurntable(renderer.node, model);
  std::vector<Mat4> bones;
  if (const auto* skin = dynamic_cast<const SkinnedRenderer*>(&renderer)) {
    for (size_t i = 0; i < std::min(mesh.Bones().size(), skin->Bones().size()); ++i) {
      const Node* bone = skin->Bones()[i];
      bones.push_back(bone ? PoseOnTurntable(*bone, model) * mesh.Bones()[i].fromMesh : own);
    }
  }
  const auto& numbers = mesh.BoneNumbers();
  for (size_t i = 0; const Vec3& corner : mesh.Corners()) {
    const bool hasBone = i < numbers.size() && numbers[i] < bones.size();
    points.push_back((hasBone ? bones[numbers[i]] : own).Point(corner));
    ++i;
  }
}
}

ModelFraming::ModelFraming(const Node& model) {
  std::vector<Vec3> points;
  for (const auto* renderer : model.GetAllBelow<MeshRenderer>()) {
    if (renderer->Enabled() && renderer->Mesh()) AddPosedCorners(*renderer, model, points);
  }
  if (points.empty()) return;

  Box all{points.front(), points.front()};
  float farthest = 0;
  for (const Vec3& point : points) {
    all = all.With(point);
    farthest = std::max(farthest, std::hypot(point.x, point.z));
  }
  const Vec3 size = all.Size();
  if (size.y <= 0 || farthest <= 0) return;
  bottom = all.min.y;
  top = all.max.y;
  isLong = size.z > 1.5f * size.x && size.z > 0.75f * size.y;
  // A figure is measured from the front: the tip of its sword may leave the frame while it is turned.
  radius = isLong ? farthest : std::max({all.max.x, -all.min.x, farthest / 2});
}

void ModelFraming::Place(Node& turntable, const Area& area) const {
  const float size = filledPart * std::max(std::min(area.height / (top - bottom), area.width / (2 * radius)), 0.f);
  turntable.SetLocalScale(Vec3::one * size);
  turntable.SetLocalPosition({area.Center().x, area.Center().y - (top + bottom) / 2 * size, 0});
}
