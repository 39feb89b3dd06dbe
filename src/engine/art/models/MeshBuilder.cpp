#include "engine/art/models/MeshBuilder.h"

#include "engine/art/models/Skeleton.h"
#include "engine/looks/Mesh.h"

namespace art {
namespace {
constexpr float colorJitter = .09f;  // keeps rows of like things apart

Vec3 Across(const Vec3& a, const Vec3& b, const Vec3& c, const Vec3& d) { return Cross(c - a, d - b); }

Vec3 Unit(const Vec3& normal) {  // also of the tiny faces of an eye
  const float length = Length(normal);
  return length > 0 ? normal / length : Vec3::up;
}
}

void MeshBuilder::Add(const Piece& model, const Look& look, const Mat4& pose, const Skeleton* skeleton) {
  AddPiece(model, {look, skeleton, model.smooth}, pose, 0, 0);
}

// Each use of a model on scenery chooses anew, so that the windows of a house differ.
void MeshBuilder::AddPiece(const Piece& piece, const Job& job, const Mat4& pose, uint8_t bone, uint32_t salt) {
  if (piece.bone && job.skeleton) bone = static_cast<uint8_t>(job.skeleton->IndexOf(piece.name));
  for (const Solid& solid : piece.solids) {
    AddSolid(solid, job, pose * solid.Pose());
    glows.resize(corners.size(), solid.glow);
    if (job.skeleton) bones.resize(corners.size(), bone);
  }
  if (piece.used) {
    const bool choosesAnew = !job.smooth && piece.below.empty();
    AddPiece(*piece.used, job, pose, bone, choosesAnew ? Hash(salt + 1, uint32_t(triangles.size())) : salt);
  }
  for (const Piece* below : piece.Chosen(job.look, salt)) {
    for (const Mat4& place : below->Poses()) AddPiece(*below, job, pose * place, bone, salt);
  }
}

void MeshBuilder::AddSolid(const Solid& solid, const Job& job, const Mat4& pose) {
  const uint32_t own = Hash(uint32_t(corners.size()), job.look.seed);
  Skin skin = SkinOf(solid, own);
  for (Vec3& point : skin.points) point = pose.Point(point);
  const auto& [x, y, z, place] = pose.columns;
  if (Dot(Cross(x.XYZ(), y.XYZ()), z.XYZ()) < 0) {
    for (auto& [a, b, c, d] : skin.faces) {
      if (c == d) {
        std::swap(a, b);
      } else {
        std::swap(b, d);
      }
    }
  }
  Color color = solid.color;
  if (!solid.choices.empty()) color = solid.choices[Hash(solid.paint, job.look.seed) % solid.choices.size()];
  if (job.smooth || solid.shape == Solid::Shape::Sail) return AddSmooth(skin, color);
  color = (color * (1 + colorJitter * (Fraction(own) - .5f))).WithAlpha(color.a);
  const auto& at = skin.points;
  for (const auto& [a, b, c, d] : skin.faces) {
    const Vec3 face[] = {at[a], at[b], at[c], at[d]};
    AddFacet({face, c == d ? 3u : 4u}, color);
  }
}

void MeshBuilder::AddSmooth(const Skin& skin, const Color& color) {
  const int first = static_cast<int>(corners.size());
  const auto& at = skin.points;
  corners.insert(corners.end(), at.begin(), at.end());
  colors.resize(corners.size(), color);
  normals.resize(corners.size());
  const std::span own = std::span(normals).subspan(first);
  for (const auto& [a, b, c, d] : skin.faces) {
    const Vec3 normal = Across(at[a], at[b], at[c], at[d]);
    own[a] += normal, own[b] += normal, own[c] += normal;
    triangles.insert(triangles.end(), {first + a, first + b, first + c});
    if (c == d) continue;
    own[d] += normal;
    triangles.insert(triangles.end(), {first + a, first + c, first + d});
  }
  for (Vec3& normal : own) normal = Unit(normal);
}

void MeshBuilder::AddFacet(std::span<const Vec3> face, const Color& color) {
  const Vec3 normal = Across(face[0], face[1], face[2], face.back());
  if (normal == Vec3::zero) return;
  const int first = static_cast<int>(corners.size());
  corners.insert(corners.end(), face.begin(), face.end());
  normals.resize(corners.size(), Unit(normal));
  colors.resize(corners.size(), color);
  triangles.insert(triangles.end(), {first, first + 1, first + 2});
  if (face.size() > 3) triangles.insert(triangles.end(), {first, first + 2, first + 3});
}

void MeshBuilder::AddFace(std::span<const Vec3> clockwise, const Color& color) {
  AddFacet(clockwise, color);
  glows.resize(corners.size());
}

void MeshBuilder::Fill(Mesh& mesh) && {
  mesh.SetCorners(std::move(corners));
  mesh.SetNormals(std::move(normals));
  mesh.SetColors(std::move(colors));
  mesh.SetGlows(std::move(glows));
  mesh.SetBoneNumbers(std::move(bones));
  mesh.SetTriangles(std::move(triangles));
}
}
