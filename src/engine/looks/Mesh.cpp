#include "engine/looks/Mesh.h"

#include "base/Errors.h"

void Mesh::SetCorners(std::vector<Vec3> value) {
  if (std::cmp_less(value.size(), used)) {
    throw OutOfRange(fmt::format("the triangles need {} corners, not {}", used, value.size()));
  }
  Change(corners, std::move(value));
}

void Mesh::SetTriangles(std::vector<int> value) {
  if (value.size() % 3 != 0) throw BadArgument(fmt::format("{} corners do not make triangles", value.size()));
  const auto [least, most] = std::ranges::minmax_element(value);
  if (least != value.end() && (*least < 0 || std::cmp_greater_equal(*most, corners.size()))) {
    throw OutOfRange(fmt::format("triangles of the corners {} to {}, where {} are", *least, *most, corners.size()));
  }
  used = least == value.end() ? 0 : *most + 1;
  Change(triangles, std::move(value));
}

const Box& Mesh::Bounds() const {
  if (!bounds) {
    bounds = corners.empty() ? Box() : Box{corners[0], corners[0]};
    for (const Vec3& corner : corners) bounds = bounds->With(corner);
  }
  return *bounds;
}

void Mesh::Clear() {
  SetTriangles({});
  SetCorners({});
  SetNormals({});
  SetTexturePoints({});
  SetColors({});
}

void Mesh::ComputeNormals() {
  std::vector<Vec3> sums(corners.size());
  for (size_t i = 0; i < triangles.size(); i += 3) {
    const int a = triangles[i], b = triangles[i + 1], c = triangles[i + 2];
    const Vec3 normal = Cross(corners[b] - corners[a], corners[c] - corners[a]);
    for (const int corner : {a, b, c}) sums[corner] += normal;
  }
  for (Vec3& sum : sums) sum = Normalize(sum);
  SetNormals(std::move(sums));
}
