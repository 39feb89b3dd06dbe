#include "engine/space/MeshCollider.h"

#include "engine/templates/Class.h"

static Class<MeshCollider> meshColliderEntry{"MeshCollider"};

void MeshCollider::SetMesh(std::shared_ptr<const ::Mesh> value) {
  mesh = std::move(value);
  Changed();
}

Shape MeshCollider::Shape() const {
  const Box bounds = *mesh ? (*mesh)->Bounds() : Box{};
  const Vec3 size = bounds.Size() * node.WorldScale() / 2;
  return {node.ToWorld(bounds.Center()), node.Rotation(), {std::abs(size.x), std::abs(size.y), std::abs(size.z)}};
}

const BoxTree& MeshCollider::Triangles() const {
  const auto& corners = (*mesh)->Corners();
  const auto& order = (*mesh)->Triangles();
  if (revision == (*mesh)->Revision()) return triangles;
  revision = (*mesh)->Revision();
  std::vector<Box> boxes;
  for (size_t i = 0; i + 2 < order.size(); i += 3) {
    const Vec3 &a = corners.at(order[i]), &b = corners.at(order[i + 1]), &c = corners.at(order[i + 2]);
    boxes.push_back(Box{a, a}.With(b).With(c));
  }
  triangles.Build(boxes);
  return triangles;
}

// In the mesh's own space, where the ray's direction has another length but its distances stay true.
std::optional<ShapeHit> MeshCollider::Hit(const Ray& ray, float length) const {
  if (!*mesh) return {};
  const Mat4 back = node.ToWorldMatrix().Inverse();
  const Ray inside{back.Point(ray.origin), back.Direction(ray.direction)};
  const auto& corners = (*mesh)->Corners();
  std::optional<ShapeHit> nearest;
  Triangles().Along(inside, length, [&](int item) {
    const int* corner = &(*mesh)->Triangles()[item * 3];
    const auto hit = HitTriangle(corners[corner[0]], corners[corner[1]], corners[corner[2]], inside);
    if (!hit || hit->distance > length) return;
    nearest = hit;
    length = hit->distance;
  });
  if (nearest) nearest->normal = Normalize(back.Transposed().Direction(nearest->normal));
  return nearest;
}

template ClassInfo& ClassInfo::Of<MeshCollider>();
