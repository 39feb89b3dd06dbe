/*
 * Turns meshes and sheets into one corner format for the GPU. A mesh is converted anew only when
 * its revision changes or an outline is first asked for, while a sheet is written at each update.
 * Both end in the corner and index buffers of GpuBuffer.
 */
#include "engine/gpu/GpuMesh.h"

#include "engine/looks/Sheet.h"

namespace {
// The defaults stand wherever a mesh has fewer values than corners, or none.
struct GpuCorner {
  Vec3 at, normal = Vec3::up;
  Vec2 uv{};
  Color32 color{255, 255, 255};
  Color32 outward{128, 128, 128};  // where the outline moves it, from -1 to 1
  uint8_t bone = 0, glow = 0;
};

using Kind = GpuBuffer::Attribute::Kind;
constexpr GpuBuffer::Attribute meshAttributes[] = {
    {Kind::Floats, 3, offsetof(GpuCorner, at)},         {Kind::Floats, 3, offsetof(GpuCorner, normal)},
    {Kind::Floats, 2, offsetof(GpuCorner, uv)},         {Kind::Fractions, 4, offsetof(GpuCorner, color)},
    {Kind::Fractions, 4, offsetof(GpuCorner, outward)}, {Kind::Bytes, 1, offsetof(GpuCorner, bone)},
    {Kind::Fractions, 1, offsetof(GpuCorner, glow)},
};

uint8_t AsFraction(float value) { return Color32(Color{value}).r; }

std::vector<GpuCorner> CornersOf(const Mesh& mesh) {
  std::vector<GpuCorner> corners(mesh.Corners().size());
  const auto take = [&](const auto& values, auto&& put) {
    for (size_t i = 0; i < std::min(values.size(), corners.size()); ++i) put(corners[i], values[i]);
  };
  const int lastBone = std::max(static_cast<int>(mesh.Bones().size()) - 1, 0);
  take(mesh.Corners(), [](GpuCorner& corner, const Vec3& at) { corner.at = at; });
  take(mesh.Normals(), [](GpuCorner& corner, const Vec3& normal) { corner.normal = normal; });
  take(mesh.TexturePoints(), [](GpuCorner& corner, Vec2 uv) { corner.uv = uv; });
  take(mesh.Colors(), [](GpuCorner& corner, const Color& color) { corner.color = Color32(color); });
  // Held to the last bone, or 0 without bones, so that a number too high does not reach past them.
  take(mesh.BoneNumbers(), [=](GpuCorner& corner, int bone) { corner.bone = std::min(bone, lastBone); });
  take(mesh.Glows(), [](GpuCorner& corner, float glow) { corner.glow = AsFraction(glow); });
  return corners;
}

// Corners at one place move together, or the outline would tear at every sharp edge.
void PointOutward(std::vector<GpuCorner>& corners) {
  std::vector<GpuCorner*> sorted;
  for (GpuCorner& corner : corners) sorted.push_back(&corner);
  const auto place = [](const GpuCorner* corner) {
    // Rounded to thousandths, so tiny differences do not part corners: 0.1234 and 0.1232 both give
    // 123. The bone counts too, since corners on different bones move apart.
    const auto near = [](float value) { return std::lround(value * 1000); };
    return std::tuple(corner->bone, near(corner->at.x), near(corner->at.y), near(corner->at.z));
  };
  std::ranges::sort(sorted, {}, place);
  // After sorting, equal places are neighbours, so each run from first to last is one place.
  for (auto first = sorted.begin(), last = first; first != sorted.end(); first = last) {
    Vec3 sum;
    for (; last != sorted.end() && place(*last) == place(*first); ++last) sum += (*last)->normal;
    // Bytes hold no negative values, so -1 to 1 becomes 0 to 1: straight up turns into (0.5, 1,
    // 0.5).
    const Vec3 way = (Normalize(sum) + Vec3::one) / 2;
    for (GpuCorner* corner : std::span(first, last)) corner->outward = Color32(Color{way.x, way.y, way.z});
  }
}
}

GpuMesh::GpuMesh() : GpuBuffer(meshAttributes, sizeof(GpuCorner)) {}

void GpuMesh::Update(const Mesh& mesh, bool outlined) {
  if (revision == mesh.Revision() && (hasOutline || !outlined)) return;
  std::vector<GpuCorner> all = CornersOf(mesh);
  // Once wanted, the outline is kept in later updates, so drawing a mesh in turn with and without
  // one does not rebuild it each time.
  hasOutline |= outlined;
  if (hasOutline) PointOutward(all);
  SetCorners(std::as_bytes(std::span(all)), revision < 0);
  SetTriangles(mesh.Triangles());
  revision = mesh.Revision();
}

void GpuMesh::Update(const Sheet& sheet) {
  std::vector<GpuCorner> all;
  all.reserve(sheet.corners.size());
  const uint8_t glow = AsFraction(sheet.glow);
  for (const auto& [at, uv, color] : sheet.corners) all.push_back({.at = at, .uv = uv, .color = color, .glow = glow});
  SetCorners(std::as_bytes(std::span(all)), false);
  // Expects the corners in fours, in order around each quad. The indices are written only when
  // more quads are needed than before.
  SetQuads(all.size() / 4);
}
