#include "engine/looks/Mesh.h"

#include "base/Errors.h"

Mesh::Mesh(const Box& bounds, std::function<void(Mesh&)> fill) : fill(std::move(fill)), bounds(bounds) {}

const Mesh& Mesh::Filled() const {
  if (fill) {
    const std::optional<Box> given = bounds;
    std::exchange(fill, nullptr)(const_cast<Mesh&>(*this));
    bounds = given;
  }
  return *this;
}

void Mesh::SetBones(std::vector<Bone> value) {
  if (value.size() > MostBones) throw OutOfRange(fmt::format("{} bones, where {} can be", value.size(), MostBones));
  Change(bones, std::move(value));
}

void Mesh::SetPartStarts(std::vector<int> value) {
  if (!std::ranges::is_sorted(value) || (!value.empty() && value[0] < 0)) throw BadArgument("parts out of order");
  Change(partStarts, std::move(value));
}

std::span<const int> Mesh::Part(int part) const {
  part = std::clamp(part, 0, PartCount() - 1);
  const auto start = [this](int index) {
    if (index == 0) return size_t{0};
    return index == PartCount() ? triangles.size() : std::min(size_t(partStarts[index - 1]) * 3, triangles.size());
  };
  return std::span(triangles).subspan(start(part), start(part + 1) - start(part));
}

void Mesh::SetCorners(std::vector<Vec3> value) {
  if (std::cmp_less(value.size(), used)) {
    throw OutOfRange(fmt::format("the triangles need {} corners, not {}", used, value.size()));
  }
  bounds.reset();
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
  fill = nullptr;
  SetTriangles({});
  SetCorners({});
  SetNormals({});
  SetTexturePoints({});
  SetColors({});
  SetGlows({});
  SetBones({});
  SetBoneNumbers({});
  SetPartStarts({});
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
