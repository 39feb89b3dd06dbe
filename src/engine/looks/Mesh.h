#pragma once
#include "base/maths/Maths.h"
#include "engine/nodes/Asset.h"

// A surface made of triangles. Those that show it take changes over once a frame, however many there were.
class Mesh : public Asset {
 public:
  static constexpr AssetType Type = AssetType::Other;

  const std::vector<Vec3>& Corners() const { return corners; }
  void SetCorners(std::vector<Vec3> value);  // not fewer than the triangles need
  const std::vector<Vec3>& Normals() const { return normals; }
  void SetNormals(std::vector<Vec3> value) { Change(normals, std::move(value)); }
  const std::vector<Vec2>& TexturePoints() const { return texturePoints; }
  void SetTexturePoints(std::vector<Vec2> value) { Change(texturePoints, std::move(value)); }
  const std::vector<Color>& Colors() const { return colors; }
  void SetColors(std::vector<Color> value) { Change(colors, std::move(value)); }
  const std::vector<int>& Triangles() const { return triangles; }  // three corners each
  void SetTriangles(std::vector<int> value);

  const Box& Bounds() const;
  void Clear();
  void ComputeNormals();  // of each corner, from the triangles around it

  int64_t Revision() const { return revision; }

  std::vector<std::string> shapes;  // that a skinned renderer can blend in

 private:
  template <class T>
  void Change(T& member, T&& value) {
    member = std::move(value);
    bounds.reset();
    ++revision;
  }

  std::vector<Vec3> corners, normals;
  std::vector<Vec2> texturePoints;
  std::vector<Color> colors;
  std::vector<int> triangles;
  mutable std::optional<Box> bounds;
  int64_t revision = 0;
  int used = 0;  // corners that the triangles need
};
