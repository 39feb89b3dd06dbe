#include "render/page_models/ModelFraming.h"

#include "engine/looks/MeshRenderer.h"

namespace {
constexpr float filledPart = 0.88f;  // raised arms and jumps need the rest

// By local poses alone: a page that is growing from nothing has no world pose that could be undone.
void Measure(const Node& node, Mat4 pose, std::optional<Box>& all) {
  pose = pose * Mat4::Pose(node.LocalPosition(), node.LocalRotation(), node.LocalScale());
  if (const auto* mesh = node.Get<MeshRenderer>(); mesh && mesh->Enabled()) {
    const auto [min, max] = mesh->LocalBounds();
    for (int corner = 0; corner < 8; ++corner) {
      const Vec3 at = pose.Point({(corner & 1 ? max : min).x, (corner & 2 ? max : min).y, (corner & 4 ? max : min).z});
      all = all.value_or(Box{at, at}).With(at);
    }
  }
  for (const Node* child : node.Children()) {
    if (child->Active()) Measure(*child, pose, all);
  }
}
}

ModelFraming::ModelFraming(const Node& model) {
  std::optional<Box> all;
  Measure(model, Mat4::identity, all);
  if (!all || all->Size().y <= 0) return;
  const Vec3 reach = Max(all->max, -all->min);
  bottom = all->min.y;
  top = all->max.y;
  radius = std::max({reach.x, reach.z, 0.001f});
  isLong = all->Size().z > 1.5f * all->Size().x && all->Size().z > 0.6f * all->Size().y;
}

void ModelFraming::Place(Node& turntable, const Area& area) const {
  const float size = filledPart * std::max(std::min(area.height / (top - bottom), area.width / (2 * radius)), 0.f);
  turntable.SetLocalScale(Vec3::one * size);
  turntable.SetLocalPosition({area.Center().x, area.Center().y - (top + bottom) / 2 * size, 0});
}
