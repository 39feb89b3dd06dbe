#pragma once
#include "base/maths/Maths.h"
#include "engine/drawing/Identity.h"
#include "engine/nodes/Asset.h"

// A surface made of triangles. Those that show it take changes over once a frame, however many there were.
class Mesh : public Asset {
 public:
  static constexpr AssetType Type = AssetType::Other;
  static constexpr int MostBones = 48;

  struct Bone {
    std::string name;  // of the node that moves it
    Mat4 fromMesh;     // takes a corner into the bone's own space; identity where corners are written in that space
  };

  Mesh() = default;
  Mesh(const Box& bounds, std::function<void(Mesh&)> fill);  // filled when it is first read
  bool IsWaiting() const { return fill != nullptr; }

  const std::vector<Vec3>& Corners() const { return Filled().corners; }
  void SetCorners(std::vector<Vec3> value);  // not fewer than the triangles need
  const std::vector<Vec3>& Normals() const { return Filled().normals; }
  void SetNormals(std::vector<Vec3> value) { Change(normals, std::move(value)); }
  const std::vector<Vec2>& TexturePoints() const { return Filled().texturePoints; }
  void SetTexturePoints(std::vector<Vec2> value) { Change(texturePoints, std::move(value)); }
  const std::vector<Color>& Colors() const { return Filled().colors; }
  void SetColors(std::vector<Color> value) { Change(colors, std::move(value)); }
  const std::vector<int>& Triangles() const { return Filled().triangles; }  // three corners each
  void SetTriangles(std::vector<int> value);                                // clockwise, seen from the front
  const std::vector<float>& Glows() const { return Filled().glows; }        // 0 to 1: how far a corner shines by itself
  void SetGlows(std::vector<float> value) { Change(glows, std::move(value)); }

  // Each corner follows one bone of a skinned renderer.
  const std::vector<Bone>& Bones() const { return Filled().bones; }
  void SetBones(std::vector<Bone> value);
  const std::vector<uint8_t>& BoneNumbers() const { return Filled().boneNumbers; }
  void SetBoneNumbers(std::vector<uint8_t> value) { Change(boneNumbers, std::move(value)); }

  // Runs of triangles, each drawn with the renderer's material of that number. Without them the mesh is one part.
  int PartCount() const { return static_cast<int>(Filled().partStarts.size()) + 1; }
  void SetPartStarts(std::vector<int> value);  // the first triangle of each part but the first
  std::span<const int> Part(int part) const;   // beyond the last one: the last one again

  const Box& Bounds() const;
  void SetBounds(const Box& value) { bounds = value; }  // until the corners change
  void Clear();
  void ComputeNormals();  // of each corner, from the triangles around it

  int64_t Revision() const { return Filled().revision; }
  const Identity& Id() const { return id; }

  std::vector<std::string> shapes;  // that a skinned renderer can blend in

 private:
  const Mesh& Filled() const;
  template <class T>
  void Change(T& member, T&& value) {
    member = std::move(value);
    ++revision;
  }

  std::vector<Vec3> corners, normals;
  std::vector<Vec2> texturePoints;
  std::vector<Color> colors;
  std::vector<int> triangles, partStarts;
  std::vector<float> glows;
  std::vector<Bone> bones;
  std::vector<uint8_t> boneNumbers;
  mutable std::function<void(Mesh&)> fill;
  Identity id;
  mutable std::optional<Box> bounds;
  int64_t revision = 0;
  int used = 0;  // corners that the triangles need
};
