#pragma once
#include "engine/art/models/Piece.h"

class Mesh;

namespace art {
class Skeleton;

// Gathers models and single faces into one mesh.
class MeshBuilder {
 public:
  void Add(const Piece& model, const Look& look, const Mat4& pose, const Skeleton* skeleton = nullptr);
  void AddFace(std::span<const Vec3> clockwise, const Color& color);  // of three or four corners
  void Fill(Mesh& mesh) &&;

 private:
  struct Job {
    const Look& look;
    const Skeleton* skeleton;
    bool smooth;
  };

  void AddPiece(const Piece& piece, const Job& job, const Mat4& pose, uint8_t bone, uint32_t salt);
  void AddSolid(const Solid& solid, const Job& job, const Mat4& pose);
  void AddSmooth(const Skin& skin, const Color& color);
  void AddFacet(std::span<const Vec3> face, const Color& color);

  std::vector<Vec3> corners, normals;
  std::vector<Color> colors;
  std::vector<float> glows;
  std::vector<uint8_t> bones;
  std::vector<int> triangles;
};
}
